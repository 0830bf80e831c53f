#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Simulation
{
struct SynergyBase;

// Counts the champions of a team with and without a synergy, the dead too. Effects ask for it at every tick, but armies
// rarely change.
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

    explicit SynergyCounter(World& world);

    const Counts& Count(const SynergyBase& synergy, const TeamComponent* team);
    // Another one whenever a champion comes, goes, or gets another team or specification.
    int ArmyVersion()
    {
        if (std::exchange(knownChanges, champions.Changes()) != champions.Changes())
            Forget();
        return armyVersion;
    }
    // Must be called when a champion gets another team or specification. Who comes and goes is noticed without it.
    void Forget()
    {
        counts.clear();
        ++armyVersion;
    }

private:
    Filter<ChampionComponent> champions;
    int knownChanges = 0; // Of the filter.
    int armyVersion = 0;
    std::vector<Counts> counts;
};
}
