#pragma once

#include "Tovrask.Bravadon.Simulation/Services.h"

namespace Tovrask::Bravadon::Simulation
{

// How the battle stands. Until its end, winner and loser name who leads and who trails.
struct GameModeStatus
{
    const IGameModeSystem& gameModeSystem;
    Fix BattleDuration; // Seconds.
    TeamComponent* WinningTeam = nullptr;
    TeamComponent* LosingTeam = nullptr;

    bool BattleEnded() const { return gameModeSystem.IsBattleOver(); }
};

}
