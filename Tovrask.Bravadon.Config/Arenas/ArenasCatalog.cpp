#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ArenaCatalogEntry, CatalogEntry,
    FIELD(arenaViewConfig),
    FIELD(nameKey),
    FIELD(boardViewConfig),
    FIELD(boardSpecificationConfig),
    FIELD(aspectRatioThresholdToShowHeroes))

RECORD(ArenasCatalog, Record,
    FIELD(entries))

const Simulation::BoardSpecification& ArenaCatalogEntry::BoardSpecification() const
{
    return Need(boardSpecificationConfig);
}

}
