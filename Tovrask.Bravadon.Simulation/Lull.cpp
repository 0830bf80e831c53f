#include "Tovrask.Bravadon.Simulation/Lull.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Simulation
{
Lull::Lull(World& world) : champions(world.GetFilter<ChampionComponent>()) {}

uint64_t Lull::HashOfTheFallen() const
{
    // Some effects begin a hair's breadth before death.
    constexpr Fix NearlyDead = SingleFix::Epsilon;

    uint64_t hash = 0;
    for (const ChampionComponent& champion : champions)
        if (champion.Health <= NearlyDead || champion.Replaced)
            hash = (hash + champion.EntityId + champion.Health.Raw) * 0x9E3779B97F4A7C15;
    return hash;
}
}
