#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct RewardAmountConfig;

// What a range of leaderboard positions earns.
struct TierPositionRewardConfig : Record
{
    int LastEligiblePosition = 0; // From 1, inclusive.
    std::string RewardTierGroupId;
    List<Ref<RewardAmountConfig>> Rewards;
    RECORD_TYPE
};

// What a group of ranks earns.
struct TierRankRewardConfig : Record
{
    std::string RankGroupId;
    List<Ref<RewardAmountConfig>> Rewards;
    RECORD_TYPE
};

struct RankedSeasonRewardsConfig : Record
{
    bool IsEnabled = false;
    List<Ref<TierPositionRewardConfig>> PositionRewards; // The best positions first.
    List<Ref<TierRankRewardConfig>> RankRewards;
    RECORD_TYPE
};

}
