#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Before the battle, holds every champion in the middle of its tile.
class FixedPositionSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    Filter<TransformComponent, ChampionComponent> championTransformFilter =
        world.GetFilter<TransformComponent, ChampionComponent>();
};

}
