#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Rounds first to seven digits, because a float is not more precise, and then to thousandths. Without this rounding,
// the small errors of float sums could lower the power level by one.
int64_t ToThousandths(float value)
{
    double scale = 1e9;          // for nine decimals
    while (value * scale >= 1e7) // more than seven digits
        scale /= 10;
    const double sevenDigits = RoundEven(value * scale); // for example 1234568 for 12.345678
    return static_cast<int64_t>(RoundEven(sevenDigits / (scale / 1000)));
}

}

int PowerLevelProvider::GetPowerLevel(const Data::ArmyData& army) const
{
    if (army.Champions.empty())
        return 0;

    float points = config.heroPointValue * static_cast<float>(army.Hero->Level);
    for (const auto& champion : army.Champions)
        points += config.championPointValue * static_cast<float>(champion->Level);
    for (const auto& artifact : army.Artifacts)
        points += GetArtifactPowerLevel(army, *artifact);
    for (const Simulation::SynergyData& synergy : army.Synergies.List)
        points += GetSynergyPowerTier(synergy);
    return static_cast<int>(ToThousandths(points) * config.powerIncreaseFactor / 1000);
}

// Returns a percentage.
float PowerLevelProvider::GetWinProbability(const Data::ArmyData& army, const Data::ArmyData* opponentArmy) const
{
    if (!opponentArmy)
        return 1; // Players never see this value, because all screens that show a probability have an opponent.

    const auto own = static_cast<float>(GetPowerLevel(army));
    const float sum = own + static_cast<float>(GetPowerLevel(*opponentArmy));
    return sum > 0 ? 100 * own / sum : 0;
}

float PowerLevelProvider::GetArtifactPowerLevel(const Data::ArmyData& army, const Data::ArtifactData& artifact) const
{
    if (!DoesArtifactHavePowerLevel(army, artifact))
        return 0;

    const auto& specification = Need(Need(catalogs.ArtifactsCatalog).GetEntry(artifact.Id)).Specification();
    return config.artifactPointValue * static_cast<float>(specification.GetArtifactTier(artifact.Count));
}

float PowerLevelProvider::GetSynergyPowerTier(const Simulation::SynergyData& synergy) const
{
    if (!synergy.IsActive())
        return 0;

    // The last tier gives the same points for each synergy, even if the synergy has fewer tiers than others.
    const int missingTiers = config.maxTiers - static_cast<int>(synergy.Synergy->Tiers.size());
    return config.synergyPointValue * static_cast<float>(missingTiers + synergy.Tier + 1);
}

bool PowerLevelProvider::DoesArtifactHavePowerLevel(
    const Data::ArmyData& army, const Data::ArtifactData& artifact) const
{
    const Config::ArtifactsCatalogEntry& entry = Need(Need(catalogs.ArtifactsCatalog).GetEntry(artifact.Id));
    const Simulation::ArtifactType* type = entry.Specification().ArtifactType;
    if (entry.ignorePowerLevel)
        return false;
    if (!IsKind(type, Simulation::ArtifactKind::ClassOrigin) && !IsKind(type, Simulation::ArtifactKind::Curse))
        return true;

    std::vector<const Simulation::IConfigurableAsset*> champions;
    for (const auto& champion : army.Champions)
        if (const Config::ChampionCatalogEntry* found = catalogs.GetChampionOrMinionEntry(champion->Id))
            champions.push_back(&found->Specification());
    return type->IsActive(champions);
}

}
