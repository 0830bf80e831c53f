#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Networking
{

// The answer to a request. If the server has refused the request, the answer contains the reason.
struct RequestResult : Record
{
    std::optional<std::string> Error;
    RECORD_TYPE

    bool IsSuccess() const { return !Error; }
};

// Type is an enumeration of the known reasons why the server refuses a request, with the server's text for each reason.
// Type also has Success, and UnknownError for all other reasons.
template<class Type>
struct RequestResultOf : RequestResult
{
    Type ResultType() const
    {
        if (IsSuccess())
            return Type::Success;
        const std::optional<Type> type = ValueFromText<Type>(*Error);
        const bool isKnownError = type && type != Type::Success; // An error with the text "Success" is still an error.
        return isKnownError ? *type : Type::UnknownError;
    }

    void SetResultType(Type type)
    {
        Error.reset();
        if (type != Type::Success)
            Error = GetEnumTable(type).Find(static_cast<int64_t>(type))->text;
    }
};

enum class FieldValidationStatus
{
    Ok,
    NotUnique,
};

enum class GuildCreateUpdateRequestResultType
{
    Success,
    UnknownError,
    GuildDoesNotExist,
    UnknownSocialId,
    AlreadyMemberOfGuild,
    GuildNameNotAvailable,
    NotMemberOfGuild,
    InsufficientGuildRole,
};
ENUM_TYPE(GuildCreateUpdateRequestResultType)

struct GuildCreateUpdateRequestResult : RequestResultOf<GuildCreateUpdateRequestResultType>
{
    Ref<GuildInfoFull> Data;
    RECORD_TYPE

    bool IsValidationFailed() const
    {
        return ResultType() == GuildCreateUpdateRequestResultType::GuildNameNotAvailable;
    }
    FieldValidationStatus NameValidationStatus() const
    {
        return IsValidationFailed() ? FieldValidationStatus::NotUnique : FieldValidationStatus::Ok;
    }
    FieldValidationStatus DescriptionValidationStatus() const
    {
        return FieldValidationStatus::Ok;
    } // never NotUnique, because several guilds may have the same description
};

enum class GuildJoinRequestResultType
{
    Success,
    GuildDoesNotExist,
    GuildIsFull,
    AlreadyMemberOfGuild,
    AlreadyAppliedToGuild,
    GuildIsInviteOnly,
    GuildJoinCooldown,
    GuildFeatureBanned,
    UnknownError,
};
ENUM_TYPE(GuildJoinRequestResultType)

struct GuildJoinRequestResult : RequestResultOf<GuildJoinRequestResultType>
{
    Ref<GuildPlayerMembershipInfo> Data;
    RECORD_TYPE
};

enum class GuildLeaveRequestRequestResultType
{
    Success,
    UserDoesNotExist,
    GuildDoesNotExist,
    UnknownError,
};
ENUM_TYPE(GuildLeaveRequestRequestResultType)

struct GuildLeaveRequestResult : RequestResultOf<GuildLeaveRequestRequestResultType>
{
    Ref<GuildPlayerMembershipInfo> Data;
    RECORD_TYPE
};

enum class GuildAcceptJoinRequestRequestResultType
{
    Success,
    NotMemberOfGuild,
    InsufficientGuildRole,
    GuildIsFull,
    UnknownError,
};
ENUM_TYPE(GuildAcceptJoinRequestRequestResultType)

struct GuildAcceptJoinRequestRequestResult : RequestResultOf<GuildAcceptJoinRequestRequestResultType>
{
    Ref<GuildPlayerMembershipInfo> Data;
    RECORD_TYPE
};

enum class GuildRejectJoinRequestsRequestResultType
{
    Success,
    NotMemberOfGuild,
    InsufficientGuildRole,
    UnknownError,
};
ENUM_TYPE(GuildRejectJoinRequestsRequestResultType)

struct GuildRejectJoinRequestRequestsResult : RequestResultOf<GuildRejectJoinRequestsRequestResultType>
{
    RECORD_TYPE
};

enum class GuildGetJoinRequestsResultType
{
    Success,
    UserDoesNotExist,
    GuildDoesNotExist,
    UnknownError,
};
ENUM_TYPE(GuildGetJoinRequestsResultType)

struct GuildGetJoinRequestsRequestResult : RequestResultOf<GuildGetJoinRequestsResultType>
{
    List<Ref<SocialUserData>> Data;
    RECORD_TYPE
};

enum class GuildInviteRequestResultType
{
    Success,
    UnknownError,
    AlreadyMemberOfGuild,
    NotMemberOfGuild,
};
ENUM_TYPE(GuildInviteRequestResultType)

struct GuildInviteRequestResult : RequestResultOf<GuildInviteRequestResultType>
{
    Ref<PendingGuildInviteData> Data;
    RECORD_TYPE
};

enum class GuildRaidClaimStashRequestResultType
{
    Success,
    UnknownError,
    GuildDoesNotExist,
    UnknownSocialId,
    NotMemberOfGuild,
    NothingToClaim,
};
ENUM_TYPE(GuildRaidClaimStashRequestResultType)

struct GuildRaidClaimStashResponse : RequestResultOf<GuildRaidClaimStashRequestResultType>
{
    Ref<GuildRaidsClaimStashData> Data;
    RECORD_TYPE
};

enum class GuildQuestsClaimRequestResultType
{
    Success,
    UnknownError,
    GuildDoesNotExist,
    UnknownSocialId,
    NotMemberOfGuild,
    AlreadyClaimed,
};
ENUM_TYPE(GuildQuestsClaimRequestResultType)

struct GuildQuestClaimRequestResult : RequestResultOf<GuildQuestsClaimRequestResultType>
{
    Ref<GuildQuestsClaimResponseData> Data;
    RECORD_TYPE
};

enum class GuildsLeaderboardResultResultType
{
    Success,
    WeeklySplitDataNotAvailable,
    SeasonDataNotAvailable,
    ResetInProgress,
    UserNotEligibleForRewards,
    NoGuildFound,
    UserDoesNotHaveAGuild,
    SeasonAndWeekIndexChanged,
    UnknownError,
};
ENUM_TYPE(GuildsLeaderboardResultResultType)

struct GuildsLeaderboardResult : RequestResultOf<GuildsLeaderboardResultResultType>
{
    Ref<GuildsLeaderboard> Data;
    RECORD_TYPE

    // Call this only for the running season or week. After its end, missing data is a final answer.
    bool ShouldRetry() const;
};

enum class GuildWeeklySplitConfigResultType
{
    Success,
    SeasonOrWeekIndexChanged,
    ResetInProgress,
    NoActiveSeason,
    UserDoesNotHaveAGuild,
    NoGuildFound,
    UnknownError,
};
ENUM_TYPE(GuildWeeklySplitConfigResultType)

struct GuildWeeklySplitConfigResult : RequestResultOf<GuildWeeklySplitConfigResultType>
{
    Ref<BackendConfigs::GuildsSeasonBackendConfig> Data;
    RECORD_TYPE

    bool ShouldRetry() const;
};

}
