#include "Tovrask.Bravadon.Simulation/Systems/FixedPositionSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void FixedPositionSystem::Run()
{
    for (auto [transform, champion] : championTransformFilter)
    {
        transform.IsEnabled = false; // MovementSystem enables the transform when the battle starts.
        transform.Position = champion.Tile->WorldPosition;
    }
}

}
