#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct SpriteCatalogEntry : CatalogEntry
{
    AssetReference sprite;
    RECORD_TYPE
};

// Places on leaderboards. The ids are "1", "2" and so on.
struct StandingNumberCatalog : Catalog<SpriteCatalogEntry>
{
    RECORD_TYPE

    const SpriteCatalogEntry* GetStandingNumberEntry(int standingNumber) const; // Null for none.
};

}
