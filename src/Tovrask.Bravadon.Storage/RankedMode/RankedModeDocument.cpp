/*
 * Gives the ranked mode records their short JSON keys, from a single rank up to the document that
 * nests the season history, leaderboard and queued rank changes. Keys need to differ just within
 * one record. Some are close: in RankedModeDocument, "cRSi" is the current season id, "cRSs" the
 * season history and "cRLs" the leaderboard. The included headers supply the full enum and
 * statistics types that the record header merely declares.
 */
#include "Tovrask.Bravadon.Storage/RankedMode/RankedModeDocument.h"

#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Storage/Statistics/StatisticsDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(RankDocument, Record,
    FIELD(RankId, "rId"),
    FIELD(Trophies, "ts"))

RECORD(RankChangeDocument, Record,
    FIELD(FromRank, "fR"),
    FIELD(ToRank, "tR"),
    FIELD(ChangeType, "cT"))

RECORD(ClassicRankedSeasonHistoryDocument, Record,
    FIELD(SeasonId, "sId"),
    FIELD(GeneralRankedStatistics, "gRSs"),
    FIELD(HighestLocalMythicLeaderboardsPosition, "hMLP"),
    FIELD(HighestRank, "hR"),
    FIELD(LastRank, "lR"),
    FIELD(LastGlobalMythicLeaderboardsPosition, "lGMLP"))

RECORD(ClassicRankedLeaderboardPositionDocument, Record,
    FIELD(HighestPosition, "hP"),
    FIELD(LastPosition, "lP"))

RECORD(ClassicRankedLeaderboardDocument, Record,
    FIELD(CurrentSeasonId, "cSId"),
    FIELD(SeasonStart, "sS"),
    FIELD(SeasonEnd, "sE"),
    FIELD(Local, "l"),
    FIELD(Global, "g"),
    FIELD(WasLeaderboardDisplayed, "wLD"))

RECORD(RankedModeDocument, Record,
    FIELD(ClassicRank, "cR"),
    FIELD(CurrentRankedSeasonId, "cRSi"),
    FIELD(WinRate, "wR"),
    FIELD(CountryCode, "cC"),
    FIELD(ClassicRankedSeasonsHistory, "cRSs"),
    FIELD(ClassicRankedLeaderboard, "cRLs"),
    FIELD(RankChangeQueue, "rCQ"))

}
