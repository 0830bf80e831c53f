#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Controllers
{

// Moves and turns views smoothly to the position and direction that the last tick has set.
class TransformViewSystem : public ViewSystemBase
{
public:
    static constexpr float InterpolationSpeed = 50; // The speed is this value times the remaining distance.

    TransformViewSystem(ViewSystemData& viewSystemData, IViewProvider& viewProvider)
        : ViewSystemBase(viewSystemData, viewProvider)
    {
        skipDelayedFrames = true;
    }

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::TransformComponent> transforms =
        world.GetFilter<Simulation::TransformComponent>();
};

}
