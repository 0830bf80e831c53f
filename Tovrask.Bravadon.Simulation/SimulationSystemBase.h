#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Simulation
{

// The base of every battle system. It takes its filters when it is made, and its signals from Init to Destroy:
//
//     Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
//
//     void GameModeSystem::Init() { signals.OnChampionDied.Add(this, &GameModeSystem::OnChampionDied); }
//     void GameModeSystem::Destroy() { signals.OnChampionDied.Remove(this, &GameModeSystem::OnChampionDied); }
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
