#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(ZombiesApocalypseGameModeConfig, Record,
    FIELD(RewardPerZombie, "rPZ"),
    FIELD(RewardPerSecond, "rPS"),
    FIELD(MaxRewardCap, "mRC"),
    FIELD(RewardBackendId, "rBID"),
    FIELD(SpawnTimerInSeconds, "sTIS"),
    FIELD(MaxHealthIncreasePercentagePerWave, "mHIPW"),
    FIELD(AttackIncreasePercentagePerWave, "aIPW"),
    FIELD(MaximumZombiesAlive, "mZA"),
    FIELD(NumberOfZombiesToSpawn, "nZS"),
    FIELD(MinimumZombiesAlive, "mNZA"),
    FIELD(AttackRateIncreasePercentagePerWave, "aRIPW"),
    FIELD(DefenseIncreasePercentagePerWave, "dRIPW"),
    FIELD(MinPrestigePoints, "mPP"),
    FIELD(PrestigePointsFactor, "pPF"))

RECORD(GameModesSystemConfig, Record,
    FIELD(ZombiesApocalypseGameModeConfig, "zAGMC"))

}
