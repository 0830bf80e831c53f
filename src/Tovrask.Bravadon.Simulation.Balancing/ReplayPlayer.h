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

// Plays one stored battle without showing it. It can run in any thread:
//
//     ReplayPlayer player(replay, specifications);
//     player.PlayBattleSimulation(120);
//     player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam == player.TeamA
class ReplayPlayer
{
public:
    // Checks the replay and then sets up the battle. Throws if the replay is invalid or refers to something unknown.
    // The specifications must exist as long as this object.
    ReplayPlayer(Ref<ReplayStorage::Replay> replay, const AllSpecifications& allSpecifications,
        const Simulation::ReplayOptions& replayOptions = {});

    const Ref<ReplayStorage::Replay> Replay;
    const Simulation::ReplayOptions ReplayOptions;

private:
    // Copies of the shared specifications, because the replay and the options may change them.
    Ref<BattleSpecification> battleSpecification;
    Ref<GameModeSpecification> gameModeSpecification;

public:
    Simulation::BattleSimulation BattleSimulation;
    TeamComponent* const TeamA; // Starts on the bottom side.
    TeamComponent* const TeamB;

    std::function<void()> OnBeforeTick;
    std::function<void()> OnTick; // called before the frame ends, so that its events can still be read
    std::function<void()> OnBattleEnd;

    // Plays the battle to its end. Throws a BattleTimeoutException if the battle time exceeds the timeout.
    void PlayBattleSimulation(int timeoutInSeconds);

    // The single steps of PlayBattleSimulation, for callers that control the battle themselves.
    void PreBattleTick();
    void StartBattleSimulation();
    void Tick(int amount);
    int TickCount() const { return tickCount; } // without the ticks before the battle

private:
    BattleParams CreateBattleParams(const AllSpecifications& allSpecifications) const;
    void InitializeSimulation(const AllSpecifications& allSpecifications);

    int tickCount = 0;
};

}
