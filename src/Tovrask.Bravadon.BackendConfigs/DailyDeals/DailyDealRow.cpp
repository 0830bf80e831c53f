#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(DailyDealRow, Record,
    FIELD(MinimumLeagueBackendId, "minLId"),
    FIELD(MaximumLeagueBackendId, "maxLId"),
    FIELD(Slot, "s"),
    FIELD(Weight, "w"),
    FIELD(Reward, "r"),
    FIELD(MinimumAmount, "minA"),
    FIELD(MaximumAmount, "maxA"),
    FIELD(PriceCurrencyBackendId, "pC"),
    FIELD(PricePerAmount, "pPA"))

}
