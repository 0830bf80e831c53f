#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct GameModesDocument : Record
{
    bool HasUserSeenRankUnlock = false;
    int RotationalSlotsUnlocked = 0;
    bool SeasonEndedInRankedTournament = false;
    List<std::string> SeenGameModes;
    int TournamentsPlayedBeforeModeChange = 0;
    RECORD_TYPE
};

}
