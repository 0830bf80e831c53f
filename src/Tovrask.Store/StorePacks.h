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
    STRUCT_TYPE

    std::string ToText() const;
};

// A request for the price of a product in the store.
struct StoreLoadingIapPack
{
    std::string Id;
    int Type = 0; // 0: consumable, 1: permanent, 2: subscription
    STRUCT_TYPE

    std::string ToText() const;
};

// The store's data about a purchase.
struct StoreManagerBuyCompleteData : Record
{
    std::string Id; // the product's id
    std::string TransactionId;
    double Price = 0;
    std::string CurrencyId;
    std::string ReceiptData;
    std::string Payload;
    RECORD_TYPE
};

struct BackendRewardData : Record
{
    std::string Type; // "CURRENCY" or "CHEST".
    std::string Value;
    int Amount = 0;
    RECORD_TYPE
};

// A product that the player wants to buy.
struct InAppPurchaseData : Record
{
    std::string IapId;
    List<Ref<BackendRewardData>> Items;
    std::string CustomData;
    RECORD_TYPE
};

}
