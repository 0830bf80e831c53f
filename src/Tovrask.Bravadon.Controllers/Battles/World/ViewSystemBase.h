#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows one part of a battle. It runs after every tick, because events live for one tick only. A picture that fails is
// left out, and the battle goes on.
class ViewSystemBase : public Simulation::System
{
public:
    ViewSystemBase(ViewSystemData& viewSystemData, IViewProvider& viewProvider)
        : viewSystemData(viewSystemData), viewProvider(viewProvider), world(viewSystemData.EcsWorld)
    {
    }

    void Run() final
    {
        if (!skipDelayedFrames || viewSystemData.DeltaTime > 0)
            Logic::GuardOnce([this] { OnRun(); });
    }

protected:
    virtual void OnRun() = 0;

    // Of several ticks in one frame only the last counts: enough for what is just placed anew.
    bool skipDelayedFrames = false;

    ViewSystemData& viewSystemData;
    IViewProvider& viewProvider;
    Simulation::World& world;
};

}
