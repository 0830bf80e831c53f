#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardPlayerData.h"

namespace Tovrask::Bravadon::Data
{
// A row as it is shown.
struct LeaderboardPlayerViewData : LeaderboardPlayerData
{
    Data::HeroViewData HeroViewData;
    std::string NameWithFlag;
    bool IsOpponent = false; // Has just fought against the player, or is about to.
};

struct LeaderboardViewData
{
    std::vector<LeaderboardPlayerViewData> TournamentPlayers; // The first one first, as the last round left them.
};
}
