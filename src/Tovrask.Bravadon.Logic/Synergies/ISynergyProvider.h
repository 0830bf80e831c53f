#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Synergies/SynergyCatalogData.h"

namespace Tovrask::Bravadon::Logic
{

// Tells which synergies an army has, as the screens show them.
class ISynergyProvider
{
public:
    virtual ~ISynergyProvider() = default;

    // The first one that both have. Its data is null when there is none.
    virtual Simulation::SynergyData GetSynergy(
        const Simulation::ChampionSpecification& champion1, const Simulation::ChampionSpecification& champion2) = 0;

    // Also with one more champion, who counts once even if it is among them.
    virtual Simulation::SynergiesData GetSynergies(const List<Ref<Data::PlacedChampionData>>& champions,
        const Simulation::ChampionSpecification* withPotentialChampion = nullptr) = 0;

    virtual const Config::SynergyCatalogEntry& GetSynergyEntry(std::string_view synergyId) const = 0;

    // Those of the army, with this champion in it, that the champion shares.
    virtual std::vector<Data::SynergyCatalogData> GetChampionSynergies(
        const Simulation::ChampionSpecification& champion, const Data::ArmyData& playerArmyData) = 0;
};

}
