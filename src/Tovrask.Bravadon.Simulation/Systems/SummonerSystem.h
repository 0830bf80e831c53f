#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Removes dead minions from the lists of their summoners.
class SummonerSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    Filter<SummonerComponent, ChampionComponent> summonerFilter =
        world.GetFilter<SummonerComponent, ChampionComponent>();
};

}
