#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

namespace Tovrask::Bravadon::Config
{

struct StateConfig;

// The views and settings of a screen. The id of the entry is also the id of the screen on the screen stack.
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
