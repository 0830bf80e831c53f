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

// Generates the army of an ordinary dungeon node, in one of the prepared formations.
namespace Tovrask::Bravadon::Logic
{

using WeightedRarities = List<Ref<BackendConfigs::WeightedRarityConfig>>;

// The hero and the champions get random levels.
Data::DungeonBattleData GenerateDungeonBattle(const Data::DungeonBattleSpecifications& specifications,
    const WeightedRarities& artifactRarities, const Config::Catalogs& catalogs);

// The same artifact is drawn at most as often as it has tiers. If all artifacts of a rarity are used up, a draw of this
// rarity gives nothing.
List<Ref<BackendConfigs::ArtifactGenerationConfig>> DrawOpponentArtifacts(
    int number, const WeightedRarities& rarities, const Config::Catalogs& catalogs);

}
