#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"

namespace Tovrask::Bravadon::Config
{

RECORD(RaritiesCatalogEntry, CatalogEntry,
    FIELD(backendId),
    FIELD(analyticsId),
    REQUIRED(localizationKey),
    FIELD(heroDetailsRarityBorderSprite),
    FIELD(viewConfig),
    FIELD(characterLevelBadge),
    FIELD(isSilentlyUnlockable))

RECORD(RaritiesCatalog, Record,
    FIELD(entries))

const RaritiesCatalogEntry& RaritiesCatalog::GetByBackendId(std::string_view rarityBackendId) const
{
    const auto* rarity =
        Lookup::SingleOrNull(entries, [&](const auto& entry) { return entry.backendId == rarityBackendId; });
    if (!rarity)
        throw ArgumentException("Unable to find rarity with ID: " + std::string(rarityBackendId));

    return *rarity;
}

bool RaritiesCatalog::IsSameOrHigherRarity(
    const RaritiesCatalogEntry& comparisonEntry, const RaritiesCatalogEntry& primaryEntry) const
{
    return GetIndexOf(comparisonEntry) >= GetIndexOf(primaryEntry);
}

}
