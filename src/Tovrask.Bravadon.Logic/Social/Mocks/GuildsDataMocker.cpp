#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using namespace GuildInfoMockUserData;

namespace
{

constexpr size_t MostInvitations = 5;
constexpr size_t RivalsOfAWeek = 7;
constexpr std::array LeagueRequirements = {
    "UndeadLeague", "UndeadLeague", "ForestLeague", "ForestLeague", "LavaLeague"};

GuildsDataMocker::Result ToResult(GuildCreateUpdateRequestResultType type)
{
    const auto result = New<GuildCreateUpdateRequestResult>();
    result->SetResultType(type);
    return result;
}

void CountMembers(GuildInfoFull& guild) { guild.BaseInfo->MemberCount = static_cast<int>(guild.Members.size()); }

}

Ref<ShortGuildInfo> ToShortInfo(const GuildInfoBase& guild)
{
    const auto info = New<ShortGuildInfo>();
    info->GuildId = guild.GuildId;
    info->GuildName = guild.Name;
    info->CrestData = guild.CrestData;
    return info;
}

Ref<GuildMemberData> ToMember(const SocialUserData& user, std::string roleId)
{
    const auto member = New<GuildMemberData>();
    member->SocialId = user.SocialId;
    member->UserName = user.Name();
    member->CountryCode = user.CountryCode();
    member->AvatarId = user.AvatarId();
    member->FrameId = user.FrameId();
    member->Trophies = user.Trophies();
    member->RoleId = std::move(roleId);
    return member;
}

void SetGuildInfoFromCreateUpdateParams(const CreateUpdateGuildParams& parameters, GuildInfoFull& guild)
{
    guild.BaseInfo->Name = parameters.Name;
    guild.BaseInfo->ApplicationType = parameters.ApplicationType;
    guild.BaseInfo->LeagueRequirement = parameters.LeagueRequirement;
    guild.BaseInfo->CountryFlag = parameters.CountryFlag;
    guild.BaseInfo->CrestData = parameters.CrestData;
    guild.Description = parameters.Description;
}

GuildsDataMocker::GuildsDataMocker(int maxMembersPerGuild, const Config::Catalogs& catalogs, SocialDataMocker& people)
    : maxMembersPerGuild(maxMembersPerGuild), catalogs(catalogs), people(people)
{
}

void GuildsDataMocker::GenerateMockGuilds()
{
    // The loop changes the member variable, because the names of the guild members also depend on nextGuildId.
    for (; nextGuildId < std::ssize(MockGuildName); ++nextGuildId)
    {
        MockedGuilds.Add(GenerateMockGuild(nextGuildId));
        SeasonSplitLeaderboard.Add(MockedGuilds.back()->BaseInfo);
        WeeklySplitLeaderboard.Add(MockedGuilds.back()->BaseInfo);
    }
    // Applicants are random. They are created last, so that they cannot take the names of guild members.
    for (const Guild& guild : MockedGuilds)
        GenerateGuildRequests(*guild, /*amount=*/3);
    UpdateLeaderboards();
}

GuildsDataMocker::Guild GuildsDataMocker::GenerateMockGuild(int number)
{
    FixedPoint::Random random(number);
    const auto pick = [&](const auto* catalog) { return DrawAny(catalog->entries, random)->id; };
    const auto guild = New<GuildInfoFull>();
    GuildInfoBase& info = *guild->BaseInfo;
    info.GuildId = std::to_string(number);
    info.Name = MockGuildName.at(number);
    guild->Description = MockGuildDescriptions.at(number);
    constexpr int ApplicationTypes = 3;
    if (number > 0) // The first guild is always free to join.
        info.ApplicationType = static_cast<GuildApplicationType>(random.Next(0, ApplicationTypes));
    info.LeagueRequirement = DrawAny(LeagueRequirements, random);
    info.CountryFlag = DrawAny(Localization::CountryCodes::Countries, random);
    info.CrestData = {pick(catalogs.GuildCrestFrameCatalog), pick(catalogs.GuildCrestIconCatalog),
        pick(catalogs.GuildCrestPatternCatalog)};
    const int drawnMembers = random.Next(1, maxMembersPerGuild + 4); // Draws above the maximum make more guilds full.
    PopulateGuildWithMockedUsers(*guild, std::min(drawnMembers, maxMembersPerGuild));
    UpdateGuildCrowns(*guild);
    return guild;
}

