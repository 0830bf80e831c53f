#pragma once

#include "Tovrask.Bravadon.Simulation/GameModeStatus.h"
#include "Tovrask.Bravadon.Simulation/ReceiverSolver.h"
#include "Tovrask.Bravadon.Simulation/Services.h"
#include "Tovrask.Bravadon.Simulation/SynergyCounter.h"

#include <optional>

namespace Tovrask::Bravadon::Simulation
{

struct BattleSpecification;
class SynergyProvider;

// The data and services that all systems and modifiers of one battle share.
class SimulationSystemData
{
public:
    SimulationSystemData(Fix fixedDeltaTime, SimulationSignals& signals,
        const Simulation::BattleSpecification& battleSpecification, Simulation::SynergyProvider& synergyProvider,
        bool isDebug);

    World EcsWorld;
    FixedPoint::RandomProvider Random; // Seeded by the host before the battle.
    SimulationSignals& Signals;
    const Simulation::BattleSpecification& BattleSpecification;
    const Fix FixedDeltaTime; // length of a tick in seconds
    Simulation::SynergyProvider& SynergyProvider;
    Simulation::ReceiverSolver ReceiverSolver;
    Simulation::Lull Lull;
    Simulation::SynergyCounter SynergyCounter;
    const bool IsDebug;

    // Available after the simulation has started.
    BoardComponent* Board = nullptr;
    IDamageSystem* DamageSystem = nullptr;
    std::unique_ptr<IManaHandler> ManaHandler;
    std::unique_ptr<IHealthHandler> HealthHandler;
    std::unique_ptr<IDeathHandler> DeathHandler;

    // Available after the battle systems have been created.
    std::optional<Simulation::GameModeStatus> GameModeStatus;
    void BindGameModeSystem(const IGameModeSystem& gameModeSystem) { GameModeStatus.emplace(gameModeSystem); }

    Simulation::SimulationState SimulationState() const { return simulationState; }
    // Raises OnSimulationStateChanged if the state really changes.
    void SetSimulationState(Simulation::SimulationState newSimulationState);

    // Returns a hash of the whole world. Called at the end of a frame.
    int32_t GetVerificationHash();

private:
    Simulation::SimulationState simulationState = Simulation::SimulationState::PreBattle;
};

}
