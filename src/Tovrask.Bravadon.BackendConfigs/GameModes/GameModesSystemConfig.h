#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// What is absent of the waves stays as the game mode has it.
struct ZombiesApocalypseGameModeConfig : Record
{
    int RewardPerZombie = 0;
    int RewardPerSecond = 0;
    int MaxRewardCap = 0;
    std::string RewardBackendId;
    std::optional<float> SpawnTimerInSeconds; // Cut to whole seconds.
    std::optional<int> MaxHealthIncreasePercentagePerWave;
    std::optional<int> AttackIncreasePercentagePerWave;
    std::optional<int> MaximumZombiesAlive;
    std::optional<int> NumberOfZombiesToSpawn;
    std::optional<int> MinimumZombiesAlive;
    std::optional<int> AttackRateIncreasePercentagePerWave;
    std::optional<int> DefenseIncreasePercentagePerWave;
    std::optional<int> MinPrestigePoints;    // Absent: 5.
    std::optional<int> PrestigePointsFactor; // Absent: 20.
    RECORD_TYPE
};

struct GameModesSystemConfig : Record
{
    Ref<BackendConfigs::ZombiesApocalypseGameModeConfig> ZombiesApocalypseGameModeConfig;
    RECORD_TYPE
};

}
