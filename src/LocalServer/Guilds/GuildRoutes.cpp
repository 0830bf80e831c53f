#include "LocalServer/Guilds/GuildRoutes.h"

#include "Base/Unicode.h"
#include "Host/Text/ForeignText.h"
#include "LocalServer/Guilds/Look.h"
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
    const bool hasValidName = length >= ShortestName && length <= LongestName && !Look(guild.Name).IsBlank();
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

// Returns the id of an invented player who has waited long enough, or an empty text.
std::string FirstDue(People& people, const Map<std::string, int64_t>& waiting)
{
    for (const auto& [socialId, since] : waiting)
        if (HasPassed(TimeToAnswer, since) && people.TryGetInvented(socialId))
            return socialId;
    return {};
}

}

GuildRoutes::GuildRoutes(GameServer& server) : server(server), people(server.Feature<People>())
{
    const auto get = [this](const std::string& path, Routes::Service service)
    { people.Get("guild/v1/" + path, service); };
    const auto post = [this](const std::string& path, Routes::Service service)
    { people.Post("guild/v1/" + path, service); };
    const auto postWithEmptyAnswer = [&post](const std::string& path, auto change)
    {
        post(path,
            [change](const Request& request)
            {
                change(request.uid, request.Parameter("id"));
                return Answer();
            });
    };

    get("membership", [this](const Request& request) { return Answer::Json(*MembershipOf(request.uid)); });
    get("search", std::bind_front(&GuildRoutes::Search, this));
    get("get/{id}", std::bind_front(&GuildRoutes::GetGuild, this));
    post("create", std::bind_front(&GuildRoutes::Create, this));
    post("update", std::bind_front(&GuildRoutes::Update, this));
    post("join/{id}", [this](const Request& request)
        { return WithMembership<GuildJoinRequestResult>(Join(request.uid, request.Parameter("id")), request.uid); });
    post("leave", std::bind_front(&GuildRoutes::Leave, this));
    post("kick/{id}", std::bind_front(&GuildRoutes::Kick, this));

    get("application/get", std::bind_front(&GuildRoutes::ListApplicants, this));
    post("application/accept", std::bind_front(&GuildRoutes::Accept, this));
    post("application/reject", std::bind_front(&GuildRoutes::Reject, this));
    postWithEmptyAnswer("application/cancel/{id}", [this](const std::string& player, const std::string& guildId)
        { Withdraw(Guilds().TryGet(guildId), &StoredGuild::Applicants, player); });

    get("invite", std::bind_front(&GuildRoutes::ListInvited, this));
    post("invite/create/{id}", std::bind_front(&GuildRoutes::Invite, this));
    postWithEmptyAnswer("invite/cancel/{id}", [this](const std::string& player, const std::string& invited)
        { Withdraw(&GuildWhereAllowed(player, Permission::Invite), &StoredGuild::Invited, invited); });
    postWithEmptyAnswer("invite/reject/{id}", [this](const std::string& player, const std::string& guildId)
        { Withdraw(Guilds().TryGet(guildId), &StoredGuild::Invited, player); });

    // A device that connects again gets the members again.
    subscriptions.push_back(people.OnWent.Subscribe([this](const std::string& player) { sentMembers.erase(player); }));
    subscriptions.push_back(people.OnSecond.Subscribe(this, &GuildRoutes::LetInventedPeopleAct));
    subscriptions.push_back(people.OnSecond.Subscribe(this, &GuildRoutes::SendStatuses));
}

GuildJoinRequestResultType GuildRoutes::Join(const std::string& player, const std::string& guildId)
{
    using enum GuildJoinRequestResultType;
    StoredGuild* guild = Guilds().TryGet(guildId);
    if (Guilds().GuildOf(player))
        return AlreadyMemberOfGuild;
    if (!guild)
        return GuildDoesNotExist;
    if (guild->IsFull())
        return GuildIsFull;

    const GuildInfoBase& info = *guild->Info->BaseInfo;
    const Ref<GuildPlayerMembershipInfo> membership = MembershipOf(player); // also removes old applications
    if (!guild->Invited.Contains(player))
    {
        if (info.ApplicationType == GuildApplicationType::InviteOnly)
            return GuildIsInviteOnly;
        if (membership->IsCoolingDown(guildId))
            return GuildJoinCooldown;
        if (PrestigeOf(player) < PrestigeOfLeague(info.LeagueRequirement))
            return UnknownError; // The game has no result of its own for this case.
        if (info.ApplicationType == GuildApplicationType::RequiresApproval)
        {
            if (membership->PendingJoinGuildRequest())
                return AlreadyAppliedToGuild;
            guild->Applicants[player] = Now();
            Guilds().Publish(*guild, MessageTypes::RefreshGuildJoinRequests);
            return Success;
        }
    }
    Guilds().Admit(*guild, player);
    return Success;
}

