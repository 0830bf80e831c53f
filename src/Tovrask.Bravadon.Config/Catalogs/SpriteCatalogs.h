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

// Pictures of the places on leaderboards. The ids are "1", "2" and so on.
struct StandingNumberCatalog : Catalog<SpriteCatalogEntry>
{
    RECORD_TYPE

    const SpriteCatalogEntry* GetStandingNumberEntry(int standingNumber) const; // null if the place has no picture
};

}
