#include "Tovrask.Bravadon.Controllers/Events/ZombieApocalypseControllers.h"

#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventResultControllers.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation/GameMode/ZombieHordeGameModeSystem.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::TimerTextGenerator;

namespace
{

constexpr float HeaderUpdateSeconds = 0.1f;

}

ZombieApocalypseBattleController::ZombieApocalypseBattleController(Controllers::Context& context,
    SimulationController& battle, Views::ZombieApocalypseBattleUiView& header, StateTimers& timers)
    : context(context),
      battle(battle),
      headerUpdateTimer(timers.NewTimer(HeaderUpdateSeconds, TimerBehaviourOnBackground::Pause))
{
    const Data::StatisticsData& statistics = *context.User.CurrentPlayer()->Statistics;
    header.SetUpPersonalBest(statistics.ZombieSurvivalBestTimeInSeconds, statistics.ZombieSurvivalMostKilledZombies);

    headerUpdateTimer->Repeat = true;
    headerUpdateTimer->AddListener(
        [this, &header]
        {
            header.UpdateTimer(this->battle.GetBattleDurationInSeconds());
            header.UpdateZombiesDefeated(GetZombiesDefeatedCount());
        });
    headerUpdateTimer->Start();
}

ZombieApocalypseBattleController::~ZombieApocalypseBattleController() { headerUpdateTimer->Destroy(); }

State ZombieApocalypseBattleController::NewResultsState() const
{
    return NewZombieApocalypseResultsState(context,
        {.SurvivedTime = TimeSpan::FromSeconds(battle.GetBattleDurationInSeconds()),
            .ZombiesDefeatedCount = GetZombiesDefeatedCount()});
}

int ZombieApocalypseBattleController::GetZombiesDefeatedCount() const
{
    return battle.GetGameModeSystem<Simulation::ZombieHordeGameModeSystem>().ZombiesDefeatedCount;
}

ZombieApocalypseResultsStateController::ZombieApocalypseResultsStateController(
    Controllers::Context& context, Logic::ZombieApocalypseRun run)
    : StateController(context, "ZombieApocalypseResultsState", ScreenType::Opaque),
      model(context.Application, context.User.CurrentPlayer(), run)
{
}

void ZombieApocalypseResultsStateController::OnCreate()
{
    StateController::OnCreate();
    model.GiveReward();
    OnRewardsGiven.Raise(*model.GetRewardData());
    model.EndZombieTournament();
    Listen(UiView().OnPressContinue(), &ZombieApocalypseResultsStateController::Continue);
    ShowResults();
}

void ZombieApocalypseResultsStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    OnRewardsGiven.Raise(*model.GetRewardData());
}

void ZombieApocalypseResultsStateController::ShowResults()
{
    const auto& config = GetStateAsset<Config::ZombieApocalypseResultsStateConfig>();
    const Localizer& localizer = Localizer::Instance();
    const Logic::ZombieApocalypseRun& run = model.Run;
    const Ref<Data::CurrencyData> reward = model.GetRewardData();
    // The personal bests already include this run. A run that equals an earlier best counts as a record, too.
    // The best time is rounded down to whole seconds, so the time of this run can be a little longer.
    const bool isTimeRecord = run.SurvivedTime >= model.GetPersonalBestTime();
    const bool isZombieRecord = run.ZombiesDefeatedCount >= model.GetPersonalBestZombiesDefeated();

    Views::ZombieApocalypseResultsStateUiView& view = UiView();
    view.SetResultsScore({
        .SurvivalTimeText = localizer.GetText(config.survivedTimeLocaleKey,
            view.InResultsColor(TimerTextGenerator::GetLocalizedMinSec(run.SurvivedTime))),
        .ZombiesDefeatedText = localizer.GetText(
            config.zombiesDefeatedLocaleKey, view.InResultsColor(std::to_string(run.ZombiesDefeatedCount))),
        .BestSurvivalTimeText = TimerTextGenerator::GetLocalizedMinSec(model.GetPersonalBestTime()),
        .BestZombiesDefeatedText = std::to_string(model.GetPersonalBestZombiesDefeated()),
        // A placeholder for the time stays empty, because the time has its own text.
        .PersonalBestTitle = isTimeRecord || isZombieRecord ? localizer.GetText(config.newBestSurvivalLocaleKey)
                                                            : localizer.GetText(config.bestSurvivalTimeLocaleKey, ""),
        .IsNewTimeRecord = isTimeRecord,
        .IsNewZombieDefeatedRecord = isZombieRecord,
        .RewardImage = RewardPictures(Context(), AssetFactory()).GetPile(*reward->Entry),
        .RewardAmountText = std::to_string(reward->Amount),
    });
}

void ZombieApocalypseResultsStateController::Continue()
{
    const int prestige = model.GetPrestigeReward();
    Logic::ExitEventInProgress(*Context().User.CurrentPlayer(), Context().Application.Tournament.Handler);
    EventEndedFlowSolver(Context(), Machine()).PresentPrestigeReward(prestige);
}

State NewZombieApocalypseResultsState(Context& context, Logic::ZombieApocalypseRun run)
{
    return std::make_shared<ZombieApocalypseResultsStateController>(context, run);
}

}
