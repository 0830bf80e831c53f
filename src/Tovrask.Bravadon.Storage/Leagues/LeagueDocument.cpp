#include "Tovrask.Bravadon.Storage/Leagues/LeagueDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(LeagueDocument, Record,
    FIELD(ActiveLeagueId, "aLId"),
    FIELD(UnlockedLeagues, "uLs"),
    FIELD(ObtainedHashRewards, "oHRs"),
    FIELD(LeagueStartPrestigePoints, "lSPP"),
    FIELD(LeagueEndPrestigePoints, "lEPP"))

}
