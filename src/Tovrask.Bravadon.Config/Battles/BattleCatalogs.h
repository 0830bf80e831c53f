#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Simulation
{
struct BattleModifierSpecification;
struct GameModeSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct BattleModifierCatalogEntry : CatalogEntry
{
    const Simulation::BattleModifierSpecification* specificationConfig = nullptr;
    RECORD_TYPE

    const Simulation::BattleModifierSpecification& Specification() const;
};

struct BattleModifiersCatalog : Catalog<BattleModifierCatalogEntry>
{
    RECORD_TYPE
};

struct TileModifierUnitCatalogEntry : CatalogEntry
{
    AssetReference viewConfig;
    RECORD_TYPE
};

struct TileModifierUnitCatalog : Catalog<TileModifierUnitCatalogEntry>
{
    RECORD_TYPE
};

// The rules of a battle.
struct GameplayModeCatalogEntry : CatalogEntry
{
    const Simulation::GameModeSpecification* gameModeSpecificationConfig = nullptr;
    RECORD_TYPE
};

struct GameplayModesCatalog : Catalog<GameplayModeCatalogEntry>
{
    const GameplayModeCatalogEntry* defaultGameplayMode = nullptr;
    RECORD_TYPE
};

struct DungeonChampionData
{
    std::string ClassId;
    int X = 0;
    int Y = 0; // X and Y name a tile on the army's own half of the board.
    STRUCT_TYPE
};

// The positions and classes of the champions in a generated army.
struct DungeonFormationData : Record
{
    std::string Id;
    std::vector<DungeonChampionData> ChampionData;
    RECORD_TYPE
};

// Formations of generated armies of one size.
struct FormationTemplateCatalogEntry : CatalogEntry
{
    int armySize = 0;
    std::vector<const DungeonFormationData*> templateConfigs;
    RECORD_TYPE
};

struct FormationTemplatesCatalog : Catalog<FormationTemplateCatalogEntry>
{
    RECORD_TYPE
};

}
