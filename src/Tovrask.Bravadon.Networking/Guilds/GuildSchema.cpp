#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Networking
{

ENUM(GuildApplicationType,
    VALUE(FreeToJoin, "free-to-join"),
    VALUE(RequiresApproval, "requires-approval"),
    VALUE(InviteOnly, "invite-only"))

RECORD(GuildInfoBase, Record,
    FIELD(GuildId, "gI"),
    FIELD(Name, "n"),
    FIELD(IsBotGuild, "iBG"),
    FIELD(ApplicationType, "aT"),
    FIELD(LeagueRequirement, "lR"),
    FIELD(CountryFlag, "cF"),
    FIELD(CrestData, "cD"),
    FIELD(MemberCount, "mC"),
    FIELD(WeeklySplitCrowns, "wSP"),
    FIELD(SeasonCrowns, "sP"))

RECORD(GuildMemberData, Record,
    FIELD(SocialId, "sI"),
    FIELD(UserName, "uN"),
    FIELD(CountryCode, "cF"),
    FIELD(AvatarId, "aI"),
    FIELD(FrameId, "fI"),
    FIELD(Trophies, "t"),
    FIELD(WeeklySplitCrowns, "wSP"),
    FIELD(SeasonCrowns, "sP"),
    FIELD(RoleId, "mR"),
    FIELD(JoinedTimestamp, "jT"),
    FIELD(SocialActivity))

RECORD(GuildInfoFull, Record,
    FIELD(BaseInfo, "b"),
    FIELD(Description, "d"),
    FIELD(Members, "m"),
    FIELD(GuildCreationTimestamp, "gCT"))

RECORD(PendingGuildInviteData, Record,
    FIELD(Guild, "g"),
    FIELD(InviterGuildRoleId, "iR"))

RECORD(PendingJoinGuildRequestData, Record,
    FIELD(Guild, "g"),
    FIELD(ExpirationDateAsLong, "eD"))

RECORD(GuildPlayerMembershipInfo, Record,
    FIELD(GuildInfo, "gI"),
    FIELD(IsBanned, "iCB"),
    FIELD(PendingJoinGuildRequests, "pGRs"),
    FIELD(IncomingGuildInvites, "pGIs"),
    FIELD(GuildRequestsCooldown, "pGRCs"))

RECORD(CreateUpdateGuildParams, Record,
    FIELD(Name, "n"),
    FIELD(CrestData, "cD"),
    ALWAYS(Description, "d"),
    FIELD(CountryFlag, "cF"),
    FIELD(ApplicationType, "aT"),
    FIELD(LeagueRequirement, "lR"))

RECORD(GuildsLeaderboard, Record, FIELD(TopGuilds))

SocialUserProfileEntryData GuildMemberData::ProfileEntry() const
{
    return {SocialActivity, "", SocialId, UserName, CountryCode, AvatarId, FrameId, Trophies, Online()};
}

Ref<GuildMemberData> GuildInfoFull::TryGetMember(std::string_view socialId) const
{
    const auto found = std::ranges::find_if(Members, [&](const auto& member) { return member->SocialId == socialId; });
    return found == Members.end() ? nullptr : *found;
}

Ref<PendingJoinGuildRequestData> GuildPlayerMembershipInfo::PendingJoinGuildRequest() const
{
    return PendingJoinGuildRequests.empty() ? nullptr : PendingJoinGuildRequests[0];
}

bool GuildPlayerMembershipInfo::HasInvitationFrom(const std::string& guildId) const
{
    return std::ranges::any_of(
        IncomingGuildInvites, [&](const auto& invite) { return invite->Guild->GuildId == guildId; });
}

bool GuildPlayerMembershipInfo::IsCoolingDown(const std::string& guildId) const
{
    const int64_t* end = GuildRequestsCooldown.TryGet(guildId);
    return end && *end > DateTime::UtcNow().UnixMilliseconds();
}

std::vector<std::pair<std::string, std::string>> SearchGuildParams::ToList() const
{
    return {{"q", Query}, {"mM", std::to_string(MinimalMembers)}, {"cF", CountryFlag}, {"lR", LeagueRequirement},
        {"oCJ", OnlyCanJoin ? "True" : "False"}};
}

int GuildsLeaderboard::ComputePlace(const GuildInfoBase* userGuildInfo) const
{
    if (!userGuildInfo)
        return -1; // The player is in no guild.

    for (int index = 0; index < LeaderboardSize(); ++index)
        if (TopGuilds[index]->GuildId == userGuildInfo->GuildId)
            return index + 1;
    return -1; // The guild is not on the leaderboard.
}

int GuildsLeaderboard::ComputeSeasonScore(const GuildInfoBase* userGuildInfo) const
{
    const int place = ComputePlace(userGuildInfo);
    return place > 0 ? TopGuilds[place - 1]->SeasonCrowns : 0;
}

int GuildsLeaderboard::ComputeWeeklySplitScore(const GuildInfoBase* userGuildInfo) const
{
    const int place = ComputePlace(userGuildInfo);
    return place > 0 ? TopGuilds[place - 1]->WeeklySplitCrowns : 0;
}

}
