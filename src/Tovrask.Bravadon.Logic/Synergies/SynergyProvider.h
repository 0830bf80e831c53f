#pragma once

#include "Tovrask.Bravadon.Logic/Synergies/ISynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionsCatalog;
struct SynergiesCatalog;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergyBase;
}

namespace Tovrask::Bravadon::Logic
{

// What battles know about synergies, for the champions and synergies of the catalogs.
class SynergyProvider : public ISynergyProvider
{
public:
    SynergyProvider(const Config::ChampionsCatalog& champions, const Config::SynergiesCatalog& synergies);

    Simulation::SynergyData GetSynergy(const Simulation::ChampionSpecification& champion1,
        const Simulation::ChampionSpecification& champion2) override;
    Simulation::SynergiesData GetSynergies(const List<Ref<Data::PlacedChampionData>>& champions,
        const Simulation::ChampionSpecification* withPotentialChampion = nullptr) override;
    const Config::SynergyCatalogEntry& GetSynergyEntry(std::string_view synergyId) const override;
    std::vector<Data::SynergyCatalogData> GetChampionSynergies(
        const Simulation::ChampionSpecification& champion, const Data::ArmyData& playerArmyData) override;

    // Of the champion's class, or of its origin. Null when no synergy belongs to that.
    const Config::SynergyCatalogEntry* GetChampionSynergyCatalogEntry(const Simulation::ChampionSpecification& champion,
        const Simulation::SynergyBase& classOrOrigin, const Data::ArmyData& playerArmyData);

private:
    const Config::ChampionsCatalog& champions;
    const Config::SynergiesCatalog& synergies;
    Simulation::SynergyProvider internalSynergyProvider;
};

}
