#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{

std::unique_ptr<SimulationModel> CreateSimulationModel(const SimulationModelCreationParameters& parameters)
{
    auto model = std::make_unique<SimulationModel>(Need(parameters.Catalogs), Need(parameters.BattleSpecification),
        Need(parameters.GameModeSpecification), TimeScaleProvider::Constant());
    model->CreateSimulation(parameters.TicksPerSeconds, parameters.ArenaId);
    Simulation::TeamComponent& teamA = model->CreateTeam(SimulationModel::TeamAId, Simulation::TileSide::Bottom);
    Simulation::TeamComponent& teamB = model->CreateTeam(SimulationModel::TeamBId, Simulation::TileSide::Top);
    model->PlayerTeam = &teamA;
    model->EnemyTeam = &teamB;
    model->StartSimulation();
    model->SetRandomSeed(parameters.Seed);

    model->SpawnArmies(Need(parameters.TeamA), teamA, Need(parameters.TeamB), teamB, parameters.UnlockedArtifacts);
    return model;
}

}
