#include "Tovrask.Bravadon.Simulation/Systems/FixedPositionSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void FixedPositionSystem::Run()
{
    for (auto [transform, champion] : championTransformFilter)
    {
        transform.IsEnabled = false;
        transform.Position = champion.Tile->WorldPosition;
    }
}

}
