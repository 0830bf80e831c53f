#include "Tovrask.Bravadon.Controllers/Onboarding/IntroCinematicStateController.h"

#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float StepSeconds = 2.5f; // minimum duration of a step

}

IntroCinematicStateController::IntroCinematicStateController(Controllers::Context& context)
    : StateController(context, "IntroCinematicState", ScreenType::Opaque)
{
    DbgButtonName = "SKIP";
}

void IntroCinematicStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnContinuePressed(), &IntroCinematicStateController::Continue);
    Listen(UiView().OnSkipButtonPressed(), &IntroCinematicStateController::Skip);
    PlayStep();
}

void IntroCinematicStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock.Unlock();
}

void IntroCinematicStateController::OnTransitionOutStarted()
{
    StateController::OnTransitionOutStarted();
    Context().MusicController.Stop();
}

void IntroCinematicStateController::PlayStep()
{
    UiView().SetContinueButtonVisibility(false);
    UiView().PlayCinematicStep(currentStep);

    touchLock = Machine().TouchLocker.Lock();
    StateTimerFactory().After(StepSeconds, TimerBehaviourOnBackground::Tick,
        [this]
        {
            UiView().SetContinueButtonVisibility(true);
            touchLock.Unlock();
        });
}

void IntroCinematicStateController::Continue()
{
    OnPassCinematicStep.Raise(currentStep);
    if (++currentStep < UiView().NumberOfCinematicSteps())
        PlayStep();
    else
        OpenTutorial();
}

void IntroCinematicStateController::OpenTutorial()
{
    StopListening();
    Machine().PresentState(NewTutorialState(Context()));
}

State NewIntroCinematicState(Context& context) { return std::make_shared<IntroCinematicStateController>(context); }

}
