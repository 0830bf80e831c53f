#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{
// The order is that of the battle that is seen: it decides how the battle goes.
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

    const Data::ArmyData& armyA = Need(parameters.TeamA);
    const Data::ArmyData& armyB = Need(parameters.TeamB);
    model->SpawnTeamAArmy(armyA, teamA);
    const auto artifactsB = model->ModifyArtifactsPreBattle(armyB.Artifacts, parameters.UnlockedArtifacts);
    const auto artifactsA = model->ModifyArtifactsPreBattle(armyA.Artifacts, parameters.UnlockedArtifacts);
    model->SpawnTeamBArmy(armyB, teamB);
    for (const Ref<Data::ArtifactData>& artifact : artifactsB)
        model->CreateArtifact(teamB, *artifact);
    for (const Ref<Data::ArtifactData>& artifact : artifactsA)
        model->CreateArtifact(teamA, *artifact);
    for (const Ref<Data::BattleModifierData>& battleModifier : armyB.BattleModifiers)
        model->CreateBattleModifier(teamB, *battleModifier);
    for (const Ref<Data::BattleModifierData>& battleModifier : armyA.BattleModifiers)
        model->CreateBattleModifier(teamA, *battleModifier);
    return model;
}
}
