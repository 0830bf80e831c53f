#include "Tovrask.Bravadon.Simulation/Systems/TileModifierUnitSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void TileModifierUnitSystem::Run()
{
    UpdateLifetime();
    DestroyObsoleteTileModifiers();
}

void TileModifierUnitSystem::UpdateLifetime()
{
    for (auto [unit, lifetime] : tileLifetimeModifierComponents)
        if (lifetime.RemainingLifetime < Fix::Zero)
            unit.MarkedToDestroy = true;
}

void TileModifierUnitSystem::DestroyObsoleteTileModifiers()
{
    for (TileModifierUnitComponent& unit : tileModifierComponents)
    {
        if (!unit.MarkedToDestroy)
            continue;

        unit.CollisionComponent->ResetCollisionStayModifiers(simulationData, entityFactory);
        unit.Entity.Destroy();
    }
}

}
