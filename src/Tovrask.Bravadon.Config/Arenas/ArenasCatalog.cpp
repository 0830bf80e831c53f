#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ArenaCatalogEntry, CatalogEntry,
    REQUIRED(arenaViewConfig),
    REQUIRED(nameKey),
    REQUIRED(boardViewConfig),
    REQUIRED(boardSpecificationConfig),
    FIELD(aspectRatioThresholdToShowHeroes))

RECORD(ArenasCatalog, Record,
    FIELD(entries))

const Simulation::BoardSpecification& ArenaCatalogEntry::BoardSpecification() const
{
    return Need(boardSpecificationConfig);
}

}
