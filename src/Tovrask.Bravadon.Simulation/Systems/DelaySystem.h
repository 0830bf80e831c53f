#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Applies delayed hits and starts delayed modifiers.
class DelaySystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateDelays();
    void UpdateDelayedDamage();
    void UpdateDelayedModifiers();

    Filter<DelayComponent> delayFilter = world.GetFilter<DelayComponent>();
    Filter<DelayedDamageComponent, DelayComponent> delayDamageFilter =
        world.GetFilter<DelayedDamageComponent, DelayComponent>();
    Filter<DelayedModifierComponent, DelayComponent> delayedModifierFilter =
        world.GetFilter<DelayedModifierComponent, DelayComponent>();
};

}
