#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct RaritiesCatalogEntry;

enum class CurrencyType
{
    Basic,
    Champion,
    Hero,
    Progress,
};
ENUM_TYPE(CurrencyType)

struct CurrencyCatalogEntry : CatalogEntry
{
    std::string backendId;
    CurrencyType type = CurrencyType::Basic;
    AssetReference viewConfig;
    AssetReference collectUiView;
    const RaritiesCatalogEntry* rarity = nullptr;
    std::string textSpriteCode;
    int startingBalance = 0;
    RECORD_TYPE

    std::string FormattedSpriteText() const { return "<sprite name=" + textSpriteCode + ">"; }

    // Returns the sprite text. A token currency has several sets of pictures, and `creativeId` selects one of them.
    // Other currencies have only one picture.
    virtual std::string GetFormattedCreativeName(std::string_view creativeId) const;
};

// The cards of a champion.
struct ChampionCurrencyCatalogEntry : CurrencyCatalogEntry
{
    const ChampionCatalogEntry* championCatalogEntry = nullptr;
    RECORD_TYPE
};

// The cards of a hero.
struct HeroCurrencyCatalogEntry : CurrencyCatalogEntry
{
    const HeroCatalogEntry* heroCatalogEntry = nullptr;
    RECORD_TYPE
};

// A set of pictures for a token currency. Each cycle of the token shop uses one set.
struct TokenCurrencyCreative
{
    std::string id;
    AssetReference tokenViewConfig;
    AssetReference collectUiView;
    AssetReference sprite;
    STRUCT_TYPE
};

// A currency whose pictures change with the cycles of the token shop.
struct TokenCurrencyCatalogEntry : CurrencyCatalogEntry
{
    std::vector<TokenCurrencyCreative> tokenCreatives;
    RECORD_TYPE

    const TokenCurrencyCreative& GetCreative(std::string_view creativeId) const;
    std::string GetFormattedCreativeName(std::string_view creativeId) const override;
};

struct CurrenciesCatalog : Catalog<CurrencyCatalogEntry>
{
    const CurrencyCatalogEntry* prestigePointsEntry = nullptr; // Progress through the leagues.
    const TokenCurrencyCatalogEntry* tokensEntry = nullptr;
    const CurrencyCatalogEntry* softCurrency = nullptr;
    const CurrencyCatalogEntry* premiumCurrency = nullptr;
    const CurrencyCatalogEntry* battlePointsCurrency = nullptr; // Progress of the battle pass.
    const CurrencyCatalogEntry* dailyChestCurrency = nullptr;
    RECORD_TYPE

    const CurrencyCatalogEntry& GetByBackendId(std::string_view backendId) const;
    const CurrencyCatalogEntry* TryGetByBackendId(std::string_view backendId) const;
};

struct CurrencyConfig : Record
{
    int startingBalance = 0;
    RECORD_TYPE
};

// Currencies that the reward track gives in equal amounts.
struct LinkedCurrencyConfig : Record
{
    std::vector<const CurrencyCatalogEntry*> linkedCurrencies;
    RECORD_TYPE
};

}
