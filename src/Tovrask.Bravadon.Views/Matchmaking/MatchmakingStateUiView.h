#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// Contains the search view of the tournament's game mode.
class MatchmakingStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Host::SceneObject& MatchmakingUiViewContainer() const { return *matchmakingUiViewContainer; }
    ButtonComponent& ContinuePanel() const { return *continuePanel; } // inactive unless the screen waits for a tap

private:
    HOST_PART(SceneObject, matchmakingUiViewContainer)
    VIEW_PART(ButtonComponent, continuePanel)
};

}
