#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(DungeonCycleConfig, Record,
    FIELD(DungeonCycleUid, "dCUid"),
    FIELD(StartDate, "sD"),
    FIELD(EndDate, "eD"))

RECORD(WeightedRarityConfig, Record,
    FIELD(Value, "v"),
    FIELD(Weight, "w"))

RECORD(DungeonEventConfig, EventBaseConfig,
    FIELD(Map, "m"),
    FIELD(GlobalModifiers, "gMs"),
    FIELD(ReviveHealthRestoreRatio, "rHRR"),
    SIGNED(MaxNumberOfRevives, "mNORs"),
    FIELD(WeightedOpponentArtifactRarityIds, "wOARIds"),
    FIELD(TournamentTitleOverrideKey, "tTOK"),
    FIELD(MaxAmountOfTokens, "mAOTs"),
    FIELD(MaximumEnergy, "mE"),
    FIELD(EnergyResetTimeSpanInMinutes, "eRTSIMs"),
    FIELD(RestoreEnergyPriceId, "rEPId"),
    FIELD(RestoreEnergyPriceAmount, "rEPA"),
    FIELD(PrestigePointsRewardEnabled, "pPRE"))

}
