#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

namespace Tovrask::Bravadon::Config
{

struct StateConfig;

// A screen: its views and what authors set for it. The id is the one that the screen stack reports.
struct ScreenStateCatalogEntry : CatalogEntry
{
    AssetBundles::AssetReference uiView;
    AssetBundles::AssetReference worldView;
    std::vector<const StateConfig*> assets;
    Ref<Plinthor::PopUpBEConfig> autoOpenConfig; // limits how often the screen opens by itself; null for no limit
    int32_t drawCallLimit = 100;                 // Negative: not checked.
    RECORD_TYPE
};

struct ScreenStatesCatalog : Catalog<ScreenStateCatalogEntry>
{
    const ScreenStateCatalogEntry* startupState = nullptr;
    RECORD_TYPE
};

}
