#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{
struct LootRewardCatalogEntry;
struct ShopCurrencyConfig;
struct ShopOfferConfig;
struct TokenCurrencyCatalogEntry;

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
    std::vector<const ShopOfferConfig*> shopOfferConfigs;
    const TokenCurrencyCatalogEntry* currencyCatalogEntry = nullptr;
    RECORD_TYPE
};
}
