#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class GuildPersistentState;
}

namespace Tovrask::Bravadon::Storage
{

struct ArmyDocument;

struct LastSeenFortressDocument : Record
{
    int LastSeenFortressRunes = 0;
    int LastSeenFortressLevel = 0;
    RECORD_TYPE
};

struct GuildTournamentCrownsDocument : Record
{
    int PlacementCrowns = 0;
    int VictoryBonusCrowns = 0;
    RECORD_TYPE
};

struct GuildSeasonWeekIndexDocument : Record
{
    int Season = 0;
    int Week = 0;
    RECORD_TYPE
};

// A stored TournamentModifierConfig.
struct GuildWeeklyModifierDocument : Record
{
    std::string Id;
    std::string TargetOrigin;
    int Amount = 0;
    std::string ClassOriginId;
    int AllowedChampions = 0;
    RECORD_TYPE
};

struct GuildWeekInfoDocument : Record
{
    Ref<GuildSeasonWeekIndexDocument> WeekIndex;
    std::optional<DateTime> SeasonStartDate;
    std::optional<DateTime> SeasonEndDate;
    std::optional<DateTime> WeekStartDate;
    std::optional<DateTime> WeekEndDate;
    List<Ref<GuildWeeklyModifierDocument>> Modifiers;
    int WeeksInSeason = 0;
    RECORD_TYPE
};

// The price of a request to found or change a guild. The result of the request is not known yet.
struct GuildBillDocument : Record
{
    bool IsForFounding = false;
    std::string Guild; // the guild's name and crest if the request succeeds
    std::string CurrencyId;
    int Amount = 0;
    RECORD_TYPE
};

struct GuildsDocument : Record
{
    Ref<LastSeenFortressDocument> LastSeenFortressData;
    int64_t LastReceivedChatMessageTimestamp = 0;
    bool HasBeenKickedFromGuild = false;
    bool ShowGuildLegalCompliance = false;
    bool HasBeenShownGuildLegalComplianceFirstTime = false;
    bool HasClickedGuildInfoOnHub = false;
    std::string GuildId; // empty if the player has no guild
    int LastSeenWeeklySplitLeaderboardPosition = 0;
    std::optional<DateTime> LastWeeklySplitRewardsTooltipShow;
    int TournamentsPlayedThisSeason = 0;
    int TournamentsWonThisSeason = 0;
    int TournamentsPlayedThisWeeklySplit = 0;
    int TournamentsWonThisWeeklySplit = 0;
    std::optional<DateTime> NextDailyTournamentsResetTime;
    Ref<GuildTournamentCrownsDocument> TournamentCrowns;
    Ref<GuildWeekInfoDocument> CurrentWeekInfo;
    Data::GuildPersistentState CurrentWeekState{};
    Data::GuildPersistentState CurrentSeasonState{};
    std::string LastRewardedPeriod;
    List<std::string> SeenIncomingInvites;
    List<std::string> SeenIncomingJoinRequests;
    Ref<ArmyDocument> CachedFortressDefense;
    Ref<GuildBillDocument> UnpaidBill;
    RECORD_TYPE
};

}
