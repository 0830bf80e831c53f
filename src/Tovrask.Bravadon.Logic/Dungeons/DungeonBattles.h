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

// Generates the army of an ordinary dungeon node, in one of the authored formations.
namespace Tovrask::Bravadon::Logic
{

using WeightedRarities = List<Ref<BackendConfigs::WeightedRarityConfig>>;

// The levels of the army are random.
Data::DungeonBattleData GenerateDungeonBattle(const Data::DungeonBattleSpecifications& specifications,
    const WeightedRarities& artifactRarities, const Config::Catalogs& catalogs);

// No artifact is drawn more often than it has tiers. If a rarity has no artifact left, a draw of this rarity gives
// nothing.
List<Ref<BackendConfigs::ArtifactGenerationConfig>> DrawOpponentArtifacts(
    int number, const WeightedRarities& rarities, const Config::Catalogs& catalogs);

}
