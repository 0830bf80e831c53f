/*
 * Defines the stored state of ranked mode as a tree of records. The root holds the current rank
 * and season id, past seasons, the leaderboard and a list of rank changes. A rank is a small
 * record of its own, reused for the current, highest and last rank and for both ends of a change.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class RankChangeType;
}

namespace Tovrask::Bravadon::Storage
{

struct GeneralStatisticsDocument;

struct RankDocument : Record
{
    std::string RankId;
    int Trophies = 0;
    RECORD_TYPE
};

struct RankChangeDocument : Record
{
    Ref<RankDocument> FromRank;
    Ref<RankDocument> ToRank;
    Data::RankChangeType ChangeType{};
    RECORD_TYPE
};

struct ClassicRankedSeasonHistoryDocument : Record
{
    std::string SeasonId;
    /* A forward declaration suffices for this reference; code that reads the statistics must
       include their header. */
    Ref<GeneralStatisticsDocument> GeneralRankedStatistics;
    int HighestLocalMythicLeaderboardsPosition = 0;
    Ref<RankDocument> HighestRank;
    Ref<RankDocument> LastRank;
    int LastGlobalMythicLeaderboardsPosition = 0;
    RECORD_TYPE
};

struct ClassicRankedLeaderboardPositionDocument : Record
{
    int HighestPosition = 0;
    int LastPosition = 0;
    RECORD_TYPE
};

struct ClassicRankedLeaderboardDocument : Record
{
    std::string CurrentSeasonId;
    /* Empty means that no date is stored, which no real date has to represent. */
    std::optional<DateTime> SeasonStart;
    std::optional<DateTime> SeasonEnd;
    Ref<ClassicRankedLeaderboardPositionDocument> Local;
    Ref<ClassicRankedLeaderboardPositionDocument> Global;
    bool WasLeaderboardDisplayed = false;
    RECORD_TYPE
};

struct RankedModeDocument : Record
{
    Ref<RankDocument> ClassicRank;
    std::string CurrentRankedSeasonId;
    double WinRate = 0;
    std::string CountryCode;
    List<Ref<ClassicRankedSeasonHistoryDocument>> ClassicRankedSeasonsHistory;
    Ref<ClassicRankedLeaderboardDocument> ClassicRankedLeaderboard;
    List<Ref<RankChangeDocument>> RankChangeQueue;
    RECORD_TYPE
};

}
