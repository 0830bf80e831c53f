#include "Tovrask.Bravadon.Simulation/Systems/LifetimeSystem.h"

#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

void LifetimeSystem::Run()
{
    UpdateLifetimeComponents();
    UpdateDestroyEntityComponents();
    DestroyChampionObsoleteTriggers();
}

void LifetimeSystem::UpdateLifetimeComponents()
{
    // Other systems react when a lifetime has run out.
    for (LifetimeComponent& lifetime : lifetimeComponents)
        lifetime.RemainingLifetime -= simulationData.FixedDeltaTime;
}

void LifetimeSystem::UpdateDestroyEntityComponents()
{
    for (auto [champion, destroyEntity] : championsToDestroy)
    {
        destroyEntity.Delay -= simulationData.FixedDeltaTime;
        if (destroyEntity.Delay <= Fix::Zero)
            DestroyEntity(world, champion.Entity);
    }
}

void LifetimeSystem::DestroyChampionObsoleteTriggers()
{
    // To save time, the rules are searched only after the death of a champion that may own rules.
    bool haveOwnersDied = false;
    for (ChampionComponent& champion : championsFilter)
        if (champion.IsDead() && champion.MayOwnRules)
        {
            champion.MayOwnRules = false;
            haveOwnersDied = true;
        }
    if (!haveOwnersDied)
        return;

    for (const LogicalModifierComponent& logicalModifier : logicalModifierFilter)
    {
        const auto* champion = TryAs<ChampionComponent>(logicalModifier.Instigator);
        if (champion && champion->IsDead())
            logicalModifier.Entity.Destroy();
    }
}

}
