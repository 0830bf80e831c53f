#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"

namespace Tovrask::Bravadon::Simulation
{

// The base of every battle system. A system gets its filters when it is created. Its handlers are called until Destroy:
//
//     Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
//
//     void TriggerSystem::Init() { Listen(signals.OnChampionDied, &TriggerSystem::OnChampionDiedHandler); }
class SimulationSystemBase : public System
{
public:
    SimulationSystemBase(SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory)
        : simulationData(simulationData), signals(signals), entityFactory(entityFactory), world(simulationData.EcsWorld)
    {
    }

    void Destroy() override
    {
        for (const std::function<void()>& stop : std::exchange(stopListening, {}))
            stop();
    }

protected:
    template<class Owner, class... Arguments>
    void Listen(Signal<Arguments...>& signal, void (Owner::*handler)(Arguments...))
    {
        auto* const owner = static_cast<Owner*>(this);
        signal.Add(owner, handler);
        stopListening.push_back([owner, handler, &signal] { signal.Remove(owner, handler); });
    }

    SimulationSystemData& simulationData;
    SimulationSignals& signals;
    EntityFactory& entityFactory;
    World& world;

private:
    std::vector<std::function<void()>> stopListening;
};

}
