#include "Tovrask.Bravadon.Controllers/Onboarding/BattleTutorialController.h"

#include "Host/Platform.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialSpotlightController.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr std::string_view TaughtChampion = "EmpireBlademaster";
constexpr float HeroAbilityDelaySeconds = 0.5f;
constexpr QSizeF SpotlightSize(400, 400);
constexpr QPointF BelowHealthBar(0, 40); // where the champion stands
constexpr int BelowTheScreen = -1;

}

BattleTutorialController::BattleTutorialController(Context& context, ScreenStack::IStateBase& screen,
    const Logic::BattleStateModel& model, Views::BattleStateUiView& uiView, SimulationController& battle,
    StateTimers& timers)
    : context(context), screen(screen), model(model), uiView(uiView), battle(battle), timers(timers)
{
    subscriptions.push_back(battle.Events().OnManaGain.Subscribe(
        [this](const Simulation::ManaGainEventComponent& gain) { OnManaGain(Need(gain.Target), gain.NewAmount); }));
    subscriptions.push_back(
        battle.Events().OnHeroAbilityActivated.Subscribe(this, &BattleTutorialController::OnHeroAbilityActivated));
}

void BattleTutorialController::OnContinueSpeechDialog()
{
    if (shouldTriggerSlowmotion)
        uiView.PlaySlowMotionTimeline();
}

void BattleTutorialController::OnBattleContinue()
{
    pause.End();
    if (championUi)
        championUi->PointOutFullMana(false);
    championUi = {};
    context.SpotlightController->Spotlight().Disable();
}

void BattleTutorialController::OnManaGain(const Simulation::ChampionComponent& champion, FixedPoint::Fix mana)
{
    if (!model.IsChampionAbilityTutorialBattle())
        return;

    const bool isTaughtChampion = champion.Id == TaughtChampion && battle.IsPlayerTeam(champion.BaseTeam);
    const bool canUseAbility = mana >= champion.Status.MaxMana;
    if (!isTaughtChampion || !canUseAbility)
        return;

    championUi = battle.GetChampionBattleUiViewComponent(champion.Id);
    if (championUi)
    {
        championUi->PointOutFullMana(true);
        context.SpotlightController->Spotlight().PlayIn(
            {&championUi->HealthBar(), BelowHealthBar}, SpotlightSize, BelowTheScreen);
    }
    context.Application.OnboardingContext.SetChampionAbilityBattleOnboardingDone(); // queues the dialog
    Explain();
}

void BattleTutorialController::OnHeroAbilityActivated(const Simulation::HeroComponent& hero)
{
    if (!model.IsHeroAbilityTutorialBattle() || &hero != battle.GetPlayerHero())
        return;

    if (heroAbilityTimer)
        heroAbilityTimer->Destroy(); // The ability is explained only once, even if the hero uses it again at once.
    heroAbilityTimer = timers.After(HeroAbilityDelaySeconds, TimerBehaviourOnBackground::Pause,
        [this]
        {
            shouldTriggerSlowmotion = true; // After the dialog, the ability continues in slow motion.
            context.Application.OnboardingContext.SetHeroAbilityBattleOnboardingDone(); // queues the dialog
            Explain();
        });
}

// Pauses the battle at once. Otherwise, the battle would continue while the dialog loads.
void BattleTutorialController::Explain()
{
    pause = Host::Platform::Current().frames.Scale().Override(0);
    context.AutoOpenSolver->Solve(screen);
}

}
