/*
 * Finds the landing tile of a champion's first jump by playing the whole battle in advance.
 * GetJumpDestination copies the armies and moves the work to a worker thread, where
 * FindJumpDestination ticks a simulation until JumpWatcher has seen the jump or the battle ends.
 */
#include "Tovrask.Bravadon.Logic/Battles/JumpModifierSolver.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

namespace Tovrask::Bravadon::Logic
{

using Data::ChampionPositionData;

namespace
{

struct JumpWatcher
{
    const int FromX;
    const int FromY;
    Ref<ChampionPositionData> Destination;

    void OnJump(Simulation::ChampionJumpEventComponent& jump)
    {
        if (Destination) // Only the first jump from the tile counts.
            return;

        const Simulation::BoardTile* from = jump.Instigator->Tile;
        const bool isFromTile = from && from->X == FromX && from->Y == FromY;
        if (isFromTile && jump.TargetTile)
            Destination = New<ChampionPositionData>(jump.TargetTile->X, jump.TargetTile->Y);
    }
};

Ref<ChampionPositionData> FindJumpDestination(
    const SimulationModelCreationParameters& parameters, int fromX, int fromY, const CancellationToken& cancellation)
{
    cancellation.ThrowIfCanceled();
    const std::unique_ptr<SimulationModel> model = CreateSimulationModel(parameters);
    JumpWatcher watcher{fromX, fromY, nullptr};
    // The watcher is connected before the first signal is sent, so that it misses no jump.
    model->Signals().OnJump.Add(&watcher, &JumpWatcher::OnJump);
    model->Signals().DispatchPreBattleStartTriggeredSignal();
    model->SetSimulationState(Simulation::SimulationState::Battle);

    // The cast prevents an integer division, which would give 0 for more than one tick per second.
    // With 20 ticks, a step lasts 0.05 seconds.
    const float tick = 1 / static_cast<float>(parameters.TicksPerSeconds);
    while (!watcher.Destination && model->GetState() != Simulation::SimulationState::EndBattle)
    {
        model->TickSimulation(tick);
        // Checked after each tick, so that a canceled prediction does not play on to the end.
        cancellation.ThrowIfCanceled();
    }
    return watcher.Destination;
}

}

Task<Ref<ChampionPositionData>> GetJumpDestination(
    SimulationModelCreationParameters parameters, int fromX, int fromY, CancellationToken cancellation)
{
    parameters.TeamA = Clone(parameters.TeamA); // The player may change the armies while the worker still reads them.
    parameters.TeamB = Clone(parameters.TeamB);
    // The worker gets its own parameters, but Catalogs is still a pointer, so the catalogs have to
    // outlive the task.
    co_return co_await RunOnWorker([=, parameters = std::move(parameters)]
        { return FindJumpDestination(parameters, fromX, fromY, cancellation); });
}

}
