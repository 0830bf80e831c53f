#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// The battle is over when a team has no units left.
class DefaultGameModeSystem final : public SimulationSystemBase, public IGameModeSystem
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    bool IsBattleOver() const override;
};

}
