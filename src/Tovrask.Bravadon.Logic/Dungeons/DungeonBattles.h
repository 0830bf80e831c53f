#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ArtifactGenerationConfig;
struct WeightedRarityConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct DungeonBattleData;
struct DungeonBattleSpecifications;
}

// The army of an ordinary node of a dungeon, in one of the authored formations.
namespace Tovrask::Bravadon::Logic
{

using WeightedRarities = List<Ref<BackendConfigs::WeightedRarityConfig>>;

// Its levels are drawn at random.
Data::DungeonBattleData GenerateDungeonBattle(const Data::DungeonBattleSpecifications& specifications,
    const WeightedRarities& artifactRarities, const Config::Catalogs& catalogs);

// None is drawn beyond its highest tier. A draw of a rarity that has none left gives nothing.
List<Ref<BackendConfigs::ArtifactGenerationConfig>> DrawOpponentArtifacts(
    int number, const WeightedRarities& rarities, const Config::Catalogs& catalogs);

}
