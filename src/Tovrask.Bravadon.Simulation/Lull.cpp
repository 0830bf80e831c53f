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
    // Some effects already start at this health, just before death.
    constexpr Fix NearlyDead = SingleFix::Epsilon;

    uint64_t hash = 0;
    for (const ChampionComponent& champion : champions)
        if (champion.Health <= NearlyDead || champion.Replaced)
            hash = (hash + champion.EntityId + champion.Health.Raw) * 0x9E3779B97F4A7C15;
    return hash;
}

bool Lull::PassTime(Fix time)
{
    untoldTime += time;
    if (untoldTime < timeUntilNextEnd)
        return false;

    AgeModifiers();
    return timeUntilNextEnd <= Fix::Zero;
}

void Lull::UpdateLifetimes()
{
    if (untoldTime != Fix::Zero)
        AgeModifiers();
    timeUntilNextEnd = Fix::Zero;
}

void Lull::AgeModifiers()
{
    const Fix time = std::exchange(untoldTime, Fix::Zero);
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
