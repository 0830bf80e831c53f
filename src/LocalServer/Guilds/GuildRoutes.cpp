#include "LocalServer/Guilds/GuildRoutes.h"

#include "Base/Unicode.h"
#include "Host/Text/ForeignText.h"
#include "LocalServer/Guilds/VisibleName.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/ServerTables.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;

namespace
{

constexpr int64_t Day = 86'400'000;
constexpr int64_t TimeToAnswer = 6'000;
constexpr int64_t TimeBetweenNewcomers = 20'000;
constexpr int64_t LifeOfAnApplication = 14 * Day;
constexpr size_t PlacesForInventedPeople = 8; // A guild has ten places. The last two are kept for friends.
constexpr int PrestigeToBeInvited = 1000;

constexpr size_t ShortestName = 3;
constexpr size_t LongestName = 20;
constexpr size_t LongestDescription = 140;
constexpr size_t LongestIds = 200; // for all ids of a guild together

bool HasValidTexts(const CreateUpdateGuildParams& guild)
{
    const size_t length = CharactersOf(guild.Name).size();
    const bool hasValidName = length >= ShortestName && length <= LongestName && !VisibleName(guild.Name).IsBlank();
    // The ids are stored without any other check, but together they must not be too long.
    const GuildCrestData& crest = guild.CrestData;
    const std::string ids =
        guild.CountryFlag + guild.LeagueRequirement + crest.FrameId + crest.IconId + crest.PatternId;
    return hasValidName && CharactersOf(guild.Description).size() <= LongestDescription && ids.size() <= LongestIds;
}

Ref<CreateUpdateGuildParams> ReadParameters(const Request& request)
{
    const auto parameters = request.Read<CreateUpdateGuildParams>();
    // ToOneLine cuts off nothing here, because HasValidTexts must see the real lengths.
    parameters->Name = Host::ToOneLine(parameters->Name, parameters->Name.size());
    parameters->Description = Host::ToOneLine(parameters->Description, parameters->Description.size());
    return parameters;
}

void ForgetOldApplicants(StoredGuild& guild)
{
    guild.Applicants.RemoveIf([](const std::string&, int64_t since) { return Now() >= since + LifeOfAnApplication; });
}

template<class Result, class Type>
Answer Refusal(Type type)
{
    Result result;
    result.SetResultType(type);
    return Answer::Json(result);
}

// Returns an invented player (played by this server) who answers the invitation now, or null. Invented players take
// some time to answer.
const InventedPlayer* TryFindAnsweringPlayer(People& people, const Map<std::string, int64_t>& invited)
{
    for (const auto& [socialId, since] : invited)
    {
        const InventedPlayer* player = people.TryGetInvented(socialId);
        if (player && HasPassed(TimeToAnswer, since))
            return player;
    }
    return nullptr;
}

Ref<PendingGuildInviteData> ToInvitation(Ref<GuildInfoBase> guild, const std::string& inviterRole)
{
    const auto invitation = New<PendingGuildInviteData>();
    invitation->Guild = std::move(guild);
    invitation->InviterGuildRoleId = inviterRole;
    return invitation;
}

}

