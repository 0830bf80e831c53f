#pragma once

#include "Tovrask.Bravadon.Simulation/Lull.h"

namespace Tovrask::Bravadon::Simulation
{

struct SynergyBase;

// Counts the champions of a team with and without a synergy, including dead ones. The counts are cached until the
// armies change.
class SynergyCounter
{
public:
    struct Counts
    {
        const SynergyBase* Synergy;
        const TeamComponent* Team;
        int With = 0;
        int Without = 0;
    };

    SynergyCounter(World& world, Simulation::Lull& lull);

    Counts Count(const SynergyBase& synergy, const TeamComponent* team);

private:
    Counts CountChampions(const SynergyBase& synergy, const TeamComponent* team) const;

    Filter<ChampionComponent> champions;
    Simulation::Lull& lull;
    int countedArmyVersion = 0;
    std::vector<Counts> cachedCounts;
};

}
