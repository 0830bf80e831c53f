#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry;
struct HeroCatalogEntry;
struct OriginsCatalogEntry;

struct DungeonIslandCatalogEntry : CatalogEntry
{
    AssetReference viewConfig;
    AssetReference popupViewConfig;
    const ArenaCatalogEntry* arenaEntry = nullptr;
    const OriginsCatalogEntry* originEntry = nullptr;
    const HeroCatalogEntry* heroEntry = nullptr;
    bool isLastDragonBossIsland = false;
    RECORD_TYPE

    const std::string& ArenaId() const;
    const std::string& OriginId() const;
    const std::string& HeroId() const;
};

struct DungeonIslandsCatalog : Catalog<DungeonIslandCatalogEntry>
{
    RECORD_TYPE
};

struct DecorationViewConfig
{
    std::string id;
    AssetReference decorationPrefab;
    STRUCT_TYPE
};

// The rocks that mark the map's paths, and the decorations around them.
struct DungeonDecorationsViewConfig : Record
{
    std::vector<AssetReference> rockSprites;
    std::vector<AssetReference> sunkenRockSprites;
    float pathingSpace = 10; // the distance between rocks on a path between two blocks
    std::vector<DecorationViewConfig> decorationViewConfigs;
    RECORD_TYPE

    const AssetReference& GetRandomNormalRock() const;
    const AssetReference& GetRandomSunkenRock() const;
    const DecorationViewConfig& GetRandomDecoration() const;
};

}
