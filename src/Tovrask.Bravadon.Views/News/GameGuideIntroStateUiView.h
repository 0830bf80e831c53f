#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// The guide flies into the options button, where the player will find it again.
class GameGuideIntroStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnTransitionEnd;

    void PlayTransition();
    void SetOptionsButton(const QQuickItem& target); // Lays a bright copy over it.
    Host::SceneObject& OptionsButton() const { return *optionsButtonTransform; }
    TooltipSettingsData TooltipSettings() const { return tooltipSettings->GetData(); }

private:
    HOST_PART(Director, transitionInDirector)
    VIEW_PART(TooltipSettingsComponent, tooltipSettings)
    HOST_PART(SceneObject, optionsButtonTransform)
};

}
