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

// Each key is a tournament's number in its game mode. Later tournaments have higher numbers.
struct MatchmakingTournamentStatisticsData : Record
{
    Map<int, Ref<TournamentStatisticsData>> TournamentStatistics;
    RECORD_TYPE
};

// The player's past results and last purchase. The search for opponents uses them.
struct MatchmakingData : Record
{
    Map<std::string, Ref<MatchmakingTournamentStatisticsData>> MatchmakingTournamentStatistics; // By tournament type.
    std::optional<int> LastIapBoughtTournamentNumber;
    RECORD_TYPE
};

// The matchmaking settings of one tournament. If set, they replace the settings of the tournament type.
struct MatchmakingParametersData : Record
{
    std::string BackendId;
    std::string BackendEventId;
    std::optional<bool> SendSnapshot;
    RECORD_TYPE
};

}
