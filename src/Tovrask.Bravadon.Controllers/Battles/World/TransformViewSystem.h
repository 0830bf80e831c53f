#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Controllers
{

// Moves and turns whatever can move smoothly to where the last tick has placed it.
class TransformViewSystem : public ViewSystemBase
{
public:
    static constexpr float InterpolationSpeed = 50; // parts of the way in a second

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
