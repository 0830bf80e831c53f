#include "Tovrask.Bravadon.Controllers/Onboarding/SynergyTutorialStateController.h"

#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"

namespace Tovrask::Bravadon::Controllers
{

SynergyTutorialStateController::SynergyTutorialStateController(Controllers::Context& context)
    : StateController(context, "SynergyTutorialState", ScreenType::Transparent)
{
    PopStateOnBackButtonPressed = false; // The back button works only after the last page has been shown.
}

void SynergyTutorialStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked, [this] { PopState(); });
    Listen(
        UiView().OnNext, [this] { Context().TutorialHandController->ShowClickHint(&UiView().NextButton(), 3, -15); });
    Listen(UiView().OnComplete, &SynergyTutorialStateController::OnComplete);
}

void SynergyTutorialStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (!UiView().HasSeenAllPages())
        Context().TutorialHandController->ShowClickHint(&UiView().NextButton(), 2, -15);
}

void SynergyTutorialStateController::OnComplete()
{
    PopStateOnBackButtonPressed = true;
    Context().TutorialHandController->ShowClickHint(&UiView().CloseButton(), 3, -25);
    if (!std::exchange(isSpeechQueued, true))
        Logic::EnqueueSpeechDialog(*Context().User.CurrentPlayer(), "Synergies_intro", "TournamentState");
}

State NewSynergyTutorialState(Context& context) { return std::make_shared<SynergyTutorialStateController>(context); }

}
