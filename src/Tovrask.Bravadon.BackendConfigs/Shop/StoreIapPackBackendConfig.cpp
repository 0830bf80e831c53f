#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(StoreIapPackRewardBackendConfig, Record,
    FIELD(BackendCurrencyId, "v"),
    FIELD(Amount, "a"))

RECORD(StoreIapPackBackendConfig, Record,
    FIELD(IapId, "iId"),
    FIELD(Rewards, "rs"))

}
