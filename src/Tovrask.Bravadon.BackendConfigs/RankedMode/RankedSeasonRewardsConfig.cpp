#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(TierPositionRewardConfig, Record,
    FIELD(LastEligiblePosition, "lEP"),
    FIELD(RewardTierGroupId, "rTGI"),
    FIELD(Rewards, "rs"))

RECORD(TierRankRewardConfig, Record,
    FIELD(RankGroupId, "rGId"),
    FIELD(Rewards, "rs"))

RECORD(RankedSeasonRewardsConfig, Record,
    FIELD(IsEnabled, "iE"),
    FIELD(PositionRewards, "pRs"),
    FIELD(RankRewards, "rRs"))

}
