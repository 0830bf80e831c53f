#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct BattleEndDamageBoostArtifactConfig;
struct RaritiesCatalog;
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
}

namespace Tovrask::FixedPoint
{
class Random;
}

// What some artifacts do outside of battles.
namespace Tovrask::Bravadon::Logic
{

// A copy with one more curse, drawn from those that are unlocked and not there yet.
List<Ref<Data::ArtifactData>> AddRandomCurse(const List<Ref<Data::ArtifactData>>& currentArtifacts,
    const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random);

// Every artifact becomes a random one of at least its rarity and tier. The one that does this stays, and brings one
// more. What nothing can replace stays, too.
List<Ref<Data::ArtifactData>> TransformArtifacts(const List<Ref<Data::ArtifactData>>& currentArtifacts,
    std::vector<const Config::ArtifactsCatalogEntry*> unlockedArtifacts, const Config::ArtifactsCatalog& artifacts,
    const Config::RaritiesCatalog& rarities);

// Of the hero that loses a battle: more by the winner's artifact, less by its own. Tiers count from 1.
float ModifyHeroDealDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage);
float ModifyHeroReceiveDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage);

}
