#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry : CatalogEntry
{
    AssetReference arenaViewConfig;
    std::string nameKey;
    AssetReference boardViewConfig;
    const Simulation::BoardSpecification* boardSpecificationConfig = nullptr;
    float aspectRatioThresholdToShowHeroes = 0; // Before battles heroes need a screen this many times as high as wide.
    RECORD_TYPE

    const Simulation::BoardSpecification& BoardSpecification() const;
};

struct ArenasCatalog : Catalog<ArenaCatalogEntry>
{
    RECORD_TYPE
};

}
