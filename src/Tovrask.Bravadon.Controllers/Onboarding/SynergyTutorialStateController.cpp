#include "Tovrask.Bravadon.Controllers/Onboarding/SynergyTutorialStateController.h"

#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float FirstHintDelaySeconds = 2;
constexpr float HintDelaySeconds = 3;
constexpr float NextAngle = -15; // the hand's rotation at the next button, in degrees
constexpr float CloseAngle = -25;

}

SynergyTutorialStateController::SynergyTutorialStateController(Controllers::Context& context)
    : StateController(context, "SynergyTutorialState", ScreenType::Transparent)
{
    PopStateOnBackButtonPressed = false; // The back button works only after the last page has been shown.
}

void SynergyTutorialStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked, [this] { PopState(); });
    Listen(UiView().OnNext, [this]
        { Context().TutorialHandController->ShowClickHint(&UiView().NextButton(), HintDelaySeconds, NextAngle); });
    Listen(UiView().OnComplete, &SynergyTutorialStateController::OnComplete);
}

void SynergyTutorialStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (!UiView().HasSeenAllPages())
        Context().TutorialHandController->ShowClickHint(&UiView().NextButton(), FirstHintDelaySeconds, NextAngle);
}

void SynergyTutorialStateController::OnComplete()
{
    PopStateOnBackButtonPressed = true; // The player has now seen all pages.
    Context().TutorialHandController->ShowClickHint(&UiView().CloseButton(), HintDelaySeconds, CloseAngle);
    // The player can turn the pages back, so the last page may be shown again.
    if (!std::exchange(isSpeechQueued, true))
        Logic::EnqueueSpeechDialog(*Context().User.CurrentPlayer(), "Synergies_intro", "TournamentState");
}

State NewSynergyTutorialState(Context& context) { return std::make_shared<SynergyTutorialStateController>(context); }

}