GuildRoutes::GuildRoutes(GameServer& server) : server(server), people(server.Feature<People>())
{
    const auto get = [this](const std::string& path, Routes::Service service)
    { people.Get("guild/v1/" + path, service); };
    const auto post = [this](const std::string& path, Routes::Service service)
    { people.Post("guild/v1/" + path, service); };

    get("membership", [this](const Request& request) { return Answer::Json(*UpdateMembershipOf(request.uid)); });
    get("search", std::bind_front(&GuildRoutes::Search, this));
    get("get/{id}", std::bind_front(&GuildRoutes::GetGuild, this));
    post("create", std::bind_front(&GuildRoutes::Create, this));
    post("update", std::bind_front(&GuildRoutes::Update, this));
    post("join/{id}", std::bind_front(&GuildRoutes::Join, this));
    post("leave", std::bind_front(&GuildRoutes::Leave, this));
    post("kick/{id}", std::bind_front(&GuildRoutes::Kick, this));

    get("application/get", std::bind_front(&GuildRoutes::ListApplicants, this));
    post("application/accept", std::bind_front(&GuildRoutes::Accept, this));
    post("application/reject", std::bind_front(&GuildRoutes::Reject, this));
    post("application/cancel/{id}", std::bind_front(&GuildRoutes::CancelApplication, this));

    get("invite", std::bind_front(&GuildRoutes::ListInvited, this));
    post("invite/create/{id}", std::bind_front(&GuildRoutes::Invite, this));
    post("invite/cancel/{id}", std::bind_front(&GuildRoutes::CancelInvitation, this));
    post("invite/reject/{id}", std::bind_front(&GuildRoutes::RejectInvitation, this));

    // A device that connects again gets the statuses again.
    subscriptions.push_back(
        people.OnWent.Subscribe([this](const std::string& player) { sentConnections.erase(player); }));
    subscriptions.push_back(people.OnSecond.Subscribe(this, &GuildRoutes::LetInventedPeopleAct));
    subscriptions.push_back(people.OnSecond.Subscribe(this, &GuildRoutes::SendStatuses));
}

// Removes old applications, then returns the player's guild, application and invitations.
Ref<GuildPlayerMembershipInfo> GuildRoutes::UpdateMembershipOf(const std::string& player) const
{
    const auto membership = New<GuildPlayerMembershipInfo>();
    for (const Ref<StoredGuild>& guild : Guilds().All())
    {
        if (guild->Member(player))
            membership->GuildInfo = Guilds().Describe(*guild);
        const int64_t* cooldownEnd = guild->NeedsInvitationUntil.TryGet(player);
        if (cooldownEnd && Now() < *cooldownEnd)
            membership->GuildRequestsCooldown[guild->Id()] = *cooldownEnd;

        ForgetOldApplicants(*guild);
        if (const int64_t* since = guild->Applicants.TryGet(player))
        {
            const auto application = New<PendingJoinGuildRequestData>();
            application->Guild = Guilds().Summarize(*guild);
            application->ExpirationDateAsLong = *since + LifeOfAnApplication;
            membership->PendingJoinGuildRequests = {application}; // A player can apply to one guild at a time.
        }
        // The guild does not store which member has invited the player, so the general is named.
        if (guild->Invited.Contains(player))
            membership->IncomingGuildInvites.Add(ToInvitation(Guilds().Summarize(*guild), GeneralRole));
    }
    return membership;
}

StoredGuild& GuildRoutes::GuildWhereAllowed(const std::string& player, Permission permission) const
{
    StoredGuild* guild = Guilds().GuildOf(player);
    if (!guild)
        throw BadRequestException("User is not in guild");
    if (!GuildRegister::May(*guild, player, permission))
        throw BadRequestException("Don't have permissions");
    return *guild;
}

int GuildRoutes::PrestigeOf(const std::string& player) const
{
    return people.TryGetAccount(player)->User->ProfileData->PrestigePoints;
}

// Returns the prestige points that a guild with this league requirement demands. They are 0 without a requirement.
int GuildRoutes::PrestigeOfLeague(std::string_view leagueId) const
{
    const Logic::LeagueIntermediateMilestonesList leagues(
        server.Feature<ServerTables>().Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList));
    return leagues.HasLeague(leagueId) ? leagues.GetPrestigePointsToUnlockLeague(leagueId) : 0;
}

template<class Result, class Type>
Answer GuildRoutes::WithMembership(Type type, const std::string& player) const
{
    Result result;
    result.SetResultType(type);
    if (result.IsSuccess())
        result.Data = UpdateMembershipOf(player);
    return Answer::Json(result);
}

