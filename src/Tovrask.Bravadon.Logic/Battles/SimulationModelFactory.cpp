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
    model->ShouldVerifyFramesHash = parameters.VerifyFrames;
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

const Simulation::TeamComponent* PlayToEnd(SimulationModel& model, int longestBattleInSeconds)
{
    const int ticksPerSecond = model.GetBattleParams().TicksPerSeconds;
    const float frameSeconds = 1.0f / static_cast<float>(ticksPerSecond);
    model.TickSimulation(frameSeconds); // The game also ticks while the armies wait for the battle.
    model.Signals().DispatchPreBattleStartTriggeredSignal();
    model.SetSimulationState(Simulation::SimulationState::Battle);
    model.DisableBattleTimeout = true; // The timeout is for battles that players watch.
    const int64_t lastTick = model.TickCount() + int64_t{longestBattleInSeconds} * ticksPerSecond;
    while (model.GetState() != Simulation::SimulationState::EndBattle && model.TickCount() <= lastTick)
        model.TickSimulation(frameSeconds);
    const Simulation::GameModeStatus& status = model.GetGameModeState();
    return status.BattleEnded() ? status.WinningTeam : nullptr; // Before the end, WinningTeam is the team that leads.
}

int LongestBattleInSeconds(const Simulation::BattleSpecification& rules)
{
    const float fasterBy = rules.OvertimeSpeedup.AsFloatUnsafe() - 1;
    return ToInt32(rules.OvertimeInSeconds.AsFloatUnsafe() + SimulationModel::OvertimeSeconds * fasterBy);
}

}
