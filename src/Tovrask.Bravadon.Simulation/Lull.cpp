#include "Tovrask.Bravadon.Simulation/Lull.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"

namespace Tovrask::Bravadon::Simulation
{

Lull::Lull(World& world)
    : champions(world.GetFilter<ChampionComponent>()),
      heroes(world.GetFilter<HeroComponent>()),
      modifiers(world.GetFilter<ModifierComponent>())
{
}

uint64_t Lull::HashOfTheFallen() const
{
    // When the effect Undying or Resurrect prevents the death of a champion, the champion keeps this health.
    constexpr Fix NearlyDead = SingleFix::Epsilon;

    uint64_t hash = 0;
    for (const ChampionComponent& champion : champions)
        if (champion.Health <= NearlyDead || champion.Replaced)
            // For speed, both numbers are added in one step. Another state with the same sums is very unlikely.
            hash = AddToHash(hash, champion.EntityId + champion.Health.Raw);
    return hash;
}

bool Lull::PassTime(Fix time)
{
    pendingTime += time;
    if (pendingTime < timeUntilNextEnd)
        return false; // No lifetime has run out yet.

    AgeModifiers();
    return timeUntilNextEnd <= Fix::Zero; // true if a lifetime has run out
}

void Lull::UpdateLifetimes()
{
    if (pendingTime != Fix::Zero)
        AgeModifiers();
    timeUntilNextEnd = Fix::Zero; // The caller may change lifetimes, so the next PassTime must look at all of them.
}

void Lull::AgeModifiers()
{
    const Fix time = std::exchange(pendingTime, Fix::Zero);
    timeUntilNextEnd = Fix::MaxValue;
    for (ModifierComponent& modifier : modifiers)
    {
        if (!modifier.Initialized || modifier.HasTimeStopped)
            continue;

        modifier.RemainingLifetime -= time;
        timeUntilNextEnd = std::min(timeUntilNextEnd, modifier.RemainingLifetime);
    }
}

}
