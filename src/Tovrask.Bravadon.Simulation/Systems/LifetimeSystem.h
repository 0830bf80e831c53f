#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Counts lifetimes down. Removes champions that are marked for deletion, and the logical modifiers of dead champions.
class LifetimeSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateLifetimeComponents();
    void UpdateDestroyEntityComponents();
    void DestroyChampionObsoleteTriggers();

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<LogicalModifierComponent> logicalModifierFilter = world.GetFilter<LogicalModifierComponent>();
    Filter<LifetimeComponent> lifetimeComponents = world.GetFilter<LifetimeComponent>();
    Filter<ChampionComponent, DestroyEntityComponent> championsToDestroy =
        world.GetFilter<ChampionComponent, DestroyEntityComponent>();
};

}
