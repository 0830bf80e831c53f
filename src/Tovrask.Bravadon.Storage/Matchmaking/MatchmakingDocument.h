#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct TournamentStatisticsDocument : Record
{
    int TournamentPlacement = 0;
    int NumberOfWins = 0;
    int NumberOfDraws = 0;
    int NumberOfLosses = 0;
    RECORD_TYPE
};

// The results of the tournaments in one game mode. Each key is the number of the tournament.
struct MatchmakingTournamentStatisticsDocument : Record
{
    Map<int, Ref<TournamentStatisticsDocument>> TournamentStatistics;
    RECORD_TYPE
};

struct MatchmakingDocument : Record
{
    Map<std::string, Ref<MatchmakingTournamentStatisticsDocument>> MatchmakingTournamentStatistics;
    std::optional<int> LastIapBoughtTournamentNumber;

    // Used until version 1.1.50. The upgrade of older saves still reads this member.
    Map<int, Ref<TournamentStatisticsDocument>> TournamentStatistics;
    RECORD_TYPE
};

}
