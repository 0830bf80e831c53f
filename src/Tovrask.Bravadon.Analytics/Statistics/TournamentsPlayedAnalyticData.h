#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Analytics
{

int GetTournamentsPlayed(const Data::PlayerUserData& player, const std::string& tournamentTypeId);

// How many tournaments the player has begun, without forfeited ones.
struct TournamentsPlayedAnalyticData : Record
{
    int TournamentNumberClassic = 0;
    int TournamentNumberRanked = 0;
    int TournamentNumberGuilds = 0;
    int TournamentNumberTotal = 0;
    RECORD_TYPE

    static TournamentsPlayedAnalyticData GetData(const Controllers::Context& context);
};

}