void GuildsDataMocker::PopulateGuildWithMockedUsers(GuildInfoFull& guild, int count)
{
    const Ref<ShortGuildInfo> info = ToShortInfo(*guild.BaseInfo);
    for (int added = 0; added < count; ++added)
        guild.Members.Add(GenerateMockGuildMember(static_cast<int>(guild.Members.size()), info));
    CountMembers(guild);
}

Ref<GuildMemberData> GuildsDataMocker::GenerateMockGuildMember(int index, Ref<ShortGuildInfo> guild)
{
    // Each guild starts at another place in the list of names.
    const auto user = people.GenerateMockUser(TakeName(index + maxMembersPerGuild * nextGuildId));
    user->SocialData->GuildInfo = std::move(guild);

    const Config::GuildRolesCatalog& roles = *catalogs.GuildRolesCatalog;
    const auto* role = index == 0 ? roles.generalCatalogEntry : roles.soldierCatalogEntry;
    const auto member = ToMember(*user, role->id);
    FixedPoint::Random random(index);
    member->WeeklySplitCrowns = member->SeasonCrowns = random.Next(0, 630);
    member->SocialActivity = New<ActiveSocialUser>();
    ActiveSocialUser& activity = *member->SocialActivity;
    activity.CurrentActivity = random.NextDouble() > 0.5 ? SocialActivityType::Offline : SocialActivityType::Online;
    const bool isAwayForDays = random.NextDouble() > 0.5;
    activity.LastOnline = DateTime::Now() - (isAwayForDays ? TimeSpan::FromDays(random.Next(0, 800))
                                                           : TimeSpan::FromMinutes(random.Next(0, 120)));
    return member;
}

// Returns the next unused name. Names must be unique, because a name decides the social id of its user.
const std::string& GuildsDataMocker::TakeName(size_t first) const
{
    const std::vector<std::string>& names = MockUsersName();
    const auto isTaken = [&](const std::string& name) {
        return SocialDataMocker::Find(people.MockUsers, SocialDataMocker::InventUser(catalogs, name)->SocialId) !=
               nullptr;
    };
    for (size_t index = first; index < first + names.size(); ++index)
    {
        if (const std::string& name = names[index % names.size()]; !isTaken(name))
            return name;
    }
    return names[first % names.size()]; // Only if all names are taken. Two users then share a social id.
}

void GuildsDataMocker::GenerateGuildRequests(const GuildInfoFull& guild, int amount)
{
    FixedPoint::Random random = NewRandom();
    auto applicants = SocialDataMocker::Users::New();
    // The number of draws is limited, because all names may already be taken.
    for (size_t draws = 0; std::ssize(applicants) < amount && draws < MockUsersName().size(); ++draws)
    {
        const auto user = SocialDataMocker::InventUser(catalogs, DrawAny(MockUsersName(), random));
        if (SocialDataMocker::Find(people.MockUsers, user->SocialId))
            continue;
        people.MockUsers.Add(user);
        applicants.Add(user);
    }
    GuildRequestsByGuildId[guild.BaseInfo->GuildId] = applicants;
}

void GuildsDataMocker::GeneratePendingRequest(Ref<GuildInfoBase> guild, DateTime expiration)
{
    GuildRequestsByGuildId.At(guild->GuildId).Add(people.GetSocialUserDataForCurrentUser());
    const auto request = New<PendingJoinGuildRequestData>();
    request->Guild = std::move(guild);
    request->ExpirationDateAsLong = expiration.UnixMilliseconds();
    GuildPlayerMembershipInfo->PendingJoinGuildRequests = {request};
}

void GuildsDataMocker::GenerateFewInvitesForPlayer()
{
    auto& invitations = GuildPlayerMembershipInfo->IncomingGuildInvites;
    invitations = List<Ref<PendingGuildInviteData>>::New();
    for (const Guild& guild : MockedGuilds)
    {
        if (invitations.size() == MostInvitations)
            break;
        if (guild->BaseInfo->ApplicationType != GuildApplicationType::InviteOnly)
            continue;

        const auto invitation = New<PendingGuildInviteData>();
        invitation->Guild = guild->BaseInfo;
        invitations.Add(invitation);
    }
}

void GuildsDataMocker::GenerateWeeklySplitLeaderboard()
{
    WeeklySplitLeaderboard = {PlayerGuild()->BaseInfo};
    for (size_t index = 0; index < std::min(RivalsOfAWeek, MockedGuilds.size()); ++index)
    {
        if (MockedGuilds[index] != PlayerGuild())
            WeeklySplitLeaderboard.Add(MockedGuilds[index]->BaseInfo);
    }
    UpdateLeaderboards();
}

