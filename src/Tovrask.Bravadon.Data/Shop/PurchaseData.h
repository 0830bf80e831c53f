#pragma once

#include "Base/Record.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Config
{
struct IapCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

// The packs that the store has returned.
struct StoreInfo
{
    std::vector<Store::StoreIapPack> StoreIapPacks;
    bool IsStoreAvailable = false;

    const Store::StoreIapPack* GetStoreIapPack(std::string_view id) const; // null for an unknown id
};

// The message that the player sees if a purchase has not delivered its goods.
enum class PurchaseNotice
{
    None, // No message is shown, for example because the player has cancelled the purchase.
    GoodsAreOnTheirWay,
    NotForSaleNow,
    OfferHasEnded,
    PaymentFailed,
};

// The result of a purchase.
struct PurchaseData
{
    const Config::IapCatalogEntry* IapPack = nullptr;
    PurchaseNotice Notice = PurchaseNotice::None;

    virtual ~PurchaseData() = default;
    std::string IapPackId() const;
};

struct CurrencyPurchaseData : PurchaseData
{
    List<Ref<CurrencyData>> CurrencyList; // the delivered currencies
};

// A pack that can be bought.
struct PurchasePackData
{
    const Config::IapCatalogEntry* Iap = nullptr;
    std::string FormattedPrice;
    List<Ref<CurrencyData>> Rewards;
    Ref<Store::InAppPurchaseData> InAppPurchaseData;
};

}
