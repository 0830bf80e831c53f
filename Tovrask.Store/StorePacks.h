#pragma once

#include "Base/Record.h"

namespace Tovrask::Store
{
// A product as the store offers it.
struct StoreIapPack
{
    std::string Id;
    std::string FormattedPrice;
    float Price = 0;
    bool IsSubscribed = false;
};

struct BackendRewardData : Record
{
    std::string Type; // "CURRENCY" or "CHEST".
    std::string Value;
    int Amount = 0;
    RECORD_TYPE
};

// What a purchase of a product grants.
struct InAppPurchaseData : Record
{
    std::string IapId;
    List<Ref<BackendRewardData>> Items;
    std::string CustomData;
    RECORD_TYPE
};
}