Ref<GuildPlayerMembershipInfo> GuildRoutes::MembershipOf(const std::string& player) const
{
    const auto membership = New<GuildPlayerMembershipInfo>();
    for (const Ref<StoredGuild>& guild : Guilds().All())
    {
        if (guild->Member(player))
            membership->GuildInfo = Guilds().Describe(*guild);
        if (const int64_t* until = guild->Unwelcome.TryGet(player); until && Now() < *until)
            membership->GuildRequestsCooldown[guild->Id()] = *until;
        ForgetOldApplicants(*guild); // The player's own application may be too old.
        if (const int64_t* since = guild->Applicants.TryGet(player))
        {
            const auto application = New<PendingJoinGuildRequestData>();
            application->Guild = Guilds().Summarize(*guild);
            application->ExpirationDateAsLong = *since + LifeOfAnApplication;
            membership->PendingJoinGuildRequests = {application};
        }
        if (guild->Invited.Contains(player))
        {
            const auto invitation = New<PendingGuildInviteData>();
            invitation->Guild = Guilds().Summarize(*guild);
            // The guild does not store which member has invited the player.
            invitation->InviterGuildRoleId = GeneralRole;
            membership->IncomingGuildInvites.Add(invitation);
        }
    }
    return membership;
}

StoredGuild& GuildRoutes::GuildWhereAllowed(const std::string& player, Permission permission) const
{
    StoredGuild* guild = Guilds().GuildOf(player);
    if (!guild || !GuildRegister::May(*guild, player, permission))
        throw FormatException(guild ? "Don't have permissions" : "User is not in guild");
    return *guild;
}

int GuildRoutes::PrestigeOf(const std::string& player) const
{
    return people.TryGetAccount(player)->User->ProfileData->PrestigePoints;
}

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
        result.Data = MembershipOf(player);
    return Answer::Json(result);
}

bool GuildRoutes::IsNameTaken(const std::string& name, const StoredGuild* own) const
{
    const Look look(name);
    return std::ranges::any_of(Guilds().All(), [&](const Ref<StoredGuild>& guild)
        { return guild.Get() != own && look.IsLike(Look(guild->Info->BaseInfo->Name)); });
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
        return Refusal<Result>(UnknownError);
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
        return Refusal<Result>(UnknownError);
    const bool hasNewName = guild->Info->BaseInfo->Name != parameters->Name;
    if (hasNewName && IsNameTaken(parameters->Name, guild))
        return Refusal<Result>(GuildNameNotAvailable);

    Logic::SetGuildInfoFromCreateUpdateParams(*parameters, *guild->Info);
    Guilds().Publish(*guild, MessageTypes::RefreshGuildPlayerMembershipInfo);
    Result result;
    result.Data = Guilds().Describe(*guild);
    return Answer::Json(result);
}

Answer GuildRoutes::Leave(const Request& request)
{
    using enum GuildLeaveRequestRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (guild)
        Guilds().Dismiss(*guild, request.uid, StatusType::Left);
    return WithMembership<GuildLeaveRequestResult>(guild ? Success : GuildDoesNotExist, request.uid);
}

Answer GuildRoutes::Kick(const Request& request)
{
    StoredGuild& guild = GuildWhereAllowed(request.uid, Permission::Kick);
    const std::string member = request.Parameter("id");
    if (member == request.uid)
        throw FormatException("Can't kick yourself");
    if (!guild.Member(member))
        throw FormatException("Didn't find member to kick");

    guild.Unwelcome[member] = Now() + Day;
    Guilds().Dismiss(guild, member, StatusType::Kicked);
    return {};
}

Answer GuildRoutes::ListApplicants(const Request& request) const
{
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (guild)
        ForgetOldApplicants(*guild);
    const bool mayKnow = guild && GuildRegister::May(*guild, request.uid, Permission::EditJoinRequests);
    GuildGetJoinRequestsRequestResult result;
    result.Data = ProfilesOf(people, mayKnow ? guild->Applicants : nullptr);
    return Answer::Json(result);
}

Answer GuildRoutes::Accept(const Request& request)
{
    using enum GuildAcceptJoinRequestRequestResultType;
    using Result = GuildAcceptJoinRequestRequestResult;
    const std::string& applicant = request.body;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    if (!guild)
        return Refusal<Result>(NotMemberOfGuild);

    ForgetOldApplicants(*guild);
    if (!GuildRegister::May(*guild, request.uid, Permission::EditJoinRequests))
        return Refusal<Result>(InsufficientGuildRole);
    if (!guild->Applicants.Contains(applicant))
        return Refusal<Result>(UnknownError);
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

        guild->Unwelcome[applicant] = Now() + Day;
        Withdraw(guild, &StoredGuild::Applicants, applicant);
    }
    return Answer::Json(Result());
}

Answer GuildRoutes::ListInvited(const Request& request) const
{
    const StoredGuild* guild = Guilds().GuildOf(request.uid);
    return Answer::Json(ProfilesOf(people, guild ? guild->Invited : nullptr));
}

