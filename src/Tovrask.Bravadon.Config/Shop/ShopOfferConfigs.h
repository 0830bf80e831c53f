#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct LeaguesOrderConfig;
struct ShopCurrencyConfig;
struct SpecialOffersDefaultConfig;

// The view of a cell in the shop. Most kinds of cells need no other settings.
struct ShopOfferConfig : Record
{
    AssetReference offerPrefab;
    RECORD_TYPE
};

// Unused.
struct IapViewConfig : Record
{
    AssetReference iapOfferImage;
    AssetReference iapOfferFullImage;
    AssetReference iapOfferVfx;
    AssetReference iapOfferFullVfx;
    RECORD_TYPE
};

struct ShopBattleChestOfferConfig : ShopOfferConfig
{
    const CurrencyCatalogEntry* dailyChestPointCurrencyCatalogEntry = nullptr;
    std::string chestOnCooldownLocalizationKey;
    AssetReference battleChestTooltipInfoPrefabReference;
    int hoursTillChestReset = 0;
    RECORD_TYPE
};

struct ShopBattlePassOfferConfig : ShopOfferConfig
{
    std::string extraRewardPointsLocalizationKey;
    std::string battlePassCatchupBoosterLocalizationKey;
    RECORD_TYPE
};

struct ShopDailyDealsOfferConfig : ShopOfferConfig
{
    AssetReference championOfferPrefab;
    AssetReference heroOfferPrefab;
    AssetReference chestOfferPrefab;
    AssetReference currencyOfferPrefab;
    RECORD_TYPE
};

struct ShopGemOfferConfig : ShopOfferConfig
{
    std::string bonusTokensLocalizationKey;
    AssetReference premiumOfferPrefab;
    AssetReference superPremiumOfferPrefab;
    RECORD_TYPE
};

struct ShopChestStateConfig : StateConfig
{
    const ShopBattleChestOfferConfig* battleChestOfferConfig = nullptr;
    const ShopOfferConfig* chestsNotAvailableTextConfig = nullptr;
    RECORD_TYPE
};

struct ShopGoldGemStateConfig : StateConfig
{
    const ShopOfferConfig* goldOfferConfig = nullptr;
    const ShopOfferConfig* goldHeadingConfig = nullptr;
    const ShopGemOfferConfig* gemOfferConfig = nullptr;
    const ShopCurrencyConfig* currencyConfig = nullptr;
    const ShopOfferConfig* shopTokenNotificationTextConfig = nullptr;
    const ShopOfferConfig* shopNoInternetTextConfig = nullptr;
    RECORD_TYPE
};

struct ShopOfferStateConfig : StateConfig
{
    const ShopBattlePassOfferConfig* battlePassConfig = nullptr;
    const ShopDailyDealsOfferConfig* dailyDealsConfig = nullptr;
    const LeaguesOrderConfig* leaguesOrderConfig = nullptr;
    const Config::ShopCurrencyConfig* shopCurrencyConfig = nullptr;
    const ShopOfferConfig* shopStarterPackOfferConfig = nullptr;
    const SpecialOffersDefaultConfig* specialOffersDefaultConfig = nullptr;
    const ShopOfferConfig* shopNoInternetOfferConfig = nullptr;
    RECORD_TYPE
};

struct ShopPacksStateConfig : StateConfig
{
    const ShopOfferConfig* heroBundleOfferConfig = nullptr;
    const ShopOfferConfig* tierBundleOfferConfig = nullptr;
    const SpecialOffersDefaultConfig* specialOffersShopDefaultConfig = nullptr;
    const ShopOfferConfig* shopNoInternetOfferConfig = nullptr;
    RECORD_TYPE
};

}
