#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

class SystemGroup;
struct GameModeSpecification;

// Adds the GameModeSystem, and after it the system with the rules of this game mode. These rules decide when the battle
// is over. Throws if the specification is null or unknown.
void AddGameModeSystems(SystemGroup& battleSystems, const GameModeSpecification* gameModeSpecification,
    SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory);

}
