#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(RequestResult, Record, FIELD(Error, "e"))

ENUM(GuildCreateUpdateRequestResultType,
    VALUE(Success),
    VALUE(UnknownError, "unknown-error"),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(UnknownSocialId, "unknown-social-id"),
    VALUE(AlreadyMemberOfGuild, "already-member-of-a-guild"),
    VALUE(GuildNameNotAvailable, "guild-name-not-available"),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"),
    VALUE(InsufficientGuildRole, "insufficient-guild-role"))

RECORD(GuildCreateUpdateRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildJoinRequestResultType,
    VALUE(Success),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(GuildIsFull, "guild-full"),
    VALUE(AlreadyMemberOfGuild, "already-member-of-a-guild"),
    VALUE(AlreadyAppliedToGuild, "already-have-guild-join-request"),
    VALUE(GuildIsInviteOnly, "guild-is-invite-only"),
    VALUE(GuildJoinCooldown, "guild-join-cooldown"),
    VALUE(GuildFeatureBanned, "guild-features-banned"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildJoinRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildLeaveRequestRequestResultType,
    VALUE(Success),
    VALUE(UserDoesNotExist, "user-does-not-exist"),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildLeaveRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildAcceptJoinRequestRequestResultType,
    VALUE(Success),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"),
    VALUE(InsufficientGuildRole, "insufficient-guild-role"),
    VALUE(GuildIsFull, "guild-full"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildAcceptJoinRequestRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildRejectJoinRequestsRequestResultType,
    VALUE(Success),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"),
    VALUE(InsufficientGuildRole, "insufficient-guild-role"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildRejectJoinRequestRequestsResult, RequestResult)

ENUM(GuildGetJoinRequestsResultType,
    VALUE(Success),
    VALUE(UserDoesNotExist, "user-does-not-exist"),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildGetJoinRequestsRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildInviteRequestResultType,
    VALUE(Success),
    VALUE(UnknownError, "unknown-error"),
    VALUE(AlreadyMemberOfGuild, "already-member-of-a-guild"),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"))

RECORD(GuildInviteRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildRaidClaimStashRequestResultType,
    VALUE(Success),
    VALUE(UnknownError, "unknown-error"),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(UnknownSocialId, "unknown-social-id"),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"),
    VALUE(NothingToClaim, "nothing-to-claim"))

RECORD(GuildRaidClaimStashResponse, RequestResult, FIELD(Data, "d"))

ENUM(GuildQuestsClaimRequestResultType,
    VALUE(Success),
    VALUE(UnknownError, "unknown-error"),
    VALUE(GuildDoesNotExist, "guild-does-not-exist"),
    VALUE(UnknownSocialId, "unknown-social-id"),
    VALUE(NotMemberOfGuild, "not-member-of-a-guild"),
    VALUE(AlreadyClaimed, "already-claimed"))

RECORD(GuildQuestClaimRequestResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildsLeaderboardResultResultType,
    VALUE(Success),
    VALUE(WeeklySplitDataNotAvailable, "Weekly split data not available"),
    VALUE(SeasonDataNotAvailable, "Season data not available"),
    VALUE(ResetInProgress, "Weekly split reset in progress."),
    VALUE(UserNotEligibleForRewards, "User not eligible for rewards"),
    VALUE(NoGuildFound, "No guild found"),
    VALUE(UserDoesNotHaveAGuild, "User does not have a guild"),
    VALUE(SeasonAndWeekIndexChanged, "Season and week index information changed."),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildsLeaderboardResult, RequestResult, FIELD(Data, "d"))

ENUM(GuildWeeklySplitConfigResultType,
    VALUE(Success),
    VALUE(SeasonOrWeekIndexChanged, "Season and week index information changed"),
    VALUE(ResetInProgress, "Weekly split reset in progress."),
    VALUE(NoActiveSeason, "No active season."),
    VALUE(UserDoesNotHaveAGuild, "User does not have a guild"),
    VALUE(NoGuildFound, "No guild found"),
    VALUE(UnknownError, "unknown-error"))

RECORD(GuildWeeklySplitConfigResult, RequestResult, FIELD(Data, "d"))

bool GuildsLeaderboardResult::ShouldRetry() const
{
    using enum GuildsLeaderboardResultResultType;
    const GuildsLeaderboardResultResultType type = ResultType();
    // After these errors, the same request would fail again. The guild's season must first be loaded again.
    const bool isSeasonOutdated =
        type == ResetInProgress || type == UserDoesNotHaveAGuild || type == SeasonAndWeekIndexChanged;
    return type != Success && !isSeasonOutdated;
}

bool GuildWeeklySplitConfigResult::ShouldRetry() const
{
    using enum GuildWeeklySplitConfigResultType;
    return ResultType() == NoGuildFound || ResultType() == UnknownError;
}

}
