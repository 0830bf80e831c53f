#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Takes hazards off the board when their time is over.
class TileModifierUnitSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateLifetime();
    void DestroyObsoleteTileModifiers();

    Filter<TileModifierUnitComponent> tileModifierComponents = world.GetFilter<TileModifierUnitComponent>();
    Filter<TileModifierUnitComponent, LifetimeComponent> tileLifetimeModifierComponents =
        world.GetFilter<TileModifierUnitComponent, LifetimeComponent>();
};

}
