#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Data
{

RECORD(TournamentStatisticsData, Record,
    FIELD(TournamentPlacement),
    FIELD(NumberOfWins),
    FIELD(NumberOfDraws),
    FIELD(NumberOfLosses))

RECORD(MatchmakingTournamentStatisticsData, Record,
    FIELD(TournamentStatistics))

RECORD(MatchmakingData, Record,
    FIELD(MatchmakingTournamentStatistics),
    FIELD(LastIapBoughtTournamentNumber))

RECORD(MatchmakingParametersData, Record,
    FIELD(BackendId),
    FIELD(BackendEventId),
    FIELD(SendSnapshot))

std::string TournamentStatisticsData::ToString() const
{
    return Format("placement: {0}, wins: {1}, draws: {2}, losses: {3}", TournamentPlacement, NumberOfWins,
        NumberOfDraws, NumberOfLosses);
}

}
