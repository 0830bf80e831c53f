#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TutorialOverlayModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialOverlayUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the button that skips the tutorial, above the tutorial's screens.
class TutorialOverlayController : public OverlayCanvasController<Views::TutorialOverlayUiView>
{
public:
    TutorialOverlayController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        Views::TutorialOverlayUiView& uiView, const Config::SkipTutorialConfig& skipTutorialConfig);

    Event<> OnSkipTutorialEvent;
    Event<>& OnSkipTutorialHoldStartEvent() const { return UiView().OnSkipTutorialHoldStartEvent; }

private:
    void OnCurrentStateWillChange(const ScreenStack::StateStack& stateStack, IStateBase* newState) override;
    void OnSkipTutorial();

    Controllers::Context& context;
    Logic::TutorialOverlayModel model;
    Subscription skipSubscription;
};

}
