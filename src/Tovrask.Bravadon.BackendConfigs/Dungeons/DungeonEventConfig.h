#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct DungeonMapConfig;
struct TournamentModifierConfig;

struct DungeonCycleConfig : Record
{
    std::string DungeonCycleUid;
    std::optional<DateTime> StartDate;
    std::optional<DateTime> EndDate;
    RECORD_TYPE
};

struct WeightedRarityConfig : Record
{
    std::string Value;
    float Weight = 0;
    RECORD_TYPE
};

struct DungeonEventConfig : EventBaseConfig
{
    Ref<DungeonMapConfig> Map;
    List<Ref<TournamentModifierConfig>> GlobalModifiers;
    float ReviveHealthRestoreRatio = 0;
    int MaxNumberOfRevives = 0; // -1: no limit.
    List<Ref<WeightedRarityConfig>> WeightedOpponentArtifactRarityIds;
    std::string TournamentTitleOverrideKey;
    int MaxAmountOfTokens = 0;
    int MaximumEnergy = 0;
    int EnergyResetTimeSpanInMinutes = 0;
    std::string RestoreEnergyPriceId;
    int RestoreEnergyPriceAmount = 0;
    bool PrestigePointsRewardEnabled = false;
    RECORD_TYPE
};

}
