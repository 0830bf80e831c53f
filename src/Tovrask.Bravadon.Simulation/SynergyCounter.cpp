#include "Tovrask.Bravadon.Simulation/SynergyCounter.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

SynergyCounter::SynergyCounter(World& world, Simulation::Lull& lull)
    : champions(world.GetFilter<ChampionComponent>()), lull(lull)
{
    counts.reserve(32);
}

SynergyCounter::Counts SynergyCounter::Count(const SynergyBase& synergy, const TeamComponent* team)
{
    if (knownArmies != lull.ArmyVersion())
    {
        knownArmies = lull.ArmyVersion();
        counts.clear(); // The armies have changed since these counts.
    }
    for (const Counts& known : counts)
        if (known.Synergy == &synergy && known.Team == team)
            return known;

    Counts& result = counts.emplace_back(Counts{.Synergy = &synergy, .Team = team});
    for (const ChampionComponent& champion : champions)
    {
        if (champion.Team != team)
            continue;

        if (champion.Specification->IsOfType(synergy))
            ++result.With;
        else
            ++result.Without;
    }
    return result;
}

}
