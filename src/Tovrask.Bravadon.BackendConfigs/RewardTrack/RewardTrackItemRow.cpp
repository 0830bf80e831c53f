#include "Tovrask.Bravadon.BackendConfigs/RewardTrack/RewardTrackItemRow.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(RewardTrackItemRow, Record,
    FIELD(MinimumPrestige, "minP"),
    FIELD(MaximumPrestige, "maxP"),
    FIELD(RewardTier, "rT"),
    FIELD(CumulativePrestigePoints, "cPP"),
    FIELD(MinimumAmount, "minA"),
    FIELD(MaximumAmount, "maxA"),
    FIELD(Reward, "r"))

}
