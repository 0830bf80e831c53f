#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

// A mode, a feature or an army size that the player unlocks.
struct UnlockableCatalogEntry : CatalogEntry
{
    std::string unlockedModeKey;
    AssetReference unlockableUiViewConfig;
    RECORD_TYPE
};

struct UnlockableEventsCatalogEntries
{
    const UnlockableCatalogEntry* dailyChallengesUnlockableCatalogEntry = nullptr;
    const UnlockableCatalogEntry* adventuresUnlockableCatalogEntry = nullptr;
    const UnlockableCatalogEntry* limitedTimeModesUnlockableCatalogEntry = nullptr;
    STRUCT_TYPE
};

struct UnlockablesCatalog : Catalog<UnlockableCatalogEntry>
{
    UnlockableEventsCatalogEntries unlockableEventsCatalogEntries;
    const UnlockableCatalogEntry* rankedMode = nullptr;
    const UnlockableCatalogEntry* guilds = nullptr;
    RECORD_TYPE
};

}
