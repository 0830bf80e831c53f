#include "Tovrask.Bravadon.Simulation/GameMode/GameModeSystemFactory.h"

#include "Tovrask.Bravadon.Simulation/GameMode/DefaultGameModeSystem.h"
#include "Tovrask.Bravadon.Simulation/GameMode/ZombieHordeGameModeSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/GameModeSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

const IGameModeSystem& AddRulesOfGameMode(SystemGroup& battleSystems,
    const GameModeSpecification* gameModeSpecification, SimulationSystemData& simulationData,
    SimulationSignals& signals, EntityFactory& entityFactory)
{
    if (IsKind(gameModeSpecification, GameModeKind::Default))
        return battleSystems.Add<DefaultGameModeSystem>(simulationData, signals, entityFactory);
    if (IsKind(gameModeSpecification, GameModeKind::ZombieHorde))
        return battleSystems.Add<ZombieHordeGameModeSystem>(
            static_cast<const ZombieHordeGameModeSpecification&>(*gameModeSpecification), simulationData, signals,
            entityFactory);

    throw Base::ArgumentOutOfRangeException("gameModeSpecification");
}

}

void AddGameModeSystems(SystemGroup& battleSystems, const GameModeSpecification* gameModeSpecification,
    SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory)
{
    battleSystems.Add<GameModeSystem>(simulationData, signals, entityFactory);
    simulationData.BindGameModeSystem(
        AddRulesOfGameMode(battleSystems, gameModeSpecification, simulationData, signals, entityFactory));
}

}
