#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(RankChangeType,
    VALUE(Tournament, "tournament"),
    VALUE(Decay, "decay"),
    VALUE(Inheritance, "inheritance"))

RECORD(RankData, Record,
    FIELD(RankId),
    FIELD(Trophies))

RECORD(RankChangeData, Record,
    FIELD(FromRank),
    FIELD(ToRank),
    FIELD(ChangeType))

RECORD(ClassicRankedLeaderboardPositionData, Record,
    FIELD(HighestPosition),
    FIELD(LastPosition))

RECORD(ClassicRankedLeaderboardData, Record,
    FIELD(CurrentSeasonId),
    FIELD(SeasonStart),
    FIELD(SeasonEnd),
    FIELD(Local),
    FIELD(Global),
    FIELD(WasLeaderboardDisplayed))

RECORD(ClassicRankedSeasonHistoryData, Record,
    FIELD(SeasonId),
    FIELD(GeneralRankedStatistics),
    FIELD(HighestLocalMythicLeaderboardsPosition),
    FIELD(HighestRank),
    FIELD(LastRank),
    FIELD(LastGlobalMythicLeaderboardsPosition))

RECORD(RankedModeData, Record,
    FIELD(ClassicRank),
    FIELD(CurrentRankedSeasonId),
    FIELD(WinRate),
    FIELD(CountryCode),
    FIELD(ClassicRankedSeasonsHistory),
    FIELD(ClassicRankedLeaderboard),
    FIELD(RankChangeQueue))

std::string RankData::ToString() const { return Format("RankId: {0}, Trophies: {1}", RankId, Trophies); }

ClassicRankedSeasonHistoryData::ClassicRankedSeasonHistoryData() : GeneralRankedStatistics(New<GeneralStatisticsData>())
{
}

}
