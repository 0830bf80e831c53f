#include "Tovrask.Bravadon.Simulation/SynergyCounter.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

SynergyCounter::SynergyCounter(World& world, Simulation::Lull& lull)
    : champions(world.GetFilter<ChampionComponent>()), lull(lull)
{
    cachedCounts.reserve(32);
}

SynergyCounter::Counts SynergyCounter::Count(const SynergyBase& synergy, const TeamComponent* team)
{
    if (countedArmyVersion != lull.ArmyVersion())
    {
        countedArmyVersion = lull.ArmyVersion();
        cachedCounts.clear();
    }
    for (const Counts& counts : cachedCounts)
        if (counts.Synergy == &synergy && counts.Team == team)
            return counts;

    return cachedCounts.emplace_back(CountChampions(synergy, team));
}

SynergyCounter::Counts SynergyCounter::CountChampions(const SynergyBase& synergy, const TeamComponent* team) const
{
    Counts counts{.Synergy = &synergy, .Team = team};
    for (const ChampionComponent& champion : champions)
    {
        if (champion.Team != team)
            continue;

        if (champion.Specification->IsOfType(synergy))
            ++counts.With;
        else
            ++counts.Without;
    }
    return counts;
}

}
