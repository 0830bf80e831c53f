#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct GeneralStatisticsData;

struct RankData : Record
{
    std::string RankId;
    int Trophies = 0;
    RECORD_TYPE

    std::string ToString() const;
};

// Why a rank changed.
enum class RankChangeType
{
    Tournament,
    Decay,
    Inheritance, // The rank was set for a new season.
};
ENUM_TYPE(RankChangeType)

struct RankChangeData : Record
{
    Ref<RankData> FromRank;
    Ref<RankData> ToRank;
    RankChangeType ChangeType = RankChangeType::Tournament;
    RECORD_TYPE
};

// Positions on a leaderboard. A lower number is better, and -1 means no position.
struct ClassicRankedLeaderboardPositionData : Record
{
    int HighestPosition = 0;
    int LastPosition = 0;
    RECORD_TYPE
};

struct ClassicRankedLeaderboardData : Record
{
    std::string CurrentSeasonId;
    std::optional<DateTime> SeasonStart;
    std::optional<DateTime> SeasonEnd;
    Ref<ClassicRankedLeaderboardPositionData> Local; // the positions in the player's country
    Ref<ClassicRankedLeaderboardPositionData> Global;
    bool WasLeaderboardDisplayed = false;
    RECORD_TYPE
};

struct ClassicRankedSeasonHistoryData : Record
{
    std::string SeasonId;
    Ref<GeneralStatisticsData> GeneralRankedStatistics;
    int HighestLocalMythicLeaderboardsPosition = 0;
    Ref<RankData> HighestRank;
    Ref<RankData> LastRank;
    int LastGlobalMythicLeaderboardsPosition = 0;
    RECORD_TYPE

    ClassicRankedSeasonHistoryData();
};

struct RankedModeData : Record
{
    Ref<RankData> ClassicRank = New<RankData>();
    std::string CurrentRankedSeasonId;
    double WinRate = 0;
    std::string CountryCode;
    List<Ref<ClassicRankedSeasonHistoryData>> ClassicRankedSeasonsHistory;
    Ref<ClassicRankedLeaderboardData> ClassicRankedLeaderboard;
    List<Ref<RankChangeData>> RankChangeQueue; // not shown to the player yet
    RECORD_TYPE

    // These members are not saved.
    bool ShowRankedBadgeAnimationOnHome = false;
    bool AutoOpenRankedSeasonRewards = false;
};

}
