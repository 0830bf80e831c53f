#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(DungeonIslandCatalogEntry, CatalogEntry,
    FIELD(viewConfig),
    FIELD(popupViewConfig),
    REQUIRED(arenaEntry),
    REQUIRED(originEntry),
    REQUIRED(heroEntry),
    FIELD(isLastDragonBossIsland))

RECORD(DungeonIslandsCatalog, Record,
    FIELD(entries))

STRUCT(DecorationViewConfig, FIELD(id), FIELD(decorationPrefab))

RECORD(DungeonDecorationsViewConfig, Record,
    FIELD(rockSprites),
    FIELD(sunkenRockSprites),
    FIELD(pathingSpace),
    FIELD(decorationViewConfigs))

const std::string& DungeonIslandCatalogEntry::ArenaId() const { return Need(arenaEntry).id; }

const std::string& DungeonIslandCatalogEntry::OriginId() const { return Need(originEntry).id; }

const std::string& DungeonIslandCatalogEntry::HeroId() const { return Need(heroEntry).id; }

const AssetReference& DungeonDecorationsViewConfig::GetRandomNormalRock() const { return Random::Pick(rockSprites); }

const AssetReference& DungeonDecorationsViewConfig::GetRandomSunkenRock() const
{
    return Random::Pick(sunkenRockSprites);
}

const DecorationViewConfig& DungeonDecorationsViewConfig::GetRandomDecoration() const
{
    return Random::Pick(decorationViewConfigs);
}

}
