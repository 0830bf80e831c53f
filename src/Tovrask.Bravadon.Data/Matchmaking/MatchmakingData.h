#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct TournamentStatisticsData : Record
{
    int TournamentPlacement = 0;
    int NumberOfWins = 0;
    int NumberOfDraws = 0;
    int NumberOfLosses = 0;
    RECORD_TYPE

    std::string ToString() const;
};

// By the number of tournaments played in the game mode, in ascending order.
struct MatchmakingTournamentStatisticsData : Record
{
    Map<int, Ref<TournamentStatisticsData>> TournamentStatistics;
    RECORD_TYPE
};

// What the search for opponents needs of the player's past.
struct MatchmakingData : Record
{
    Map<std::string, Ref<MatchmakingTournamentStatisticsData>> MatchmakingTournamentStatistics; // By tournament type.
    std::optional<int> LastIapBoughtTournamentNumber;
    RECORD_TYPE
};

// What a tournament changes in the matchmaking of its type.
struct MatchmakingParametersData : Record
{
    std::string BackendId;
    std::string BackendEventId;
    std::optional<bool> SendSnapshot;
    RECORD_TYPE
};

}
