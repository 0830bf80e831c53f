#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// Shows how the guide flies into the options button, where the player can find it later.
class GameGuideIntroStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnTransitionEnd;

    void PlayTransition();
    void SetOptionsButton(const QQuickItem& target); // `target` is the real button; a bright copy is shown over it
    Host::SceneObject& OptionsButton() const { return *optionsButtonTransform; }
    TooltipSettingsData TooltipSettings() const { return tooltipSettings->GetData(); }

private:
    HOST_PART(Director, transitionInDirector)
    VIEW_PART(TooltipSettingsComponent, tooltipSettings)
    HOST_PART(SceneObject, optionsButtonTransform)
};

}
