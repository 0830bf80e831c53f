#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct LootRewardCatalogEntry;
struct ShopCurrencyConfig;
struct ShopOfferConfig;

struct ShopCurrencyPopupStateConfig : StateConfig
{
    const ShopCurrencyConfig* currencyConfig = nullptr;
    RECORD_TYPE
};

struct ShopMysteryItemPopupStateConfig : StateConfig
{
    const LootRewardCatalogEntry* mysteryChampionLootRewardCatalogEntry = nullptr;
    const LootRewardCatalogEntry* mysteryHeroLootRewardCatalogEntry = nullptr;
    RECORD_TYPE
};

struct TokenShopStateConfig : StateConfig
{
    const ShopOfferConfig* timerConfig = nullptr;
    const ShopOfferConfig* featuredItemConfig = nullptr;
    const ShopOfferConfig* mysteryItemConfig = nullptr;
    const ShopOfferConfig* chestHeaderConfig = nullptr;
    const ShopOfferConfig* gemsConfig = nullptr;
    const ShopOfferConfig* coinsConfig = nullptr;
    const ShopCurrencyConfig* currencyConfig = nullptr;
    RECORD_TYPE
};

}
