#pragma once

#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// Controls the spotlight that all tutorials share. A popup does not change the spotlight, but a new full screen
// switches it off.
class TutorialSpotlightController : public ScreenStack::IStateStackDelegate
{
public:
    TutorialSpotlightController(ScreenStack::ScreenMachine& screenMachine, Views::SpotlightComponent& spotlight)
        : spotlight(&spotlight), stackChanges(screenMachine.StackDelegates.Subscribe(this))
    {
    }

    ~TutorialSpotlightController() override
    {
        if (spotlight)
            spotlight->Destroy();
    }

    Views::SpotlightComponent& Spotlight() const { return Need(spotlight.Get()); }

private:
    void OnCurrentStateWillChange(const ScreenStack::StateStack& stack, ScreenStack::IStateBase* newState) override
    {
        // When a popup closes, the screen below is already in the stack and keeps its spotlight.
        if (spotlight && newState && newState->GetScreenType() == ScreenStack::ScreenType::Opaque &&
            !stack.Contains(newState))
            spotlight->Disable();
    }

    const Host::ScenePointer<Views::SpotlightComponent> spotlight;
    const Subscription stackChanges;
};

}
