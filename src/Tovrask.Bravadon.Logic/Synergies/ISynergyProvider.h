#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Synergies/SynergyCatalogData.h"

namespace Tovrask::Bravadon::Logic
{

// Returns the synergies of armies for the screens.
class ISynergyProvider
{
public:
    virtual ~ISynergyProvider() = default;

    // Returns the first synergy that both champions have. If there is none, the `Synergy` in the result is null.
    virtual Simulation::SynergyData GetSynergy(
        const Simulation::ChampionSpecification& champion1, const Simulation::ChampionSpecification& champion2) = 0;

    // The potential champion is counted like the others, but only once if it is already among them.
    virtual Simulation::SynergiesData GetSynergies(const List<Ref<Data::PlacedChampionData>>& champions,
        const Simulation::ChampionSpecification* withPotentialChampion = nullptr) = 0;

    virtual const Config::SynergyCatalogEntry& GetSynergyEntry(std::string_view synergyId) const = 0;

    // Returns the synergies that the champion would have in this army.
    virtual std::vector<Data::SynergyCatalogData> GetChampionSynergies(
        const Simulation::ChampionSpecification& champion, const Data::ArmyData& playerArmyData) = 0;
};

}
