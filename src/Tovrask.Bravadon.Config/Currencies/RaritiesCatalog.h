#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct RaritiesCatalogEntry : CatalogEntry
{
    std::string backendId;
    std::string analyticsId;
    std::string localizationKey;
    AssetReference heroDetailsRarityBorderSprite;
    AssetReference viewConfig;
    AssetReference characterLevelBadge;
    bool isSilentlyUnlockable = false;
    RECORD_TYPE
};

// The rarities in ascending order.
struct RaritiesCatalog : Catalog<RaritiesCatalogEntry>
{
    static constexpr const char* CommonRarity = "CommonRarity";
    static constexpr const char* RareRarity = "RareRarity";
    static constexpr const char* LegendaryRarity = "LegendaryRarity";
    static constexpr const char* MythicRarity = "MythicRarity";
    RECORD_TYPE

    const RaritiesCatalogEntry& GetByBackendId(std::string_view rarityBackendId) const;
    bool IsSameOrHigherRarity(
        const RaritiesCatalogEntry& comparisonEntry, const RaritiesCatalogEntry& primaryEntry) const;
};

}
