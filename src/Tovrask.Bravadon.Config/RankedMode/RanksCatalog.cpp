#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(RankCatalogEntry, CatalogEntry,
    FIELD(viewConfig),
    FIELD(rankLocalizationKey),
    FIELD(rankTierLocalizationKey),
    FIELD(rankGroupId))

RECORD(RanksCatalog, Record,
    FIELD(entries))

const RankCatalogEntry& RanksCatalog::GetHighestRankFromGroup(std::string_view rankGroupId) const
{
    const RankCatalogEntry* highest = nullptr;
    for (const RankCatalogEntry* rank : entries)
        if (rank->rankGroupId == rankGroupId)
            highest = rank; // The entries are in ascending order.
    if (!highest)
        throw NotImplementedException("There is no rank with group id: " + std::string(rankGroupId));

    return *highest;
}

const RankCatalogEntry& RanksCatalog::GetHighestRank() const
{
    if (entries.empty())
        throw InvalidOperationException("There are no ranks.");

    return *entries.back(); // The entries are in ascending order.
}

int RanksCatalog::GetRankIndex(std::string_view rankId) const
{
    const RankCatalogEntry* rank = GetEntry(rankId);
    if (!rank)
        throw Exception("There is no rank with id: " + std::string(rankId));

    return GetIndexOf(*rank);
}

}
