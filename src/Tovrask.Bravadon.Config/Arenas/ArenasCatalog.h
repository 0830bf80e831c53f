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
    // Before a battle, heroes are only shown if the screen's height divided by its width is at least this value.
    float aspectRatioThresholdToShowHeroes = 0;
    RECORD_TYPE

    const Simulation::BoardSpecification& BoardSpecification() const;
};

struct ArenasCatalog : Catalog<ArenaCatalogEntry>
{
    RECORD_TYPE
};

}
