#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

struct BattlePassTierReward : Record
{
    Ref<BackendReward> Reward;
    int Amount = 0;
    RECORD_TYPE
};

struct BattlePassTier : Record
{
    Ref<BattlePassTierReward> FreeReward; // null if the tier has none
    Ref<BattlePassTierReward> PremiumReward;
    RECORD_TYPE
};

// A season of the battle pass.
struct BattlePassValues : Record
{
    std::string Id;
    std::optional<DateTime> StartTime;
    std::optional<DateTime> EndTime;
    int AmountPerRank = 0;
    int PremiumUnlockTierPrice = 0;
    float PremiumQuestPointsMultiplier = 0; // If this is 0, the multiplier is 2.
    int ValueBattlePassText = 0;            // If this is 0, the text shows 10.
    List<Ref<BattlePassTier>> TierRewards;  // in ascending order of tiers
    bool IsFirstTierFree = false;
    RECORD_TYPE
};

}
