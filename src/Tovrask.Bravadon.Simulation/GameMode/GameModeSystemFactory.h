#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

class SystemGroup;
struct GameModeSpecification;

// Adds the GameModeSystem and, behind it, the system with the rules of this game mode, which the battle then asks
// whether it is over. Throws for a missing or unknown specification.
void AddGameModeSystems(SystemGroup& battleSystems, const GameModeSpecification* gameModeSpecification,
    SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory);

}
