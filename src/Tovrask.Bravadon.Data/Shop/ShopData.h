#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Data/Shop/ShopOfferData.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Config
{
struct IapCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

enum class ShopSectionType
{
    BattlePass,
    SpecialOffers,
    DailyDeals,
    Chests,
    GoldOffers,
    PremiumCurrencies,
    SoftCurrencies,
};

enum class ShopBattleChestMode
{
    InProgress,
    Claimable,
    Cooldown,
};

struct ShopBattleChestData : IShopOfferData
{
    int NumberActiveProgressCount = 0;   // points that are already collected
    int NumberInactiveProgressCount = 0; // points that are still missing
    std::string AmountText;
    Data::ShopBattleChestMode ShopBattleChestMode{};
};

struct ShopBattlePassOfferData : IShopOfferData
{
    std::string FormattedPrice;
    std::string ExtraPointsText;
    const Config::IapCatalogEntry* IapCatalogEntry = nullptr;
};

struct ShopChestsOfferData : IShopOfferData
{
    Ref<CurrencyData> PriceCurrency;
    std::string ChestId;
    std::string BonusPackId;
};

// An offer of coins for premium currency.
struct ShopSoftCurrencyData : IShopOfferData
{
    Ref<CurrencyData> PriceCurrency;
    Ref<CurrencyData> RewardCurrency;
    Config::ShopCurrencyAsset ShopCurrencyAsset;
    std::string BonusPackId;
};

// An offer of gems for money.
struct ShopPremiumCurrencyData : IShopOfferData
{
    Ref<CurrencyData> RewardCurrency;
    Ref<CurrencyData> SecondaryRewardCurrency;
    Config::ShopCurrencyAsset ShopCurrencyAsset;
    Ref<Store::InAppPurchaseData> InAppPurchaseData;
    std::string OfferFormattedPrice;
    bool HasPremiumView = false;
    int ConcurrentNumber = 0; // the offer's position in its section, from 0

    std::string IapId() const { return InAppPurchaseData ? InAppPurchaseData->IapId : std::string(); }
};

// Unused.
struct ShopTextOfferData : IShopOfferData
{
};

}
