#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

struct TournamentBestOfXLeaderboardViewData
{
    PlayerAvatarNameViewData PlayerAvatarName;
    PlayerAvatarNameViewData OpponentAvatarName;
    std::vector<bool> PlayerWonRounds; // one entry for each battle so far; also false after a draw
    int NumberOfRounds = 0;
    int NumberOfCurrentRound = 0;    // From 1.
    bool IsManuallyAccessed = false; // true: opened from the board; false: after a battle
};

}
