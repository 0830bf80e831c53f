#pragma once

#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Networking
{

enum class GuildApplicationType
{
    FreeToJoin,
    RequiresApproval,
    InviteOnly,
};
ENUM_TYPE(GuildApplicationType)

// The data that lists show for a guild.
struct GuildInfoBase : Record
{
    std::string GuildId;
    std::string Name;
    bool IsBotGuild = false;
    GuildApplicationType ApplicationType = GuildApplicationType::FreeToJoin;
    std::string LeagueRequirement;
    std::string CountryFlag;
    GuildCrestData CrestData;
    int MemberCount = 0;
    int WeeklySplitCrowns = 0;
    int SeasonCrowns = 0;
    RECORD_TYPE

    static constexpr int MaximumMembersCount = 10;
    bool IsFull() const { return MemberCount >= MaximumMembersCount; }
};

struct GuildMemberData : Record
{
    std::string SocialId;
    std::string UserName;
    std::string CountryCode;
    std::string AvatarId;
    std::string FrameId;
    int Trophies = 0;
    int WeeklySplitCrowns = 0;
    int SeasonCrowns = 0;
    std::string RoleId;
    int64_t JoinedTimestamp = 0;
    Ref<ActiveSocialUser> SocialActivity; // kept up to date on the device by status messages
    RECORD_TYPE

    bool Online() const { return SocialActivity && SocialActivity->CurrentActivity == SocialActivityType::Online; }
    SocialUserProfileEntryData ProfileEntry() const;
};

struct PotentialGuildMemberData : SocialUserProfileEntryData
{
    std::string GuildName;
    bool IsSeparator = false;
};

struct GuildInfoFull : Record
{
    Ref<GuildInfoBase> BaseInfo = New<GuildInfoBase>();
    std::string Description;
    List<Ref<GuildMemberData>> Members;
    int64_t GuildCreationTimestamp = 0;
    RECORD_TYPE

    Ref<GuildMemberData> TryGetMember(std::string_view socialId) const;
};

struct PendingGuildInviteData : Record
{
    Ref<GuildInfoBase> Guild = New<GuildInfoBase>();
    std::string InviterGuildRoleId;
    RECORD_TYPE
};

struct PendingJoinGuildRequestData : Record
{
    Ref<GuildInfoBase> Guild = New<GuildInfoBase>();
    int64_t ExpirationDateAsLong = 0; // Unix milliseconds
    RECORD_TYPE
};

// The player's guild, join requests and invitations.
struct GuildPlayerMembershipInfo : Record
{
    Ref<GuildInfoFull> GuildInfo; // Null without a guild.
    bool IsBanned = false;
    List<Ref<PendingJoinGuildRequestData>> PendingJoinGuildRequests;
    List<Ref<PendingGuildInviteData>> IncomingGuildInvites;
    // The time when the player may apply to a guild again, in Unix milliseconds, by guild id.
    Map<std::string, int64_t> GuildRequestsCooldown;
    RECORD_TYPE

    std::string GuildId() const { return GuildInfo ? GuildInfo->BaseInfo->GuildId : ""; }
    Ref<PendingJoinGuildRequestData> PendingJoinGuildRequest() const; // the first request, or null
    bool HasInvitationFrom(const std::string& guildId) const;
    bool IsCoolingDown(const std::string& guildId) const;
};

struct CreateUpdateGuildParams : Record
{
    std::string Name;
    GuildCrestData CrestData;
    std::string Description;
    std::string CountryFlag;
    GuildApplicationType ApplicationType = GuildApplicationType::FreeToJoin;
    std::string LeagueRequirement;
    RECORD_TYPE
};

// For analytics.
struct GuildEditedCreatedEventParams
{
    Ref<CreateUpdateGuildParams> Guild;
    std::string GuildId;
    std::optional<std::string> TypeOfEdit; // "name", "crest", "both" or ""; none for a new guild.
};

struct GuildEditPairEventParams
{
    std::string GuildId;
    Ref<CreateUpdateGuildParams> OldGuildInfo;
    Ref<CreateUpdateGuildParams> NewGuildInfo;
};

struct SearchGuildParams
{
    std::string Query;
    int MinimalMembers = 0;
    std::string CountryFlag;
    std::string LeagueRequirement;
    bool OnlyCanJoin = false;

    bool operator==(const SearchGuildParams&) const = default;
    std::vector<std::pair<std::string, std::string>> ToList() const; // the parameters of a URL's query, not encoded yet
};

struct GuildsLeaderboard : Record
{
    List<Ref<GuildInfoBase>> TopGuilds; // sorted by place, the best guild first
    RECORD_TYPE

    int LeaderboardSize() const { return static_cast<int>(TopGuilds.size()); }

    // If the guild is null or not on the leaderboard, the place is -1 and the scores are 0.
    int ComputePlace(const GuildInfoBase* userGuildInfo) const;
    int ComputeSeasonScore(const GuildInfoBase* userGuildInfo) const;
    int ComputeWeeklySplitScore(const GuildInfoBase* userGuildInfo) const;
};

}
