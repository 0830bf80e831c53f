#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows one part of a battle. It runs after every tick, because events exist for one tick only. If a view fails, it is
// left out and the battle continues.
class ViewSystemBase : public Simulation::System
{
public:
    ViewSystemBase(ViewSystemData& viewSystemData, IViewProvider& viewProvider)
        : viewSystemData(viewSystemData), viewProvider(viewProvider), world(viewSystemData.EcsWorld)
    {
    }

    void Run() final
    {
        if (!skipDelayedFrames || viewSystemData.IsLastTickOfFrame())
            Logic::GuardOnce([this] { OnRun(); });
    }

protected:
    virtual void OnRun() = 0;

    // If true, the system only runs for the last tick of each frame. This is enough for systems that only place views.
    bool skipDelayedFrames = false;

    ViewSystemData& viewSystemData;
    IViewProvider& viewProvider;
    Simulation::World& world;
};

}
