#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// For tiers from the first to before the last.
struct BattlePassQuestPointsMultiplierConfig : Record
{
    int MinTier = 0;
    int MaxTier = 0;
    float Multiplier = 0;
    RECORD_TYPE
};

// For tiers from the first to before the last.
struct BattlePassGameTaskConfig : GameTaskConfig
{
    int MinTier = 0;
    int MaxTier = 0;
    RECORD_TYPE
};

// Help towards the end of a battle pass.
struct BattlePassCatchUpConfig : Record
{
    int64_t Duration = 0; // Hours before the end.
    List<Ref<BattlePassQuestPointsMultiplierConfig>> MultiplierConfigs;
    Ref<BattlePassGameTaskConfig> GameTaskConfig;
    RECORD_TYPE
};

}