// Returns true if another guild has a name that looks the same. The guild `ignored` may have such a name.
bool GuildRoutes::IsNameTaken(const std::string& name, const StoredGuild* ignored) const
{
    const VisibleName wanted(name);
    return std::ranges::any_of(Guilds().All(), [&](const Ref<StoredGuild>& guild)
        { return guild.Get() != ignored && wanted.LooksLike(VisibleName(guild->Info->BaseInfo->Name)); });
}

Answer GuildRoutes::Search(const Request& request) const
{
    const SearchGuildParams search{
        .Query = request.Query("q"),
        .MinimalMembers = std::atoi(request.Query("mM").substr(0, 3).c_str()), // A long number could overflow.
        .CountryFlag = request.Query("cF"),
        .LeagueRequirement = request.Query("lR"),
        .OnlyCanJoin = request.Query("oCJ") == "True",
    };
    const auto prestigeOfLeague = std::bind_front(&GuildRoutes::PrestigeOfLeague, this);
    const int prestige = PrestigeOf(request.uid);
    auto found = List<Ref<GuildInfoBase>>::New();
    for (const Ref<StoredGuild>& guild : Guilds().All())
        if (Logic::DoesGuildMatchSearchParams(*guild->Info, search, prestigeOfLeague, prestige))
            found.Add(Guilds().Summarize(*guild));
    return Answer::Json(found);
}

Answer GuildRoutes::GetGuild(const Request& request) const
{
    const StoredGuild* guild = Guilds().TryGet(request.Parameter("id"));
    return guild ? Answer::Json(*Guilds().Describe(*guild)) : Answer{.status = 404};
}

Answer GuildRoutes::Create(const Request& request)
{
    using enum GuildCreateUpdateRequestResultType;
    using Result = GuildCreateUpdateRequestResult;
    const auto parameters = ReadParameters(request);
    if (Guilds().GuildOf(request.uid))
        return Refusal<Result>(AlreadyMemberOfGuild);
    if (!HasValidTexts(*parameters))
        return Refusal<Result>(UnknownError); // The game has no result of its own for this case.
    if (IsNameTaken(parameters->Name))
        return Refusal<Result>(GuildNameNotAvailable);

    Result result;
    result.Data = Guilds().Describe(Guilds().FoundGuild(*parameters, request.uid));
    return Answer::Json(result);
}

Answer GuildRoutes::Update(const Request& request)
{
    using enum GuildCreateUpdateRequestResultType;
    using Result = GuildCreateUpdateRequestResult;
    const auto parameters = ReadParameters(request);
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Refusal<Result>(NotMemberOfGuild);
    if (!GuildRegister::May(*guild, request.uid, Permission::EditGuild))
        return Refusal<Result>(InsufficientGuildRole);
    if (!HasValidTexts(*parameters))
        return Refusal<Result>(UnknownError); // The game has no result of its own for this case.
    // A guild may keep its name, even if an older version has allowed another guild with a similar name.
    const bool hasNewName = guild->Info->BaseInfo->Name != parameters->Name;
    if (hasNewName && IsNameTaken(parameters->Name, guild))
        return Refusal<Result>(GuildNameNotAvailable);

    Logic::SetGuildInfoFromCreateUpdateParams(*parameters, *guild->Info);
    Guilds().Publish(*guild, MessageTypes::RefreshGuildPlayerMembershipInfo);
    Result result;
    result.Data = Guilds().Describe(*guild);
    return Answer::Json(result);
}

Answer GuildRoutes::Join(const Request& request)
{
    return WithMembership<GuildJoinRequestResult>(TryJoin(request.uid, request.Parameter("id")), request.uid);
}

