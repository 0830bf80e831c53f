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

// Finds synergies with the same rules as battles, for the champions and synergies of the catalogs.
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

    // Returns the synergy that belongs to `classOrOrigin`, which is the champion's class or origin. Returns null if
    // there is none.
    const Config::SynergyCatalogEntry* GetChampionSynergyCatalogEntry(const Simulation::ChampionSpecification& champion,
        const Simulation::SynergyBase& classOrOrigin, const Data::ArmyData& playerArmyData);

private:
    const Config::ChampionsCatalog& champions;
    const Config::SynergiesCatalog& synergies;
    Simulation::SynergyProvider internalSynergyProvider;
};

}
