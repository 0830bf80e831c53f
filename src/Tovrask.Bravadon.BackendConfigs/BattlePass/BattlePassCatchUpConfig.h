#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// Gives more quest points to players who have the premium pass, if their tier is at least MinTier and below MaxTier.
struct BattlePassQuestPointsMultiplierConfig : Record
{
    int MinTier = 0;
    int MaxTier = 0;
    float Multiplier = 0;
    RECORD_TYPE
};

// An extra quest for players whose tier is at least MinTier, and below MaxTier.
struct BattlePassGameTaskConfig : GameTaskConfig
{
    int MinTier = 0;
    int MaxTier = 0;
    RECORD_TYPE
};

// The help that players get shortly before the end of a battle pass.
struct BattlePassCatchUpConfig : Record
{
    int64_t Duration = 0; // The help starts this many hours before the end.
    List<Ref<BattlePassQuestPointsMultiplierConfig>> MultiplierConfigs;
    Ref<BattlePassGameTaskConfig> GameTaskConfig;
    RECORD_TYPE
};

}
