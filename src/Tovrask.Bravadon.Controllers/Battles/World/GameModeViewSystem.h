#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the health of both teams in the header, and counts down the last seconds. Only runs during a battle.
class GameModeViewSystem : public ViewSystemBase
{
public:
    GameModeViewSystem(ViewSystemData& viewSystemData, IViewProvider& viewProvider)
        : ViewSystemBase(viewSystemData, viewProvider)
    {
        skipDelayedFrames = true;
    }

protected:
    void OnRun() override;

private:
    void UpdateOvertimeView(float remainingSeconds);

    const Simulation::Filter<Simulation::TeamComponent> teams = world.GetFilter<Simulation::TeamComponent>();
};

}
