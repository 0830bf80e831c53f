#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

struct TournamentBestOfXLeaderboardViewData
{
    PlayerAvatarNameViewData PlayerAvatarName;
    PlayerAvatarNameViewData OpponentAvatarName;
    std::vector<bool> PlayerWonRounds; // One for each battle so far. False after a draw, too.
    int NumberOfRounds = 0;
    int NumberOfCurrentRound = 0;    // From 1.
    bool IsManuallyAccessed = false; // From the board; else after a battle.
};

}
