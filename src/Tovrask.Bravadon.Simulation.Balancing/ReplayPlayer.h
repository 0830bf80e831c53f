#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/BattleSimulation.h"

#include <functional>

namespace Tovrask::Bravadon::Simulation
{

struct ReplayOptions
{
    bool DisableSynergies = false;
    bool DisableHeroes = false;
    bool DisableManaRecovery = false;
    bool VerifyFrames = false;
};

struct BattleTimeoutException : TimeoutException
{
    BattleTimeoutException(Ref<ReplayStorage::Replay> replay, int timeout);

    Ref<ReplayStorage::Replay> Replay;
    int Timeout; // Seconds
};

// Plays a stored battle without showing it, in any thread. It is for one battle:
//
//     ReplayPlayer player(replay, specifications);
//     player.PlayBattleSimulation(120);
//     player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam == player.TeamA
class ReplayPlayer
{
public:
    // Sets the battle up. Throws before that when the replay names something unknown or makes no battle.
    // The specifications must live as long as the player.
    ReplayPlayer(Ref<ReplayStorage::Replay> replay, const AllSpecifications& allSpecifications,
        const ReplayOptions& replayOptions = {});

    const Ref<ReplayStorage::Replay> Replay;
    const Simulation::ReplayOptions ReplayOptions;

private:
    // Copies, because the replay and the options may change them.
    Ref<BattleSpecification> battleSpecification;
    Ref<GameModeSpecification> gameModeSpecification;

public:
    Simulation::BattleSimulation BattleSimulation;
    TeamComponent* const TeamA; // Starts on the bottom side.
    TeamComponent* const TeamB;

    std::function<void()> OnBeforeTick;
    std::function<void()> OnTick; // Before the frame ends: its events can still be read.
    std::function<void()> OnBattleEnd;

    // To its end, or throws a BattleTimeoutException.
    void PlayBattleSimulation(int timeoutInSeconds);

    // The steps of the same, for who drives the battle.
    void PreBattleTick();
    void StartBattleSimulation();
    void Tick(int amount);
    int TickCount() const { return tickCount; } // Without those before the battle.

private:
    BattleParams CreateBattleParams(const AllSpecifications& allSpecifications) const;
    void InitializeSimulation(const AllSpecifications& allSpecifications);

    int tickCount = 0;
};

}
