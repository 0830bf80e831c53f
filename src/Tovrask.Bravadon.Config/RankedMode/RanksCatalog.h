#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

// A tier of a rank.
struct RankCatalogEntry : CatalogEntry
{
    AssetReference viewConfig;
    std::string rankLocalizationKey;
    std::string rankTierLocalizationKey;
    std::string rankGroupId; // the rank to which this tier belongs
    RECORD_TYPE
};

// All tiers of all ranks, the lowest first.
struct RanksCatalog : Catalog<RankCatalogEntry>
{
    RECORD_TYPE

    const RankCatalogEntry* GetRandomRankCatalogEntry() const { return GetRandomEntry(); }
    const RankCatalogEntry& GetHighestRankFromGroup(std::string_view rankGroupId) const;
    const RankCatalogEntry& GetHighestRank() const;
    int GetRankIndex(std::string_view rankId) const;
};

}
