#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Simulation
{
// The base of every battle system. Filters are members that are taken when the system is made:
//
//     Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
class SimulationSystemBase : public System
{
public:
    SimulationSystemBase(SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory)
        : simulationData(simulationData), signals(signals), entityFactory(entityFactory), world(simulationData.EcsWorld)
    {
    }

protected:
    SimulationSystemData& simulationData;
    SimulationSignals& signals;
    EntityFactory& entityFactory;
    World& world;
};
}
