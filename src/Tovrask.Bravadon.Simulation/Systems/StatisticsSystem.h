#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Adds up damage and healing for each champion and hero.
class StatisticsSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    Filter<ChampionDamageEventComponent> damageFilter = world.GetFilter<ChampionDamageEventComponent>();
    Filter<HealthGainEventComponent> healthGainFilter = world.GetFilter<HealthGainEventComponent>();
};

}
