#pragma once

#include "Tovrask.Bravadon.Simulation/Services.h"

namespace Tovrask::Bravadon::Simulation
{

class DeathHandler final : public IDeathHandler
{
public:
    DeathHandler(SimulationSignals& signals, EntityFactory& entityFactory, BoardComponent& board)
        : signals(signals), entityFactory(entityFactory), board(board)
    {
    }

    void UpdateChampionDeath(ChampionComponent& targetChampion) override;

private:
    static void UpdateDeathStatusEffects(ChampionComponent& targetChampion);

    SimulationSignals& signals;
    EntityFactory& entityFactory;
    BoardComponent& board;
};

}
