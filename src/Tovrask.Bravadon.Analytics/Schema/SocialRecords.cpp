/*
 * Lists the members of the friend, challenge, guild and chat records together with their texts. A
 * record names its base and adds only its own members, so chains build up:
 * PlayerUserUnblockScreenEnterEventData adds id to PlayerUserUnblockEventData, which adds
 * blockDate to the name, flag and trophies of PlayerUserRequestEventData. A member that holds
 * another record, such as playerDesc, gets one line here, and the inner members are described by
 * the entry of that other record. Struct and entry are matched by hand, so a member renamed in the
 * header must be renamed here too, while its text can stay.
 */
#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

// The texts contain hyphens, which a C++ name can't, so NoFull goes with "no-full" and the pair
// has to be written out. Further down, GuildInfoBasicEventData gives no texts at all, so its
// member names are all the macro gets, capitals included: GuildId there, but "guildId" in
// CreateGuildEventInfo. GuildHubScreenData lists Score and Position with ALWAYS and its other
// members with FIELD. Both are references to a GuildSeasonalWeeklyData with a weekly and a
// seasonal number, and they are the only ALWAYS members among these records, so keep the macro
// when editing them.
ENUM(AvailabilityToJoinType,
    VALUE(Yes, "yes"),
    VALUE(NoFull, "no-full"),
    VALUE(NoRequirement, "no-requirement"))

RECORD(PlayerDescriptionEventData, Record,
    FIELD(Id, "id"),
    FIELD(Uid, "uid"),
    FIELD(Name, "name"),
    FIELD(Flag, "flag"),
    FIELD(Trophies, "trophies"))

RECORD(FriendDescriptionEventData, PlayerDescriptionEventData,
    FIELD(Status, "status"),
    FIELD(FriendshipDate, "friendshipDate"),
    FIELD(LastBattleDate, "lastBattleDate"),
    FIELD(SocialStats, "socialStats"))

RECORD(ScreenFriendsEnterEventData, Record,
    FIELD(FriendList, "friendList"),
    FIELD(Requests, "requests"),
    FIELD(Received, "received"))

RECORD(PlayerUserRequestEventData, Record,
    FIELD(Name, "name"),
    FIELD(Flag, "flag"),
    FIELD(Trophies, "trophies"))

RECORD(PlayerUserOpponentRequestEventData, PlayerUserRequestEventData,
    FIELD(FriendsTimeStamp, "friendsTimeStamp"),
    FIELD(SocialStats, "socialStats"),
    FIELD(GuildInfo, "guildInfo"))

RECORD(PlayerUserUnblockEventData, PlayerUserRequestEventData,
    FIELD(BlockDate, "blockDate"))

RECORD(PlayerUserUnblockScreenEnterEventData, PlayerUserUnblockEventData,
    FIELD(Id, "id"))

RECORD(SocialStatsAnalyticsData, Record,
    FIELD(Tn, "tn"),
    FIELD(Wins, "wins"))

RECORD(SocialTournamentSettingsData, Record,
    FIELD(Rounds, "rounds"),
    FIELD(Champions, "champions"))

RECORD(FriendlyChallengeData, Record,
    FIELD(PlayerDesc, "playerDesc"),
    FIELD(ModeDesc, "modeDesc"))

RECORD(FriendlyChallengeDeniedData, FriendlyChallengeData,
    FIELD(Reason, "reason"))

RECORD(FriendlyChallengeScoreEventData, Record,
    FIELD(Wins, "wins"),
    FIELD(Defeats, "defeats"))

RECORD(TournamentStatsEventData, Record,
    FIELD(Mode, "mode"),
    FIELD(Score, "score"))

RECORD(FriendlyChallengeSelectionScreenEnterData, Record,
    FIELD(PlayerDesc, "playerDesc"),
    FIELD(TournamentStats, "tournamentStats"))

RECORD(BaseCreateGuildEventInfo, Record,
    FIELD(Name, "name"),
    FIELD(Crest, "crest"),
    FIELD(Description, "description"),
    FIELD(Location, "location"),
    FIELD(Type, "type"),
    FIELD(MinLeague, "minLeague"))

