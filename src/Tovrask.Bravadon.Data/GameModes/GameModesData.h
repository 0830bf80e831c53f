#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct GameModesData : Record
{
    bool HasUserSeenRankUnlock = false;
    int RotationalSlotsUnlocked = 0;
    bool SeasonEndedInRankedTournament = false; // stays true until a message has informed the player
    List<std::string> SeenGameModes;            // ids of tournament types
    int TournamentsPlayedBeforeModeChange = 0;
    RECORD_TYPE
};

}