GuildJoinRequestResultType GuildRoutes::TryJoin(const std::string& player, const std::string& guildId)
{
    using enum GuildJoinRequestResultType;
    StoredGuild* guild = Guilds().TryGet(guildId);
    if (Guilds().GuildOf(player))
        return AlreadyMemberOfGuild;
    if (!guild)
        return GuildDoesNotExist;
    if (guild->IsFull())
        return GuildIsFull;

    const Ref<GuildPlayerMembershipInfo> membership = UpdateMembershipOf(player);
    if (!guild->Invited.Contains(player))
    {
        const GuildJoinRequestResultType result = CheckUninvited(player, *guild, *membership);
        if (result != Success)
            return result;
        if (guild->Info->BaseInfo->ApplicationType == GuildApplicationType::RequiresApproval)
        {
            Apply(player, *guild);
            return Success;
        }
    }
    Guilds().Admit(*guild, player);
    return Success;
}

// Returns Success if a player without an invitation can join the guild, or apply to it.
GuildJoinRequestResultType GuildRoutes::CheckUninvited(
    const std::string& player, const StoredGuild& guild, const GuildPlayerMembershipInfo& membership) const
{
    using enum GuildJoinRequestResultType;
    const GuildInfoBase& info = *guild.Info->BaseInfo;
    if (info.ApplicationType == GuildApplicationType::InviteOnly)
        return GuildIsInviteOnly;
    if (membership.IsCoolingDown(guild.Id()))
        return GuildJoinCooldown;
    if (PrestigeOf(player) < PrestigeOfLeague(info.LeagueRequirement))
        return UnknownError; // The game has no result of its own for this case.
    if (info.ApplicationType == GuildApplicationType::RequiresApproval && membership.PendingJoinGuildRequest())
        return AlreadyAppliedToGuild;
    return Success;
}

void GuildRoutes::Apply(const std::string& player, StoredGuild& guild)
{
    guild.Applicants[player] = Now();
    Guilds().Publish(guild, MessageTypes::RefreshGuildJoinRequests);
}

Answer GuildRoutes::Leave(const Request& request)
{
    using enum GuildLeaveRequestRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Refusal<GuildLeaveRequestResult>(GuildDoesNotExist);

    Guilds().Dismiss(*guild, request.uid, StatusType::Left);
    return WithMembership<GuildLeaveRequestResult>(Success, request.uid);
}

Answer GuildRoutes::Kick(const Request& request)
{
    StoredGuild& guild = GuildWhereAllowed(request.uid, Permission::Kick);
    const std::string member = request.Parameter("id");
    if (member == request.uid)
        throw BadRequestException("Can't kick yourself");
    if (!guild.Member(member))
        throw BadRequestException("Didn't find member to kick");

    guild.NeedsInvitationUntil[member] = Now() + Day;
    Guilds().Dismiss(guild, member, StatusType::Kicked);
    return {};
}

Answer GuildRoutes::ListApplicants(const Request& request) const
{
    GuildGetJoinRequestsRequestResult result;
    result.Data = List<Ref<SocialUserData>>::New(); // Stays empty for players who may not accept applicants.
    if (StoredGuild* guild = Guilds().GuildOf(request.uid))
    {
        ForgetOldApplicants(*guild);
        if (GuildRegister::May(*guild, request.uid, Permission::EditJoinRequests))
            result.Data = ProfilesOf(people, guild->Applicants);
    }
    return Answer::Json(result);
}

Answer GuildRoutes::Accept(const Request& request)
{
    using enum GuildAcceptJoinRequestRequestResultType;
    using Result = GuildAcceptJoinRequestRequestResult;
    const std::string& applicant = request.body; // The body is only the social id.
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Refusal<Result>(NotMemberOfGuild);

    ForgetOldApplicants(*guild);
    if (!GuildRegister::May(*guild, request.uid, Permission::EditJoinRequests))
        return Refusal<Result>(InsufficientGuildRole);
    if (!guild->Applicants.Contains(applicant))
        return Refusal<Result>(UnknownError); // The application was withdrawn or is too old.
    if (guild->IsFull())
        return Refusal<Result>(GuildIsFull);

    Guilds().Admit(*guild, applicant);
    return WithMembership<Result>(Success, request.uid);
}

