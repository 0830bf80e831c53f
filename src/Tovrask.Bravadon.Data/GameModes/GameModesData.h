#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct GameModesData : Record
{
    bool HasUserSeenRankUnlock = false;
    int RotationalSlotsUnlocked = 0;
    bool SeasonEndedInRankedTournament = false; // The player is still to be told.
    List<std::string> SeenGameModes;            // Tournament types.
    int TournamentsPlayedBeforeModeChange = 0;
    RECORD_TYPE
};

}
