#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Turns roaming hazards towards the middle of the enemies, and keeps them in the enemies' half of the board.
class TileModifierMovementSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void UpdateUnitDirection(TileModifierMovementComponent& movement, TransformComponent& transform);
    void ReflectIfUnitMovesOutOfEnemySide(const TileModifierMovementComponent& tileModifierMovement,
        TransformComponent& transform, const MovementComponent& movement);

    Filter<TransformComponent, MovementComponent, TileModifierMovementComponent> randomMovementFilter =
        world.GetFilter<TransformComponent, MovementComponent, TileModifierMovementComponent>();
};

}