Answer GuildRoutes::Reject(const Request& request)
{
    using enum GuildRejectJoinRequestsRequestResultType;
    using Result = GuildRejectJoinRequestRequestsResult;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Refusal<Result>(NotMemberOfGuild);
    if (!GuildRegister::May(*guild, request.uid, Permission::EditJoinRequests))
        return Refusal<Result>(InsufficientGuildRole);

    for (const std::string& applicant : ReadJson<List<std::string>>(request.body))
    {
        if (!guild->Applicants.Contains(applicant))
            continue;

        guild->NeedsInvitationUntil[applicant] = Now() + Day;
        Withdraw(guild, &StoredGuild::Applicants, applicant);
    }
    return Answer::Json(Result());
}

Answer GuildRoutes::CancelApplication(const Request& request)
{
    Withdraw(Guilds().TryGet(request.Parameter("id")), &StoredGuild::Applicants, request.uid);
    return {};
}

Answer GuildRoutes::ListInvited(const Request& request) const
{
    const StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Answer::Json(List<Ref<SocialUserData>>::New());
    return Answer::Json(ProfilesOf(people, guild->Invited));
}

Answer GuildRoutes::Invite(const Request& request)
{
    using enum GuildInviteRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    const std::string invited = request.Parameter("id");
    if (!guild)
        return Refusal<GuildInviteRequestResult>(NotMemberOfGuild);
    if (!people.Exists(invited) || !GuildRegister::May(*guild, request.uid, Permission::Invite))
        return Refusal<GuildInviteRequestResult>(UnknownError); // The game has no results of its own for these cases.
    if (Guilds().GuildOf(invited))
        return Refusal<GuildInviteRequestResult>(AlreadyMemberOfGuild);

    guild->Invited[invited] = Now();
    Guilds().Publish(*guild, MessageTypes::RefreshGuildInvites);
    people.Tell(invited, MessageTypes::RefreshGuildInvites);
    GuildInviteRequestResult result;
    result.Data = ToInvitation(Guilds().Summarize(*guild), guild->Member(request.uid)->RoleId);
    return Answer::Json(result);
}

Answer GuildRoutes::CancelInvitation(const Request& request)
{
    StoredGuild& guild = GuildWhereAllowed(request.uid, Permission::Invite);
    Withdraw(&guild, &StoredGuild::Invited, request.Parameter("id"));
    return {};
}

Answer GuildRoutes::RejectInvitation(const Request& request)
{
    Withdraw(Guilds().TryGet(request.Parameter("id")), &StoredGuild::Invited, request.uid);
    return {};
}

void GuildRoutes::Withdraw(
    StoredGuild* guild, Map<std::string, int64_t> StoredGuild::*list, const std::string& socialId)
{
    if (!guild || !(guild->*list).Remove(socialId))
        return;

    Guilds().Publish(*guild,
        list == &StoredGuild::Invited ? MessageTypes::RefreshGuildInvites : MessageTypes::RefreshGuildJoinRequests);
    people.Tell(socialId, MessageTypes::RefreshGuildPlayerMembershipInfo);
}

// ---- What invented people do ----

// Called every second for each connected player.
void GuildRoutes::LetInventedPeopleAct(const std::string& player)
{
    StoredGuild* own = Guilds().GuildOf(player);
    if (!own)
        return LetGeneralsAct(player);

    const InventedPlayer* answering = TryFindAnsweringPlayer(people, own->Invited);
    if (answering && own->IsFull())
        Withdraw(own, &StoredGuild::Invited, answering->socialId); // Other players have taken the last places.
    else if (answering)
        Guilds().Admit(*own, answering->socialId);
    else if (own->Newcomers > 0 && HasPassed(TimeBetweenNewcomers, own->LastNewcomer))
        LetNewcomerJoin(*own);
}

