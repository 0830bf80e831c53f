#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"

#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Config
{

RECORD(BattleModifierCatalogEntry, CatalogEntry,
    REQUIRED(specificationConfig))

RECORD(BattleModifiersCatalog, Record,
    FIELD(entries))

RECORD(TileModifierUnitCatalogEntry, CatalogEntry,
    FIELD(viewConfig))

RECORD(TileModifierUnitCatalog, Record,
    FIELD(entries))

RECORD(GameplayModeCatalogEntry, CatalogEntry,
    REQUIRED(gameModeSpecificationConfig))

RECORD(GameplayModesCatalog, Record,
    FIELD(entries),
    FIELD(defaultGameplayMode))

STRUCT(DungeonChampionData, FIELD(ClassId), FIELD(X), FIELD(Y))

RECORD(DungeonFormationData, Record,
    FIELD(Id),
    FIELD(ChampionData))

RECORD(FormationTemplateCatalogEntry, CatalogEntry,
    FIELD(armySize),
    FIELD(templateConfigs))

RECORD(FormationTemplatesCatalog, Record,
    FIELD(entries))

const Simulation::BattleModifierSpecification& BattleModifierCatalogEntry::Specification() const
{
    return Need(specificationConfig);
}

}
