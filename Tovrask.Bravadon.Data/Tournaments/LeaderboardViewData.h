#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardPlayerData.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;

// A row as it is shown.
struct LeaderboardPlayerViewData : LeaderboardPlayerData
{
    Data::HeroViewData HeroViewData;
    std::string NameWithFlag;
    bool IsOpponent = false;                    // Has just fought against the player, or is about to.
    std::optional<BattleResult> DetailedResult; // of the last battle, which was against this one and has statistics
};

struct LeaderboardViewData
{
    std::vector<LeaderboardPlayerViewData> TournamentPlayers; // The first one first, as the last round left them.
};
}