// Lets the invented generals (played by this server) answer the player's application, or invite the player. They accept
// every applicant after a while, unless the guild is full.
void GuildRoutes::LetGeneralsAct(const std::string& player)
{
    for (const Ref<StoredGuild>& guild : Guilds().All())
    {
        if (!people.TryGetInvented(guild->General()->SocialId))
            continue;

        const int64_t* since = guild->Applicants.TryGet(player);
        if (since && HasPassed(TimeToAnswer, *since))
        {
            AnswerApplicant(player, *guild);
            return; // The player may be a member now, so no other guild may answer or invite.
        }
        InviteOnce(player, *guild);
    }
}

void GuildRoutes::AnswerApplicant(const std::string& player, StoredGuild& guild)
{
    if (guild.IsFull())
        Withdraw(&guild, &StoredGuild::Applicants, player);
    else
        Guilds().Admit(guild, player);
}

// Invites a player with enough prestige if the guild can only be joined by invitation.
void GuildRoutes::InviteOnce(const std::string& player, StoredGuild& guild)
{
    const GuildInfoBase& info = *guild.Info->BaseInfo;
    const bool isKnown = guild.Deeds.Contains(player); // was invited before, or has done something for the guild
    if (isKnown || info.ApplicationType != GuildApplicationType::InviteOnly || info.IsFull())
        return;
    if (PrestigeOf(player) < std::max(PrestigeToBeInvited, PrestigeOfLeague(info.LeagueRequirement)))
        return;

    guild.Deeds[player] = New<Deeds>(); // This entry prevents a second invitation.
    guild.Invited[player] = Now();
    Guilds().Save();
    people.Tell(player, MessageTypes::RefreshGuildInvites);
}

// Draws a random invented player. If the guild has room and the player is suitable, the player joins the guild, or
// applies if the guild requires approval.
void GuildRoutes::LetNewcomerJoin(StoredGuild& guild)
{
    const auto isWithoutGuild = [this](const std::string& player) { return !Guilds().GuildOf(player); };
    const InventedPlayer* newcomer = people.DrawInvented();
    if (!newcomer || newcomer->skill < InventedPlayers::LeastSkillInGuilds)
        return;
    // Members of invented guilds never change to another guild, because the leaderboard always shows their first guild.
    if (newcomer->guild || !isWithoutGuild(newcomer->socialId))
        return;

    // Connected players without a guild may want to join, so invented players leave room for them.
    const size_t awaited = std::ranges::count_if(people.Connected(), isWithoutGuild);
    const GuildApplicationType type = guild.Info->BaseInfo->ApplicationType;
    const bool hasRoom = guild.Info->Members.size() + guild.Applicants.size() + awaited < PlacesForInventedPeople;
    if (type == GuildApplicationType::InviteOnly || !hasRoom)
        return;

    --guild.Newcomers;
    guild.LastNewcomer = Now();
    if (type == GuildApplicationType::FreeToJoin)
        Guilds().Admit(guild, newcomer->socialId);
    else
        Apply(newcomer->socialId, guild);
}

// Sends the online status of the real guild members if one of them has joined, left, connected or disconnected. The
// statuses of invented members are only part of the guild that the device loads. They cause no message, because each
// message makes the device request the guild season again.
void GuildRoutes::SendStatuses(const std::string& player)
{
    const StoredGuild* guild = Guilds().GuildOf(player);
    if (!guild)
        return;

    std::string connections; // such as "1234567+7654321-": the first member is connected, the second is not
    SocialMessage message(MessageTypes::GuildMemberOnlineStatus);
    for (const Ref<GuildMemberData>& member : guild->Info->Members)
    {
        if (people.TryGetInvented(member->SocialId))
            continue;
        connections += member->SocialId + (people.IsConnected(member->SocialId) ? "+" : "-");
        message.Statuses.Add(people.StatusOf(member->SocialId));
    }
    if (sentConnections[player] == connections)
        return;

    sentConnections[player] = connections;
    people.Tell(player, message);
}

}
