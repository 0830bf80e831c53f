#pragma once

#include "Tovrask.Bravadon.Simulation/Services.h"

namespace Tovrask::Bravadon::Simulation
{

// The current state of a battle. While the battle runs, WinningTeam is the team with more health left.
struct GameModeStatus
{
    const IGameModeSystem& gameModeSystem;
    Fix BattleDuration; // Seconds.
    TeamComponent* WinningTeam = nullptr;
    TeamComponent* LosingTeam = nullptr;

    bool BattleEnded() const { return gameModeSystem.IsBattleOver(); }
};

}
