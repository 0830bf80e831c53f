#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyData;

// The saved state of the guild season or of the current week.
enum class GuildPersistentState
{
    Fresh,
    Active,
    Finished,
};
ENUM_TYPE(GuildPersistentState)

struct LastSeenFortressData : Record
{
    int LastSeenFortressRunes = 0;
    int LastSeenFortressLevel = 0;
    RECORD_TYPE
};

struct GuildTournamentCrownsData : Record
{
    int PlacementCrowns = 0;
    int VictoryBonusCrowns = 0;
    RECORD_TYPE

    int TotalCrowns() const { return PlacementCrowns + VictoryBonusCrowns; }
};

struct GuildSeasonWeekIndexData : Record
{
    int Season = 0;
    int Week = 0;
    RECORD_TYPE

    GuildSeasonWeekIndexData() = default;
    GuildSeasonWeekIndexData(int season, int week) : Season(season), Week(week) {}

    friend auto operator<=>(const GuildSeasonWeekIndexData& a, const GuildSeasonWeekIndexData& b)
    {
        return std::pair(a.Season, a.Week) <=> std::pair(b.Season, b.Week);
    }
    friend bool operator==(const GuildSeasonWeekIndexData& a, const GuildSeasonWeekIndexData& b)
    {
        return a <=> b == 0;
    }
};

// A stored TournamentModifierConfig.
struct GuildWeeklyModifierData : Record
{
    std::string Id;
    std::string TargetOrigin;
    int Amount = 0;
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE
};

struct GuildWeekInfoData : Record
{
    Ref<GuildSeasonWeekIndexData> WeekIndex;
    std::optional<DateTime> SeasonStartDate;
    std::optional<DateTime> SeasonEndDate;
    std::optional<DateTime> WeekStartDate;
    std::optional<DateTime> WeekEndDate;
    List<Ref<GuildWeeklyModifierData>> Modifiers;
    int WeeksInSeason = 0;
    RECORD_TYPE
};

// The unpaid price for founding or changing a guild. It is not known yet whether the server has carried out the
// request.
struct GuildBillData : Record
{
    bool IsForFounding = false; // false for a change
    std::string Guild;          // name and crest after the request
    std::string CurrencyId;
    int Amount = 0;
    RECORD_TYPE
};

struct GuildsData : Record
{
    Ref<Data::LastSeenFortressData> LastSeenFortressData = New<Data::LastSeenFortressData>();
    int64_t LastReceivedChatMessageTimestamp = 0;
    bool HasBeenKickedFromGuild = false; // stays true until the player is informed or has a guild again
    bool ShowGuildLegalCompliance = false;
    bool HasBeenShownGuildLegalComplianceFirstTime = false;
    bool HasClickedGuildInfoOnHub = false;
    std::string GuildId; // empty if the player is in no guild
    int LastSeenWeeklySplitLeaderboardPosition = 0;
    std::optional<DateTime> LastWeeklySplitRewardsTooltipShow;
    int TournamentsPlayedThisSeason = 0;
    int TournamentsWonThisSeason = 0;
    int TournamentsPlayedThisWeeklySplit = 0;
    int TournamentsWonThisWeeklySplit = 0;
    std::optional<DateTime> NextDailyTournamentsResetTime;
    Ref<GuildTournamentCrownsData> TournamentCrowns;
    Ref<GuildWeekInfoData> CurrentWeekInfo;
    GuildPersistentState CurrentWeekState = GuildPersistentState::Fresh;
    GuildPersistentState CurrentSeasonState = GuildPersistentState::Fresh;
    std::string LastRewardedPeriod; // "season/week", such as "3/11"; only "3" for the season itself
    List<std::string> SeenIncomingInvites;
    List<std::string> SeenIncomingJoinRequests;
    Ref<ArmyData> CachedFortressDefense;
    Ref<GuildBillData> UnpaidBill;
    RECORD_TYPE
};

}