Answer GuildRoutes::Invite(const Request& request)
{
    using enum GuildInviteRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    const std::string invited = request.Parameter("id");
    if (!guild)
        return Refusal<GuildInviteRequestResult>(NotMemberOfGuild);
    if (!people.Exists(invited) || !GuildRegister::May(*guild, request.uid, Permission::Invite))
        return Refusal<GuildInviteRequestResult>(UnknownError);
    if (Guilds().GuildOf(invited))
        return Refusal<GuildInviteRequestResult>(AlreadyMemberOfGuild);

    guild->Invited[invited] = Now();
    Guilds().Publish(*guild, MessageTypes::RefreshGuildInvites);
    people.Tell(invited, MessageTypes::RefreshGuildInvites);
    GuildInviteRequestResult result;
    result.Data = New<PendingGuildInviteData>();
    result.Data->Guild = Guilds().Summarize(*guild);
    result.Data->InviterGuildRoleId = guild->Member(request.uid)->RoleId;
    return Answer::Json(result);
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

    const std::string invited = FirstDue(people, own->Invited);
    if (!invited.empty() && own->IsFull())
        Withdraw(own, &StoredGuild::Invited, invited); // Other players have taken the last places.
    else if (!invited.empty())
        Guilds().Admit(*own, invited);
    else if (own->Newcomers > 0 && HasPassed(TimeBetweenNewcomers, own->NextNewcomer))
        LetNewcomerJoin(*own);
}

// Invented generals accept every applicant after a while, unless the guild is full. If their guild can only be joined
// by invitation, they invite each player with enough prestige once.
void GuildRoutes::LetGeneralsAct(const std::string& player)
{
    for (const Ref<StoredGuild>& guild : Guilds().All())
    {
        const GuildInfoBase& info = *guild->Info->BaseInfo;
        if (!people.TryGetInvented(guild->General()->SocialId))
            continue;

        const int64_t* since = guild->Applicants.TryGet(player);
        if (since && HasPassed(TimeToAnswer, *since))
        {
            if (guild->IsFull())
                Withdraw(guild.Get(), &StoredGuild::Applicants, player);
            else
                Guilds().Admit(*guild, player);
            return;
        }

        const bool isKnown = guild->Deeds.Contains(player); // was invited before, or has done something for the guild
        if (info.ApplicationType == GuildApplicationType::InviteOnly && !info.IsFull() && !isKnown &&
            PrestigeOf(player) >= std::max(PrestigeToBeInvited, PrestigeOfLeague(info.LeagueRequirement)))
        {
            guild->DeedsOf(player); // adds an entry, so that the player is invited only once
            guild->Invited[player] = Now();
            Guilds().Save();
            people.Tell(player, MessageTypes::RefreshGuildInvites);
        }
    }
}

// Lets a random invented player join the guild. If the guild requires approval, the player only applies. Invented
// players leave room in the guild for the connected players who have no guild.
void GuildRoutes::LetNewcomerJoin(StoredGuild& guild)
{
    const auto isWithoutGuild = [this](const std::string& player) { return !Guilds().GuildOf(player); };
    const size_t awaited = std::ranges::count_if(people.Connected(), isWithoutGuild);
    const GuildApplicationType type = guild.Info->BaseInfo->ApplicationType;
    const bool hasRoom = guild.Info->Members.size() + guild.Applicants.size() + awaited < PlacesForInventedPeople;
    const InventedPlayer* newcomer = people.DrawInvented();
    const bool isSuitable = newcomer && newcomer->skill >= InventedPlayers::LeastSkillInGuilds && !newcomer->guild &&
                            isWithoutGuild(newcomer->socialId);
    if (type == GuildApplicationType::InviteOnly || !hasRoom || !isSuitable)
        return;

    --guild.Newcomers;
    guild.NextNewcomer = Now(); // The next newcomer comes TimeBetweenNewcomers after this time.
    if (type == GuildApplicationType::FreeToJoin)
        return Guilds().Admit(guild, newcomer->socialId);
    guild.Applicants[newcomer->socialId] = Now();
    Guilds().Publish(guild, MessageTypes::RefreshGuildJoinRequests);
}

// Each message makes the device request the season again. Therefore no message is sent when only invented members go
// online or offline.
void GuildRoutes::SendStatuses(const std::string& player)
{
    const StoredGuild* guild = Guilds().GuildOf(player);
    if (!guild)
        return;

    std::string members;
    for (const Ref<GuildMemberData>& member : guild->Info->Members)
        members += member->SocialId + (people.IsConnected(member->SocialId) ? "+" : "-");
    if (sentMembers[player] == members)
        return;

    sentMembers[player] = members;
    SocialMessage message(MessageTypes::GuildMemberOnlineStatus);
    for (const Ref<GuildMemberData>& member : guild->Info->Members)
        message.Statuses.Add(people.StatusOf(member->SocialId));
    people.Tell(player, message);
}

}
