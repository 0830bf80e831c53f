#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SpriteCatalogEntry, CatalogEntry,
    FIELD(sprite))

RECORD(StandingNumberCatalog, Record,
    FIELD(entries))

const SpriteCatalogEntry* StandingNumberCatalog::GetStandingNumberEntry(int standingNumber) const
{
    const bool isListed = standingNumber >= 1 && standingNumber <= static_cast<int>(entries.size());
    return isListed ? GetEntry(std::to_string(standingNumber)) : nullptr;
}

}
