#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

namespace Tovrask::Bravadon::Config
{

// A screen: its views and what else is loaded with it. The id is the one that the screen stack reports.
struct ScreenStateCatalogEntry : CatalogEntry
{
    AssetBundles::AssetReference uiView;
    AssetBundles::AssetReference worldView;
    std::vector<AssetBundles::AssetReference> assets;
    Ref<Plinthor::PopUpBEConfig> autoOpenConfig; // How often it may open by itself; none: always.
    int32_t drawCallLimit = 100;                 // Negative: not checked.
    RECORD_TYPE
};

struct ScreenStatesCatalog : Catalog<ScreenStateCatalogEntry>
{
    const ScreenStateCatalogEntry* startupState = nullptr;
    RECORD_TYPE
};

}
