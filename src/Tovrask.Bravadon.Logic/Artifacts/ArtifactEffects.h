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

// Returns a copy of the list. If there is an unlocked curse that is not in the list yet, a random one is added.
List<Ref<Data::ArtifactData>> WithRandomCurse(const List<Ref<Data::ArtifactData>>& currentArtifacts,
    const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random);

// Replaces every artifact with a random one of at least the same rarity and tier. Artifacts without a possible
// replacement are kept. The artifact that has this effect is kept, too, and one more random artifact is added.
List<Ref<Data::ArtifactData>> TransformArtifacts(const List<Ref<Data::ArtifactData>>& currentArtifacts,
    std::vector<const Config::ArtifactsCatalogEntry*> unlockedArtifacts, const Config::ArtifactsCatalog& artifacts,
    const Config::RaritiesCatalog& rarities);

// Both functions change the damage that the hero of the losing army takes. The winner's artifact increases it, the
// loser's artifact reduces it. Tiers count from 1.
float ModifyHeroDealDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage);
float ModifyHeroReceiveDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage);

}
