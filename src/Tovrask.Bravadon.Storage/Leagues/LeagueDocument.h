#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct LeagueDocument : Record
{
    std::string ActiveLeagueId;
    List<std::string> UnlockedLeagues;
    List<std::string> ObtainedHashRewards;
    int LeagueStartPrestigePoints = 0;
    int LeagueEndPrestigePoints = 0;
    RECORD_TYPE
};

}
