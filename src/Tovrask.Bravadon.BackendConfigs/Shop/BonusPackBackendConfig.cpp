#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(BonusPackRewardBackendConfig, Record,
    FIELD(RewardType, "t"),
    FIELD(Id, "v"),
    FIELD(Amount, "a"))

RECORD(BonusPackBackendConfig, Record,
    FIELD(Id, "id"),
    FIELD(BackendId, "bId"),
    FIELD(Price, "p"),
    FIELD(PriceCurrency, "pC"),
    FIELD(Rewards, "pRs"))

}
