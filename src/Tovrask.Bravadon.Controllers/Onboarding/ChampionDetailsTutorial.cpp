#include "Tovrask.Bravadon.Controllers/Onboarding/ChampionDetailsTutorial.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

using Step = Data::PrologueTutorialStep;

namespace
{

constexpr float HintDelaySeconds = 2;
constexpr float UpgradeEffectSeconds = 1.5f;

}

ChampionDetailsTutorial::ChampionDetailsTutorial(Context& context, ScreenStack::IStateBase& screen,
    Views::ChampionDetailsStateUiView& uiView, ScreenStack::Locker& touchLocker, StateTimers& timers)
    : context(context), screen(screen), uiView(uiView), touchLocker(touchLocker), timers(timers)
{
    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    onboarding.Progress.TryAddStep(Step::UpgradeShown);

    // If the game was closed right after the first upgrade, the dialog about the upgraded champion is still queued.
    // This dialog must not appear for another champion.
    if (onboarding.WasChampionAbilityExplained())
        context.User.CurrentPlayer()->SpeechDialogQueue.RemoveIf(
            [&](const auto& speech) { return speech->StateId == screen.Id(); });
}

ChampionDetailsTutorial::~ChampionDetailsTutorial()
{
    context.Application.OnboardingContext.Progress.TryAddStep(Step::UpgradeFinished);
}

bool ChampionDetailsTutorial::IsExplainingAbility() const { return uiView.IsFocusingOnAbility(); }

void ChampionDetailsTutorial::ShowUpgradeHint(bool canUpgrade) const
{
    if (canUpgrade)
        context.TutorialHandController->ShowClickHint(&uiView.UpgradeButtonUiView().UpgradeButton(), HintDelaySeconds);
    else
        context.TutorialHandController->Hide();
}

void ChampionDetailsTutorial::OnUpgraded()
{
    context.TutorialHandController->Hide();

    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    onboarding.Progress.TryAddStep(Step::UpgradeClicked);
    if (onboarding.WasChampionAbilityExplained())
        return;

    onboarding.SetChampionAbilityUpgradeDone(); // queues the dialog that explains the ability
    onboarding.SetChampionAbilityCardStep();    // From now on, the ability counts as explained.
    uiView.CloseButton().SetActive(false);      // OnIdle shows the button again, after the explanation.
    touchLock = touchLocker.Lock();
    timers.After(UpgradeEffectSeconds, TimerBehaviourOnBackground::Tick, [this] { ExplainAbility(); });
}

void ChampionDetailsTutorial::OnIdle(bool canUpgrade)
{
    // In the tutorial, the player cannot leave before the first upgrade.
    const bool mustUpgrade = canUpgrade && context.Application.OnboardingContext.IsChampionCardAbilityOnboarding();
    uiView.CloseButton().SetActive(!mustUpgrade);
    if (IsExplainingAbility()) // The dialog with the explanation has just closed.
        EndExplanation();
    if (hasExplainedAbility)
        context.TutorialHandController->ShowClickHint(&uiView.CloseButton(), HintDelaySeconds);
    else
        ShowUpgradeHint(canUpgrade);
}

void ChampionDetailsTutorial::ExplainAbility()
{
    uiView.FocusAbility();
    OnExplanationChanged.Raise();
    context.AutoOpenSolver->Solve(screen); // opens the queued dialog about the ability
    touchLock.Unlock();
}

void ChampionDetailsTutorial::EndExplanation()
{
    uiView.DefocusAbility();
    OnExplanationChanged.Raise();
    hasExplainedAbility = true;
}

}
