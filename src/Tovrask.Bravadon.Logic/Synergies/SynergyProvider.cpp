#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Simulation::ChampionSpecification;

namespace
{

Simulation::SynergyProvider::Synergies GetAllSynergies(const Config::SynergiesCatalog& catalog)
{
    Simulation::SynergyProvider::Synergies synergies;
    for (const Config::SynergyCatalogEntry* entry : catalog.entries)
        synergies.emplace_back(entry->id, &entry->SynergySpecification());
    return synergies;
}

}

SynergyProvider::SynergyProvider(const Config::ChampionsCatalog& champions, const Config::SynergiesCatalog& synergies)
    : champions(champions), synergies(synergies), internalSynergyProvider(GetAllSynergies(synergies))
{
}

Simulation::SynergyData SynergyProvider::GetSynergy(
    const ChampionSpecification& champion1, const ChampionSpecification& champion2)
{
    return internalSynergyProvider.GetSynergy(champion1, champion2);
}

Simulation::SynergiesData SynergyProvider::GetSynergies(
    const List<Ref<PlacedChampionData>>& champions, const ChampionSpecification* withPotentialChampion)
{
    std::vector<const ChampionSpecification*> specifications;
    for (const auto& champion : champions)
        if (const Config::ChampionCatalogEntry* entry = this->champions.GetEntry(champion->Id))
            specifications.push_back(&entry->Specification());

    const auto isPotentialOne = [&](const auto* champion) { return IsEqual(champion, withPotentialChampion); };
    if (withPotentialChampion && std::ranges::none_of(specifications, isPotentialOne))
        specifications.push_back(withPotentialChampion);

    return internalSynergyProvider.GetSynergies(specifications);
}

const Config::SynergyCatalogEntry& SynergyProvider::GetSynergyEntry(std::string_view synergyId) const
{
    return Need(synergies.GetEntry(synergyId));
}

std::vector<SynergyCatalogData> SynergyProvider::GetChampionSynergies(
    const ChampionSpecification& champion, const ArmyData& playerArmyData)
{
    std::vector<SynergyCatalogData> shared;
    for (const Simulation::SynergyData& synergy : GetSynergies(playerArmyData.Champions, &champion).List)
        if (synergy.Synergy->IsAffectByChampion(&champion))
            shared.push_back({&GetSynergyEntry(synergy.Id), synergy});
    return shared;
}

const Config::SynergyCatalogEntry* SynergyProvider::GetChampionSynergyCatalogEntry(
    const ChampionSpecification& champion, const Simulation::SynergyBase& classOrOrigin, const ArmyData& playerArmyData)
{
    for (const SynergyCatalogData& synergy : GetChampionSynergies(champion, playerArmyData))
        if (IsEqual(synergy.Data.Synergy->Type, &classOrOrigin))
            return synergy.CatalogEntry;
    return nullptr;
}

}