GuildsDataMocker::Guild GuildsDataMocker::FindGuild(std::string_view guildId) const
{
    const auto found =
        std::ranges::find_if(MockedGuilds, [&](const Guild& guild) { return guild->BaseInfo->GuildId == guildId; });
    return found == MockedGuilds.end() ? nullptr : *found;
}

Ref<GuildMemberData> GuildsDataMocker::GetGuildMemberDataForCurrentUser() const
{
    return IsUserInGuild() ? PlayerGuild()->TryGetMember(people.GetSocialUserDataForCurrentUser()->SocialId) : nullptr;
}

GuildsDataMocker::Result GuildsDataMocker::CreateGuild(const CreateUpdateGuildParams& parameters)
{
    if (IsUserInGuild() || parameters.Name.empty())
        return ToResult(GuildCreateUpdateRequestResultType::UnknownError);
    if (const Result refusal = CheckGuildParams(parameters))
        return refusal;

    SocialUserData& player = *people.GetSocialUserDataForCurrentUser();
    const auto guild = New<GuildInfoFull>();
    guild->BaseInfo->GuildId = std::to_string(nextGuildId++);
    SetGuildInfoFromCreateUpdateParams(parameters, *guild);
    guild->Members = {ToMember(player, catalogs.GuildRolesCatalog->generalCatalogEntry->id)};
    const int otherMembers = AutoPopulateUserGuildWithMockedUsers ? 10 : 0;
    PopulateGuildWithMockedUsers(*guild, otherMembers);
    UpdateGuildCrowns(*guild);

    MockedGuilds.Add(guild);
    SeasonSplitLeaderboard.Add(guild->BaseInfo);
    GenerateGuildRequests(*guild, /*amount=*/10);
    GuildPlayerMembershipInfo->PendingJoinGuildRequests = nullptr;
    player.SocialData->GuildInfo = ToShortInfo(*guild->BaseInfo);
    SetPlayerGuild(guild);

    const auto result = New<GuildCreateUpdateRequestResult>();
    result->Data = Clone(guild);
    return result;
}

// Returns null if the parameters are valid.
GuildsDataMocker::Result GuildsDataMocker::CheckGuildParams(const CreateUpdateGuildParams& parameters) const
{
    const auto isTaken = [&](const Guild& guild)
    { return guild->BaseInfo->Name == parameters.Name && guild != PlayerGuild(); };
    return std::ranges::any_of(MockedGuilds, isTaken)
               ? ToResult(GuildCreateUpdateRequestResultType::GuildNameNotAvailable)
               : nullptr;
}

void GuildsDataMocker::AddUserToGuild(Guild guild)
{
    AddSoldier(*guild, *people.GetSocialUserDataForCurrentUser());
    SetPlayerGuild(std::move(guild));
}

void GuildsDataMocker::SetPlayerGuild(Guild guild)
{
    GuildPlayerMembershipInfo->GuildInfo = std::move(guild);
    GenerateWeeklySplitLeaderboard();
    OutgoingGuildInvitations.Clear(); // The player sent these invitations for an earlier guild.
}

void GuildsDataMocker::AddSoldier(GuildInfoFull& guild, SocialUserData& user)
{
    user.SocialData->GuildInfo = ToShortInfo(*guild.BaseInfo);
    guild.Members.Add(ToMember(user, catalogs.GuildRolesCatalog->soldierCatalogEntry->id));
    CountMembers(guild);
}

bool GuildsDataMocker::RemoveMember(GuildInfoFull& guild, std::string_view socialId)
{
    const bool wasMember = guild.Members.RemoveIf([&](const auto& member) { return member->SocialId == socialId; }) > 0;
    CountMembers(guild);
    return wasMember;
}

void GuildsDataMocker::UpdateGuildCrowns(GuildInfoFull& guild)
{
    int sum = 0;
    for (const Ref<GuildMemberData>& member : guild.Members)
        sum += member->WeeklySplitCrowns;
    // A guild keeps its crowns when a member leaves. They are never reset, so week and season have the same sum.
    guild.BaseInfo->SeasonCrowns = guild.BaseInfo->WeeklySplitCrowns = std::max(guild.BaseInfo->WeeklySplitCrowns, sum);
}

void GuildsDataMocker::UpdateLeaderboards()
{
    std::ranges::sort(SeasonSplitLeaderboard, std::greater(), [](const auto& guild) { return guild->SeasonCrowns; });
    std::ranges::sort(
        WeeklySplitLeaderboard, std::greater(), [](const auto& guild) { return guild->WeeklySplitCrowns; });
}

}
