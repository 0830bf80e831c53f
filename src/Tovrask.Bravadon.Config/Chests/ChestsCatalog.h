#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

enum class CurrencyType;
struct ShopOfferConfig;
struct CurrencyCatalogEntry;

// Either a fixed currency, or the cards of a random champion or hero.
struct ChestRewardQuery
{
    const CurrencyCatalogEntry* currency = nullptr;
    CurrencyType currencyType{};
    STRUCT_TYPE
};

struct ChestRewardConfig
{
    ChestRewardQuery chestRewardQuery;
    int minAmount = 0;
    int maxAmount = 0;
    STRUCT_TYPE
};

// What a chest contains.
struct ChestModelConfig : Record
{
    std::vector<ChestRewardConfig> rewards;
    const CurrencyCatalogEntry* replacementCurrencyEntry = nullptr; // given instead of cards that the player cannot use
    RECORD_TYPE
};

struct ChestCatalogEntry : CatalogEntry
{
    std::string backendId;
    const ChestModelConfig* modelConfig = nullptr;
    AssetReference viewConfig;
    AssetReference uiViewConfig;
    const ShopOfferConfig* shopOfferConfig = nullptr;
    bool showPopularLabel = false;
    bool showBestValueLabel = false;
    RECORD_TYPE
};

struct ChestsCatalog : Catalog<ChestCatalogEntry>
{
    const ChestCatalogEntry* dailyChest = nullptr;
    RECORD_TYPE

    const ChestCatalogEntry* GetByBackendId(std::string_view backendId) const; // Null for an unknown id.
};

// Random cards that the vault or a mystery item gives to the player.
struct LootRewardCatalogEntry : CatalogEntry
{
    std::string backendId;
    RECORD_TYPE
};

}
