#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TutorialOverlayModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialOverlayUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Offers to skip the tutorial, above the screens that belong to it.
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
    Subscription skipped;
};

}
