#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(LeagueReward, Record,
    FIELD(Reward, "r"),
    FIELD(Amount, "a"),
    SIGNED(NormalizedValue, "nV"),
    FIELD(ProgressionAmount, "pA"),
    FIELD(FlippedIcon, "fI"))

RECORD(LeagueIntermediateMilestones, Record,
    FIELD(Id, "lId"),
    FIELD(MinimumPrestigePoints, "minPP"),
    FIELD(MaximumPrestigePoints, "maxPP"),
    FIELD(IntermediateRewards, "iRs"))

}
