#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactEffects.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Logic
{
using Config::ArtifactsCatalogEntry;
using Data::ArtifactData;

namespace
{
float PercentageOf(const std::vector<int>& percentages, int artifactTier)
{
    return percentages.empty() ? 0 : static_cast<float>(At(percentages, artifactTier - 1));
}
}

List<Ref<ArtifactData>> AddRandomCurse(
    const List<Ref<ArtifactData>>& currentArtifacts, const std::vector<const ArtifactsCatalogEntry*>& unlockedArtifacts)
{
    std::vector<const ArtifactsCatalogEntry*> curses;
    for (const ArtifactsCatalogEntry* entry : unlockedArtifacts)
    {
        const auto hasItsId = [&](const Ref<ArtifactData>& artifact) { return artifact->Id == entry->id; };
        if (Simulation::IsKind(entry->Specification().ArtifactType, Simulation::ArtifactKind::Curse) &&
            std::ranges::none_of(currentArtifacts, hasItsId))
            curses.push_back(entry);
    }

    List<Ref<ArtifactData>> artifacts;
    for (const Ref<ArtifactData>& artifact : currentArtifacts)
        artifacts.Add(Clone(artifact));
    if (curses.empty())
        return artifacts;

    auto curse = New<ArtifactData>();
    curse->Id = curses[Random::Range(0, static_cast<int32_t>(curses.size()))]->id;
    curse->Count = 1;
    artifacts.Add(std::move(curse));
    return artifacts;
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
