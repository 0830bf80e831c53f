#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactEffects.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Logic
{

using Config::ArtifactsCatalogEntry;
using Data::ArtifactData;

namespace
{

float PercentageOf(const std::vector<int>& percentages, int artifactTier)
{
    if (percentages.empty() || artifactTier < 1) // With too few copies, the artifact has tier 0 and no effect.
        return 0;

    if (artifactTier > std::ssize(percentages))
    {
        // The error is only reported, so that the battle can end.
        Report(std::make_exception_ptr(ArgumentOutOfRangeException("artifactTier")));
        return static_cast<float>(percentages.back());
    }
    return static_cast<float>(At(percentages, artifactTier - 1));
}

bool IsTransforming(const ArtifactsCatalogEntry& entry)
{
    return dynamic_cast<const Config::ArtifactsTransformArtifactConfig*>(entry.effectConfig) != nullptr;
}

// Returns how many copies of the artifact are needed for this tier, or for the next higher tier that the artifact has.
// Returns 0 if there is no such tier.
int GetCopiesForTier(const ArtifactsCatalogEntry& entry, int tier)
{
    const auto& tiers = entry.Specification().Tiers;
    for (int index = std::max(tier, 1) - 1; index < std::ssize(tiers); ++index)
    {
        const int copies = At(tiers, index)->CountRequirement;
        if (copies > 0) // The artifact does not have a tier that requires 0 copies.
            return copies;
    }
    return 0;
}

// Returns the artifacts of at least the same rarity that have this tier, or a higher tier. Transforming artifacts are
// left out.
std::vector<const ArtifactsCatalogEntry*> GetReplacements(const ArtifactsCatalogEntry& replaced, int tier,
    const std::vector<const ArtifactsCatalogEntry*>& unlockedArtifacts, const Config::RaritiesCatalog& rarities)
{
    std::vector<const ArtifactsCatalogEntry*> replacements;
    for (const ArtifactsCatalogEntry* other : unlockedArtifacts)
        if (!IsTransforming(*other) && GetCopiesForTier(*other, tier) > 0 &&
            rarities.IsSameOrHigherRarity(Need(other->rarityEntry), Need(replaced.rarityEntry)))
            replacements.push_back(other);
    return replacements;
}

// Returns the unlocked curses that the list of current artifacts does not contain.
std::vector<const ArtifactsCatalogEntry*> GetNewCurses(
    const List<Ref<ArtifactData>>& currentArtifacts, const std::vector<const ArtifactsCatalogEntry*>& unlockedArtifacts)
{
    std::vector<const ArtifactsCatalogEntry*> curses;
    for (const ArtifactsCatalogEntry* entry : unlockedArtifacts)
    {
        const bool isCurse = Simulation::IsKind(entry->Specification().ArtifactType, Simulation::ArtifactKind::Curse);
        if (isCurse && std::ranges::find(currentArtifacts, entry->id, &ArtifactData::Id) == currentArtifacts.end())
            curses.push_back(entry);
    }
    return curses;
}

}

List<Ref<ArtifactData>> WithRandomCurse(const List<Ref<ArtifactData>>& currentArtifacts,
    const std::vector<const ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random)
{
    List<Ref<ArtifactData>> artifacts; // The current artifacts must not change.
    for (const Ref<ArtifactData>& artifact : currentArtifacts)
        artifacts.Add(Clone(artifact));

    const std::vector<const ArtifactsCatalogEntry*> curses = GetNewCurses(currentArtifacts, unlockedArtifacts);
    if (!curses.empty())
        artifacts.Add(New<ArtifactData>(DrawAny(curses, random)->id, /*count=*/1));
    return artifacts;
}

List<Ref<ArtifactData>> TransformArtifacts(const List<Ref<ArtifactData>>& currentArtifacts,
    std::vector<const ArtifactsCatalogEntry*> unlockedArtifacts, const Config::ArtifactsCatalog& artifacts,
    const Config::RaritiesCatalog& rarities)
{
    List<Ref<ArtifactData>> transformed;
    for (const Ref<ArtifactData>& current : currentArtifacts)
    {
        const ArtifactsCatalogEntry& entry = Need(artifacts.GetEntry(current->Id));
        const int tier = entry.Specification().GetArtifactTier(current->Count);
        const std::vector<const ArtifactsCatalogEntry*> replacements =
            GetReplacements(entry, tier, unlockedArtifacts, rarities);
        if (replacements.empty())
        {
            transformed.Add(Clone(current));
            continue;
        }
        if (IsTransforming(entry)) // The artifact that causes the transformation stays and brings one more artifact.
            transformed.Add(Clone(current));
        const ArtifactsCatalogEntry* drawn = Random::Pick(replacements);
        transformed.Add(New<ArtifactData>(drawn->id, GetCopiesForTier(*drawn, tier)));
        std::erase(unlockedArtifacts, drawn); // No artifact is drawn twice.
    }
    return transformed;
}

float ModifyHeroDealDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage)
{
    return (1 + PercentageOf(config.heroDamageIncreaseOnBattleWon, artifactTier) * 0.01f) * damage;
}

float ModifyHeroReceiveDamage(const Config::BattleEndDamageBoostArtifactConfig& config, int artifactTier, float damage)
{
    return (1 - PercentageOf(config.heroDamageReduceOnBattleLose, artifactTier) * 0.01f) * damage;
}

}
