/*
 * Defines the structs for players, friends, challenges, guilds and chat, all resting on Record and
 * holding data only. Small records serve as building blocks: a PlayerDescriptionEventData is the
 * base of a friend's description and is also referred to by the challenge records and the request
 * lists. Screens and events then gather such blocks through Ref and List<Ref>. Several members
 * share a name but not a type from one struct to the next, so check the declaration before copying
 * a value across.
 */
#pragma once

#include "Base/Record.h"

// The data of analytics events about friends, challenges and guilds.
namespace Tovrask::Bravadon::Analytics::Schema
{

// Needed because many records mention types that are defined further down, such as
// GuildHubScreenData with GuildSeasonalWeeklyData. A struct used as a base must still be defined
// before those that derive from it.
struct BaseCreateGuildEventInfo;
struct CharacterInfo;
struct FriendDescriptionEventData;
struct FriendlyChallengeScoreEventData;
struct GuildExtendedInfoEventSchema;
struct GuildInfoBasicEventData;
struct GuildInfoEventSchema;
struct GuildRewardsSchema;
struct GuildRewardsStatsSchema;
struct GuildSeasonalWeeklyData;
struct GuildWeeklyInfo;
struct PlayerDescriptionEventData;
struct PlayerInfoEventSchema;
struct SearchInput;
struct SocialStatsAnalyticsData;
struct SocialTournamentSettingsData;
struct TournamentStatsEventData;

enum class AvailabilityToJoinType
{
    Yes,
    NoFull,
    NoRequirement,
};
ENUM_TYPE(AvailabilityToJoinType)

struct PlayerDescriptionEventData : Record
{
    std::string Id;
    // Starts as an empty string rather than an empty optional, so for other players it reads as
    // "".
    std::string Uid; // set only for the player of this device
    std::string Name;
    std::string Flag;
    int Trophies = 0;
    RECORD_TYPE
};

struct FriendDescriptionEventData : PlayerDescriptionEventData
{
    std::string Status;
    // The optional is filled from the start: has_value() is true and the content is "". Assigning
    // std::nullopt would give a different state from this default.
    std::optional<std::string> FriendshipDate = ""; // sent as an empty text if there is none
    std::optional<std::string> LastBattleDate = ""; // sent as an empty text if there is none
    // Holds wins and defeats. The member of the same name in PlayerUserOpponentRequestEventData
    // has another type, SocialStatsAnalyticsData.
    Ref<FriendlyChallengeScoreEventData> SocialStats;
    RECORD_TYPE
};

struct ScreenFriendsEnterEventData : Record
{
    // Friends use the longer description with status and dates; the two request lists below use
    // the plain player description.
    List<Ref<FriendDescriptionEventData>> FriendList;
    List<Ref<PlayerDescriptionEventData>> Requests;
    List<Ref<PlayerDescriptionEventData>> Received;
    RECORD_TYPE
};

struct PlayerUserRequestEventData : Record
{
    std::string Name;
    std::string Flag;
    int Trophies = 0;
    RECORD_TYPE
};

struct PlayerUserOpponentRequestEventData : PlayerUserRequestEventData
{
    std::optional<std::string> FriendsTimeStamp = ""; // sent as an empty text if there is none
    Ref<SocialStatsAnalyticsData> SocialStats;
    Ref<GuildInfoBasicEventData> GuildInfo;
    RECORD_TYPE
};

struct PlayerUserUnblockEventData : PlayerUserRequestEventData
{
    std::optional<std::string> BlockDate = ""; // sent as an empty text if there is none
    RECORD_TYPE
};

struct PlayerUserUnblockScreenEnterEventData : PlayerUserUnblockEventData
{
    // Added here because the chain from PlayerUserRequestEventData has no id, unlike
    // PlayerDescriptionEventData.
    std::string Id;
    RECORD_TYPE
};

struct SocialStatsAnalyticsData : Record
{
    int Tn = 0;
    int Wins = 0;
    RECORD_TYPE
};

struct SocialTournamentSettingsData : Record
{
    // 64 bits wide, as is Champions, so copying either into an int elsewhere narrows it.
    int64_t Rounds = 0;
    int64_t Champions = 0;
    RECORD_TYPE
};

struct FriendlyChallengeData : Record
{
    Ref<PlayerDescriptionEventData> PlayerDesc;
    Ref<SocialTournamentSettingsData> ModeDesc;
    RECORD_TYPE
};

struct FriendlyChallengeDeniedData : FriendlyChallengeData
{
    std::string Reason;
    RECORD_TYPE
};

struct FriendlyChallengeScoreEventData : Record
{
    int Wins = 0;
    int Defeats = 0;
    RECORD_TYPE
};

struct TournamentStatsEventData : Record
{
    std::string Mode;
    Ref<FriendlyChallengeScoreEventData> Score;
    RECORD_TYPE
};

struct FriendlyChallengeSelectionScreenEnterData : Record
{
    Ref<PlayerDescriptionEventData> PlayerDesc;
    List<Ref<TournamentStatsEventData>> TournamentStats;
    RECORD_TYPE
};

struct BaseCreateGuildEventInfo : Record
{
    std::string Name;
    std::string Crest;
    std::string Description;
    std::string Location;
    std::string Type;
    std::string MinLeague;
    RECORD_TYPE
};

struct CreateGuildEventInfo : BaseCreateGuildEventInfo
{
    std::string GuildId;
    RECORD_TYPE
};

struct EditGuildInfo : Record
{
    // Old and New each have room for the full set of guild settings, so this list names the
    // changed ones without a comparison of the two.
    List<std::string> ChangedParams;
    // Declared with the base type, which has no GuildId; that member is added by
    // CreateGuildEventInfo.
    Ref<BaseCreateGuildEventInfo> Old;
    Ref<BaseCreateGuildEventInfo> New;
    RECORD_TYPE
};

struct GuildsSearchEventInfo : Record
{
    std::string SearchString;
    int ListLength = 0;
    RECORD_TYPE
};

struct GuildAdvancedSearchInputInfo : Record
{
    // The member has the same name as its type, so the type needs the Schema:: prefix; the bare
    // name would change its meaning inside the struct.
    Ref<Schema::SearchInput> SearchInput;
    int ListLength = 0;
    RECORD_TYPE
};

struct SearchInput : Record
{
    int MinMembers = 0;
    std::string Location;
    std::string MinLeague;
    // A string, not a bool, so a flag has to be turned into text before it is stored here.
    std::string ShowJoinableGuilds;
    RECORD_TYPE
};

struct GuildUnlockInfo : Record
{
    int TournamentNumber = 0;
    std::string LeagueId;
    RECORD_TYPE
};

struct GuildInfoEventSchema : Record
{
    std::string Name;
    std::string Id;
    std::string Type;
    // Starts empty, as do the two dates below, which keeps an unknown member count apart from a
    // count of 0. Check for a value before reading it.
    std::optional<int> Members;
    std::optional<DateTime> DateCreated;
    std::optional<DateTime> DateJoined;
    RECORD_TYPE
};

struct GuildExtendedInfoEventSchema : GuildInfoEventSchema
{
    std::string Location;
    // Text here, while Score in GuildHubScreenData is a reference to a weekly and a seasonal
    // number.
    std::string Score;
    std::string Type;
    std::string MinLeague;
    // The braces give value 0, which is Yes, so a guild that can't be joined must have this set
    // explicitly.
    AvailabilityToJoinType AvailabilityToJoin{};
    RECORD_TYPE
};

struct GuildInfoScreenEnterData : Record
{
    Ref<GuildExtendedInfoEventSchema> GuildInfo;
    RECORD_TYPE
};

struct PlayerInfoEventSchema : Record
{
    std::string Name;
    int Pp = 0;
    RECORD_TYPE
};

struct GuildInfoSchema : Record
{
    Ref<GuildInfoEventSchema> GuildInfo;
    Ref<PlayerInfoEventSchema> PlayerInfo;
    RECORD_TYPE
};

struct GuildInfoBasicEventData : Record
{
    std::string GuildName;
    std::string GuildId;
    std::string ApplicationType;
    RECORD_TYPE
};

struct GuildHubScreenData : Record
{
    std::string GuildId;
    std::string Type;
    int TotalMembers = 0;
    int OnlineMembers = 0;
    // Score and Position use the same type, so each has a Weekly and a Seasonal part; take care
    // not to swap the two.
    Ref<GuildSeasonalWeeklyData> Score;
    Ref<GuildSeasonalWeeklyData> Position;
    RECORD_TYPE
};

struct GuildSeasonalWeeklyData : Record
{
    int Weekly = 0;
    int Seasonal = 0;
    RECORD_TYPE
};

struct NoGuildHubScreenData : Record
{
    std::string PendingGuildId;
    List<std::string> Invitations;
    RECORD_TYPE
};

struct GuildArenaHubScreenEnterData : Record
{
    std::string GuildId;
    Ref<GuildWeeklyInfo> WeeklyInfo;
    // Heroes and champions share CharacterInfo, so only the list an entry is in tells them apart.
    List<Ref<CharacterInfo>> HeroInfo;
    List<Ref<CharacterInfo>> ChampionInfo;
    RECORD_TYPE
};

struct GuildWeeklyInfo : Record
{
    int Week = 0;
    List<std::string> Conditions;
    RECORD_TYPE
};

struct CharacterInfo : Record
{
    std::string Id;
    int Level = 0;
    RECORD_TYPE
};

struct GuildWeeklySplitScreenEnterData : Record
{
    // Refers to the short guild record; location and minimum league exist only in
    // GuildExtendedInfoEventSchema.
    Ref<GuildInfoEventSchema> GuildInfo;
    List<std::string> Conditions;
    RECORD_TYPE
};

struct GuildRewardsClaimedData : Record
{
    Ref<GuildInfoEventSchema> GuildInfo;
    Ref<GuildRewardsStatsSchema> GuildStats;
    List<Ref<GuildRewardsSchema>> Rewards;
    RECORD_TYPE
};

struct GuildRewardsStatsSchema : Record
{
    int Tn = 0;
    int Wins = 0;
    RECORD_TYPE
};

struct GuildRewardsSchema : Record
{
    std::string Type;
    std::string ItemId;
    int Amount = 0;
    RECORD_TYPE
};

struct ChatMessageSentData : Record
{
    // Only the length and the time are kept; the record has no member for the message text.
    int Length = 0;
    // Not optional, unlike the dates in GuildInfoEventSchema, so it can't express a missing time.
    DateTime Sent;
    RECORD_TYPE
};

}
