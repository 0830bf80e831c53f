#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct UnlockableCatalogEntry;

// Look and texts of an event.
struct EventCreativeConfig
{
    std::string eventTitleLocalizationKey;
    std::string eventDescriptionLocalizationKey;
    bool showUnknownGoldReward = false; // shows gold as a reward, without its amount
    AssetReference eventsCreativeBackgroundReference;
    AssetReference eventsCreativePopupViewConfigReference;
    AssetReference victoryCreativePrefab;
    AssetReference defeatCreativePrefab;
    AssetReference popupCreative;
    AssetReference eventEndedFrontCreative;
    AssetReference eventEndedBackCreative;
    STRUCT_TYPE
};

struct EventsCatalogEntry : CatalogEntry
{
    std::string analyticsId;
    const UnlockableCatalogEntry* unlockableCatalogEntry = nullptr;
    EventCreativeConfig eventCreativeConfig;
    RECORD_TYPE
};

struct EventsCatalog : Catalog<EventsCatalogEntry>
{
    RECORD_TYPE
};

}
