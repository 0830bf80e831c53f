#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// If the server leaves out a value for the waves, the value from the game's own content is used.
struct ZombiesApocalypseGameModeConfig : Record
{
    int RewardPerZombie = 0;
    int RewardPerSecond = 0;
    int MaxRewardCap = 0;
    std::string RewardBackendId;
    std::optional<float> SpawnTimerInSeconds; // rounded down to whole seconds
    std::optional<int> MaxHealthIncreasePercentagePerWave;
    std::optional<int> AttackIncreasePercentagePerWave;
    std::optional<int> MaximumZombiesAlive;
    std::optional<int> NumberOfZombiesToSpawn;
    std::optional<int> MinimumZombiesAlive;
    std::optional<int> AttackRateIncreasePercentagePerWave;
    std::optional<int> DefenseIncreasePercentagePerWave;
    std::optional<int> MinPrestigePoints;    // 5 if absent
    std::optional<int> PrestigePointsFactor; // 20 if absent
    RECORD_TYPE
};

struct GameModesSystemConfig : Record
{
    Ref<BackendConfigs::ZombiesApocalypseGameModeConfig> ZombiesApocalypseGameModeConfig;
    RECORD_TYPE
};

}
