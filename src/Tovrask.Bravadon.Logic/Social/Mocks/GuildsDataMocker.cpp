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
constexpr int MockedUsersInPlayerGuild = 10;
constexpr int ApplicantsOfPlayerGuild = 10;
constexpr std::array ApplicationTypes = {
    GuildApplicationType::FreeToJoin, GuildApplicationType::RequiresApproval, GuildApplicationType::InviteOnly};
constexpr std::array LeagueRequirements = {
    "UndeadLeague", "UndeadLeague", "ForestLeague", "ForestLeague", "LavaLeague"};

GuildsDataMocker::Result ToResult(GuildCreateUpdateRequestResultType type)
{
    const auto result = New<GuildCreateUpdateRequestResult>();
    result->SetResultType(type);
    return result;
}

Ref<ActiveSocialUser> InventActivity(FixedPoint::Random& random)
{
    const auto activity = New<ActiveSocialUser>();
    activity->CurrentActivity = random.NextDouble() > 0.5 ? SocialActivityType::Offline : SocialActivityType::Online;
    const bool isAwayForDays = random.NextDouble() > 0.5;
    activity->LastOnline =
        DateTime::Now() -
        (isAwayForDays ? TimeSpan::FromDays(random.Next(0, 800)) : TimeSpan::FromMinutes(random.Next(0, 120)));
    return activity;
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
    while (nextGuildId < std::ssize(MockGuildName))
    {
        const Guild guild = GenerateMockGuild(nextGuildId);
        MockedGuilds.Add(guild);
        SeasonSplitLeaderboard.Add(guild->BaseInfo);
        WeeklySplitLeaderboard.Add(guild->BaseInfo);
        ++nextGuildId; // Guilds that the player creates later continue with this id.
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
    if (number > 0) // The first guild is always free to join.
        info.ApplicationType = DrawAny(ApplicationTypes, random);
    info.LeagueRequirement = DrawAny(LeagueRequirements, random);
    info.CountryFlag = DrawAny(Localization::CountryCodes::Countries, random);
    info.CrestData = {
        .FrameId = pick(catalogs.GuildCrestFrameCatalog),
        .IconId = pick(catalogs.GuildCrestIconCatalog),
        .PatternId = pick(catalogs.GuildCrestPatternCatalog),
    };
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
    // Each guild uses another part of the list of names.
    const int nameIndex = index + maxMembersPerGuild * nextGuildId;
    const auto user = people.GenerateMockUser(GetUnusedName(nameIndex));
    user->SocialData->GuildInfo = std::move(guild);

    const Config::GuildRolesCatalog& roles = *catalogs.GuildRolesCatalog;
    const auto* role = index == 0 ? roles.generalCatalogEntry : roles.soldierCatalogEntry;
    const auto member = ToMember(*user, role->id);
    FixedPoint::Random random(/*seed=*/index); // The member is the same in every run.
    member->SeasonCrowns = random.Next(0, 630);
    member->WeeklySplitCrowns = member->SeasonCrowns;
    member->SocialActivity = InventActivity(random);
    return member;
}

// Returns the first unused name from this index on. If all names are used, two users get the same name.
const std::string& GuildsDataMocker::GetUnusedName(size_t firstIndex) const
{
    const std::vector<std::string>& names = MockUsersName();
    const auto isUsed = [&](const std::string& name)
    {
        // Two names may give the same social id, so the ids are compared.
        const std::string socialId = SocialDataMocker::InventUser(catalogs, name)->SocialId;
        return SocialDataMocker::Find(people.MockUsers, socialId) != nullptr;
    };
    for (size_t offset = 0; offset < names.size(); ++offset)
    {
        const std::string& name = names[(firstIndex + offset) % names.size()];
        if (!isUsed(name))
            return name;
    }
    return names[firstIndex % names.size()];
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
        if (guild->BaseInfo->ApplicationType != GuildApplicationType::InviteOnly) // The player needs no invitation.
            continue;

        const auto invitation = New<PendingGuildInviteData>();
        invitation->Guild = guild->BaseInfo;
        invitations.Add(invitation);
    }
}

// The player must be in a guild.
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
    PopulateGuildWithMockedUsers(*guild, AutoPopulateUserGuildWithMockedUsers ? MockedUsersInPlayerGuild : 0);
    UpdateGuildCrowns(*guild);
    GenerateGuildRequests(*guild, ApplicantsOfPlayerGuild);
    MockedGuilds.Add(guild);
    SeasonSplitLeaderboard.Add(guild->BaseInfo);

    player.SocialData->GuildInfo = ToShortInfo(*guild->BaseInfo);
    GuildPlayerMembershipInfo->PendingJoinGuildRequests = nullptr; // withdraws the request for another guild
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
