#include "Tovrask.Bravadon.Storage/Matchmaking/MatchmakingDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(TournamentStatisticsDocument, Record,
    FIELD(TournamentPlacement, "tP"),
    FIELD(NumberOfWins, "nOW"),
    FIELD(NumberOfDraws, "nOD"),
    FIELD(NumberOfLosses, "nOL"))

RECORD(MatchmakingTournamentStatisticsDocument, Record,
    FIELD(TournamentStatistics, "tSs"))

RECORD(MatchmakingDocument, Record,
    FIELD(MatchmakingTournamentStatistics, "mTSs"),
    FIELD(LastIapBoughtTournamentNumber, "lIBTN"),
    FIELD(TournamentStatistics, "tSs"))

}