RECORD(CreateGuildEventInfo, BaseCreateGuildEventInfo,
    FIELD(GuildId, "guildId"))

RECORD(EditGuildInfo, Record,
    FIELD(ChangedParams, "changedParams"),
    FIELD(Old, "old"),
    FIELD(New, "new"))

RECORD(GuildsSearchEventInfo, Record,
    FIELD(SearchString, "searchString"),
    FIELD(ListLength, "listLength"))

RECORD(GuildAdvancedSearchInputInfo, Record,
    FIELD(SearchInput, "searchInput"),
    FIELD(ListLength, "listLength"))

RECORD(SearchInput, Record,
    FIELD(MinMembers, "minMembers"),
    FIELD(Location, "location"),
    FIELD(MinLeague, "minLeague"),
    FIELD(ShowJoinableGuilds, "showJoinableGuilds"))

RECORD(GuildUnlockInfo, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(LeagueId, "leagueId"))

RECORD(GuildInfoEventSchema, Record,
    FIELD(Name, "name"),
    FIELD(Id, "id"),
    FIELD(Type, "type"),
    FIELD(Members, "members"),
    FIELD(DateCreated, "dateCreated"),
    FIELD(DateJoined, "dateJoined"))

RECORD(GuildExtendedInfoEventSchema, GuildInfoEventSchema,
    FIELD(Location, "location"),
    FIELD(Score, "score"),
    FIELD(Type, "type"),
    FIELD(MinLeague, "minLeague"),
    FIELD(AvailabilityToJoin, "availabilityToJoin"))

RECORD(GuildInfoScreenEnterData, Record,
    FIELD(GuildInfo, "guildInfo"))

RECORD(PlayerInfoEventSchema, Record,
    FIELD(Name, "name"),
    FIELD(Pp, "pp"))

RECORD(GuildInfoSchema, Record,
    FIELD(GuildInfo, "guildInfo"),
    FIELD(PlayerInfo, "playerInfo"))

RECORD(GuildInfoBasicEventData, Record,
    FIELD(GuildName),
    FIELD(GuildId),
    FIELD(ApplicationType))

RECORD(GuildHubScreenData, Record,
    FIELD(GuildId, "guildId"),
    FIELD(Type, "type"),
    FIELD(TotalMembers, "totalMembers"),
    FIELD(OnlineMembers, "onlineMembers"),
    ALWAYS(Score, "score"),
    ALWAYS(Position, "position"))

RECORD(GuildSeasonalWeeklyData, Record,
    FIELD(Weekly, "weekly"),
    FIELD(Seasonal, "seasonal"))

RECORD(NoGuildHubScreenData, Record,
    FIELD(PendingGuildId, "pendingGuildId"),
    FIELD(Invitations, "invitations"))

RECORD(GuildArenaHubScreenEnterData, Record,
    FIELD(GuildId, "guildId"),
    FIELD(WeeklyInfo, "weeklyInfo"),
    FIELD(HeroInfo, "heroInfo"),
    FIELD(ChampionInfo, "championInfo"))

RECORD(GuildWeeklyInfo, Record,
    FIELD(Week, "week"),
    FIELD(Conditions, "conditions"))

RECORD(CharacterInfo, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"))

RECORD(GuildWeeklySplitScreenEnterData, Record,
    FIELD(GuildInfo, "guildInfo"),
    FIELD(Conditions, "conditions"))

RECORD(GuildRewardsClaimedData, Record,
    FIELD(GuildInfo, "guildInfo"),
    FIELD(GuildStats, "guildStats"),
    FIELD(Rewards, "rewards"))

RECORD(GuildRewardsStatsSchema, Record,
    FIELD(Tn, "tn"),
    FIELD(Wins, "wins"))

RECORD(GuildRewardsSchema, Record,
    FIELD(Type, "type"),
    FIELD(ItemId, "itemId"),
    FIELD(Amount, "amount"))

RECORD(ChatMessageSentData, Record,
    FIELD(Length, "length"),
    FIELD(Sent, "sent"))

}
