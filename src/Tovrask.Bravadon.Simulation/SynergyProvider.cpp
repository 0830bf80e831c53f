#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include <algorithm>
#include <tuple>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Works for const and non-const lists.
auto Find(auto& list, const SynergySpecification& synergy)
{
    return std::ranges::find_if(list, [&](const SynergyData& data) { return IsEqual(data.Synergy, &synergy); });
}

}

bool SynergyData::operator==(const SynergyData& other) const
{
    return Id == other.Id && IsEqual(Synergy, other.Synergy) && Tier == other.Tier && Count == other.Count;
}

const SynergyData& SynergiesData::GetSynergyData(const SynergySpecification& synergy) const
{
    const auto found = Find(List, synergy);
    if (found == List.end())
        throw Base::NullReferenceException("The army has no synergy " + synergy.Guid + ".");

    return *found;
}

bool SynergiesData::ContainsSynergy(const SynergySpecification& synergy) const
{
    return Find(List, synergy) != List.end();
}

void SynergiesData::RemoveSynergy(const SynergySpecification& synergy)
{
    const auto found = Find(List, synergy);
    if (found != List.end())
        List.erase(found);
}

void SynergyProvider::GetSynergiesNonAlloc(
    const std::vector<const ChampionSpecification*>& champions, SynergiesData& synergiesDataResult)
{
    synergyCountBuffer.clear();
    for (const ChampionSpecification* champion : champions)
    {
        CountOf(champion->ClassSpecification) += 1;
        CountOf(champion->OriginSpecification) += 1;
    }

    synergiesDataResult.List.clear();
    for (const auto& [id, synergy] : allSynergies)
        if (const int count = CountOf(synergy->Type))
            synergiesDataResult.List.push_back({id, synergy, synergy->GetActiveTier(count), count});
}

// Returns the buffered count, which the caller may change. The count of a new synergy starts at 0.
int& SynergyProvider::CountOf(const SynergyBase* synergyBase)
{
    const auto found =
        std::ranges::find_if(synergyCountBuffer, [&](const auto& entry) { return IsEqual(entry.first, synergyBase); });
    if (found != synergyCountBuffer.end())
        return found->second;

    return synergyCountBuffer.emplace_back(synergyBase, 0).second;
}

SynergiesData SynergyProvider::GetSynergies(const std::vector<const ChampionSpecification*>& champions)
{
    SynergiesData synergies;
    GetSynergiesNonAlloc(champions, synergies);
    std::ranges::stable_sort(
        synergies.List, {}, [](const SynergyData& data) { return std::tuple(data.Tier, data.Count); });
    return synergies;
}

SynergyData SynergyProvider::GetSynergy(
    const ChampionSpecification& champion1, const ChampionSpecification& champion2) const
{
    for (const auto& [id, synergy] : allSynergies)
        if (synergy->IsAffectByChampion(&champion1) && synergy->IsAffectByChampion(&champion2))
            return {.Id = id, .Synergy = synergy, .Tier = synergy->GetActiveTier(1), .Count = 1};

    return {};
}

bool SynergyProvider::HasSynergy(const ChampionSpecification& champion1, const ChampionSpecification& champion2)
{
    return IsEqual(champion1.ClassSpecification, champion2.ClassSpecification) ||
           IsEqual(champion1.OriginSpecification, champion2.OriginSpecification);
}

bool SynergyProvider::HasSynergy(const ChampionSpecification& champion1, const SynergyBase& synergy)
{
    return champion1.IsOfType(synergy);
}

}
