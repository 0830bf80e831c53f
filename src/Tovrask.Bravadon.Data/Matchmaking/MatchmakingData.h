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

// The keys are the numbers of the tournaments in their game mode, in ascending order.
struct MatchmakingTournamentStatisticsData : Record
{
    Map<int, Ref<TournamentStatisticsData>> TournamentStatistics;
    RECORD_TYPE
};

// The player's past results and last purchase, for the search for opponents.
struct MatchmakingData : Record
{
    Map<std::string, Ref<MatchmakingTournamentStatisticsData>> MatchmakingTournamentStatistics; // By tournament type.
    std::optional<int> LastIapBoughtTournamentNumber;
    RECORD_TYPE
};

// Settings with which a tournament can change the matchmaking of its type.
struct MatchmakingParametersData : Record
{
    std::string BackendId;
    std::string BackendEventId;
    std::optional<bool> SendSnapshot;
    RECORD_TYPE
};

}
