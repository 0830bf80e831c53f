#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct RewardAmountConfig;

// The rewards for a range of leaderboard positions.
struct TierPositionRewardConfig : Record
{
    int LastEligiblePosition = 0; // the last position that gets these rewards; positions count from 1
    std::string RewardTierGroupId;
    List<Ref<RewardAmountConfig>> Rewards;
    RECORD_TYPE
};

// The rewards for a group of ranks.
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
