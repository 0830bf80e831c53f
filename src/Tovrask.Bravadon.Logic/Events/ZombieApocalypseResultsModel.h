#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ZombiesApocalypseGameModeConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

struct ZombieApocalypseRun
{
    TimeSpan SurvivedTime;
    int ZombiesDefeatedCount = 0;

    int WholeSeconds() const { return static_cast<int>(SurvivedTime.TotalSeconds()); }
};

int GetZombieRewardAmount(
    const BackendConfigs::ZombiesApocalypseGameModeConfig& config, const ZombieApocalypseRun& run);
int GetZombiePrestigeReward(
    const BackendConfigs::ZombiesApocalypseGameModeConfig& config, const ZombieApocalypseRun& run);

// Pays the reward of a run against the horde, ends the run's tournament and stores the personal bests.
class ZombieApocalypseResultsModel
{
public:
    ZombieApocalypseResultsModel(
        const ApplicationContext& application, Ref<Data::PlayerUserData> player, ZombieApocalypseRun run)
        : Run(run), application(application), player(std::move(player))
    {
    }

    const ZombieApocalypseRun Run;
    Data::ZombieApocalypseTournamentFinishData ZombieTournamentFinishData; // filled by EndZombieTournament

    Ref<Data::CurrencyData> GetRewardData() const;
    int GetPrestigeReward() const { return GetZombiePrestigeReward(ModeConfig(), Run); }
    void GiveReward();
    void EndZombieTournament();

    // After EndZombieTournament, the personal bests include this run.
    TimeSpan GetPersonalBestTime() const;
    int GetPersonalBestZombiesDefeated() const;

private:
    const BackendConfigs::ZombiesApocalypseGameModeConfig& ModeConfig() const;

    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
