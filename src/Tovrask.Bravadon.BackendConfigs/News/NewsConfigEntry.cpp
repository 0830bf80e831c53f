#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(NewsConfigEntry, Record,
    FIELD(BaseUrl, "b"),
    FIELD(DefaultVisibleNews, "d"),
    FIELD(MetadataFetchTimeout, "m"),
    FIELD(EnabledLocalization, "l"),
    FIELD(EnablePreload, "p"),
    FIELD(MinimumMemoryToPreload, "mMP"))

RECORD(NewsRewardConfig, Record,
    FIELD(Type, "t"),
    FIELD(Filter, "f"),
    FIELD(Id, "i"),
    FIELD(Amount, "a"))

RECORD(NewsRewardsConfig, Record,
    FIELD(RewardId, "r"),
    FIELD(RewardsConfigs, "re"))

}
