#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct StoreIapPackRewardBackendConfig : Record
{
    std::string BackendCurrencyId;
    int Amount = 0;
    RECORD_TYPE
};

// The currencies that a purchase in the store grants.
struct StoreIapPackBackendConfig : Record
{
    std::string IapId;
    List<Ref<StoreIapPackRewardBackendConfig>> Rewards;
    RECORD_TYPE
};

}
