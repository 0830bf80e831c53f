#include "Tovrask.Bravadon.Logic/Events/ZombieApocalypseResultsModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::ZombiesApocalypseGameModeConfig;
using namespace Data;

namespace
{

constexpr int DefaultPrestigePointsFactor = 20;
constexpr int DefaultMinPrestigePoints = 5;

}

int GetZombieRewardAmount(const ZombiesApocalypseGameModeConfig& config, const ZombieApocalypseRun& run)
{
    const int amount = run.ZombiesDefeatedCount * config.RewardPerZombie + run.WholeSeconds() * config.RewardPerSecond;
    return std::max(0, std::min(amount, config.MaxRewardCap));
}

int GetZombiePrestigeReward(const ZombiesApocalypseGameModeConfig& config, const ZombieApocalypseRun& run)
{
    float shareOfMaxReward = 0;
    if (config.MaxRewardCap > 0)
        shareOfMaxReward =
            static_cast<float>(GetZombieRewardAmount(config, run)) / static_cast<float>(config.MaxRewardCap);
    const auto factor = static_cast<float>(config.PrestigePointsFactor.value_or(DefaultPrestigePointsFactor));
    const int points = ToInt32(std::ceil(shareOfMaxReward * factor));
    return std::max(points, config.MinPrestigePoints.value_or(DefaultMinPrestigePoints));
}

Ref<CurrencyData> ZombieApocalypseResultsModel::GetRewardData() const
{
    const auto reward =
        New<CurrencyData>(&application.Catalogs.CurrenciesCatalog->GetByBackendId(ModeConfig().RewardBackendId),
            GetZombieRewardAmount(ModeConfig(), Run));
    reward->AmountToShow = reward->Amount;
    return reward;
}

void ZombieApocalypseResultsModel::GiveReward()
{
    const Ref<CurrencyData> reward = GetRewardData();
    EnqueueHubReward(*player, GetHubReward(*reward)); // The next hub shows the reward.
    application.Banker.GiveCurrency(*reward);
}

void ZombieApocalypseResultsModel::EndZombieTournament()
{
    int& bestSeconds = player->Statistics->ZombieSurvivalBestTimeInSeconds;
    int& mostZombies = player->Statistics->ZombieSurvivalMostKilledZombies;

    ZombieApocalypseTournamentFinishData& finish = ZombieTournamentFinishData;
    finish.RoundDuration = Run.WholeSeconds();
    finish.CurrentTimeInSeconds = Run.WholeSeconds();
    finish.BattleResult = BattleResult::Won; // The horde cannot be beaten, so every run counts as won.
    finish.WasBattleSpeedUpActivated = player->IsBattleSpeedUpActive;
    finish.NumberOfZombiesDefeated = Run.ZombiesDefeatedCount;
    finish.BestTimeInSeconds = bestSeconds; // the best time before this run

    bestSeconds = std::max(bestSeconds, Run.WholeSeconds());
    mostZombies = std::max(mostZombies, Run.ZombiesDefeatedCount);
    if (IsInEventTournament(*player))
        player->Events->UnpaidPrestige = GetPrestigeReward();

    TournamentContext& tournaments = application.Tournament;
    tournaments.Handler.SetTournamentStep(
        TournamentStep::Finish, *tournaments.ConfigurationProvider.GetCurrentConfig());
}

TimeSpan ZombieApocalypseResultsModel::GetPersonalBestTime() const
{
    return TimeSpan::FromSeconds(player->Statistics->ZombieSurvivalBestTimeInSeconds);
}

int ZombieApocalypseResultsModel::GetPersonalBestZombiesDefeated() const
{
    return player->Statistics->ZombieSurvivalMostKilledZombies;
}

const ZombiesApocalypseGameModeConfig& ZombieApocalypseResultsModel::ModeConfig() const
{
    return *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GameModesSystemConfig)
                ->ZombiesApocalypseGameModeConfig;
}

}
