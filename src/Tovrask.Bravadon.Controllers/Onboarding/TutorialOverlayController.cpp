#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialOverlayController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

bool ShouldShowSkipTutorialButton(const IStateBase* state)
{
    constexpr std::string_view Screens[] = {
        "TournamentState", "BattleState", "ChampionIntroductionTutorialState", "SynergyTutorialState"};
    return state && std::ranges::count(Screens, state->Id()) > 0;
}

}

TutorialOverlayController::TutorialOverlayController(Controllers::Context& context,
    ScreenStack::ScreenMachine& screenMachine, Views::TutorialOverlayUiView& uiView,
    const Config::SkipTutorialConfig& skipTutorialConfig)
    : OverlayCanvasController(screenMachine, uiView),
      context(context),
      model(skipTutorialConfig, context.Application, context.User),
      skipSubscription(uiView.OnSkipTutorial.Subscribe(this, &TutorialOverlayController::OnSkipTutorial))
{
}

void TutorialOverlayController::OnCurrentStateWillChange(
    const ScreenStack::StateStack& stateStack, IStateBase* newState)
{
    const IStateBase* state = newState;
    for (const auto& below : stateStack.States() | std::views::reverse)
        if (state && state->Id() == "TooltipState")
            state = below.get();
    UiView().SetVisibility(model.SkipTutorialButtonVisible() && ShouldShowSkipTutorialButton(state));
    UiView().SetBesideBoard(state && state->Id() == "TournamentState");
}

void TutorialOverlayController::OnSkipTutorial()
{
    OnSkipTutorialEvent.Raise();
    model.SkipTutorial();
    // If SkipTutorial throws, the tutorial must continue. Therefore, the overlay appears only now.
    UiView().SetFullscreenOverlayVisible(true);

    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    onboarding.IsOnboarding = false;
    onboarding.IsOnboardingHero = false;
    context.TutorialHandController->HideHandOnStateTransition = true;
    Host::Platform::Current().frames.Scale().SetBaseValue(1); // A battle may have changed the speed of the game.
    screenMachine.PresentState(NewHomeState(context));
}

}
