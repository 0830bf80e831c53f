#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

template<class Result>
bool Succeeded(const ApiCallResult<Ref<Result>>& result)
{
    return result.Response && result.Response->IsSuccess();
}

// If a connection breaks, Qt may send the request again. The server may then refuse the second request because the
// first one has succeeded. The player's current guild shows whether this is the case.
template<class Result>
bool IsMemberAlready(const ApiCallResult<Ref<Result>>& result)
{
    return result.Response &&
           result.Response->ResultType() == decltype(result.Response->ResultType())::AlreadyMemberOfGuild;
}

// The result of a failed request. A refusal by the server counts as an error, too.
template<class Result>
ApiCallResult<> Failure(const ApiCallResult<Result>& result)
{
    return result.DidServerRespond() ? ApiCallResult<>::Error() : result.WithoutData();
}

// Returns the ids that are still current, without duplicates.
template<class IsCurrent>
List<std::string> KeepCurrent(const List<std::string>& seen, IsCurrent isCurrent)
{
    auto kept = List<std::string>::New();
    for (const std::string& id : seen)
    {
        if (isCurrent(id) && !kept.Contains(id))
            kept.Add(id);
    }
    return kept;
}

// Stores the id of the player's guild, and whether the player must see a message about the change.
void StoreGuildId(Data::GuildsData& stored, const std::string& guildId)
{
    const bool hadGuild = !stored.GuildId.empty();
    const bool hasGuild = !guildId.empty();
    if (hasGuild)
        stored.HasBeenKickedFromGuild = false; // A player who has a guild again need not be told about the kick.
    else if (hadGuild)
        stored.HasBeenKickedFromGuild = true; // LeaveGuildAsync resets this if the player has left voluntarily.
    if (hadGuild != hasGuild)
        stored.ShowGuildLegalCompliance = hasGuild;
    stored.GuildId = guildId;
}

}

GuildsHandler::GuildsHandler(ISocialMessageHandler& messageHandler, ISocialBackendHandler& apiHandler,
    const SocialIdentity& identity, const UserContext& user)
    : apiHandler(apiHandler), identity(identity), user(user)
{
    const auto on = [&](MessageTypes type, auto handler)
    { subscriptions.push_back(messageHandler.On(type).Subscribe(handler)); };
    const auto fetchMembershipAndInvites = [this]
    {
        membershipFetch.RepeatInTurn();
        invitesFetch.RepeatInTurn();
    };
    const auto fetchJoinRequestsAndMembership = [this]
    {
        if (!membership)
            return; // The first membership is still being requested.

        joinRequestsFetch.RepeatInTurn();
        membershipFetch.RepeatInTurn(); // After an accepted join request, the guild has a new member.
    };
    on(MessageTypes::RefreshGuildInvites, fetchMembershipAndInvites);
    on(MessageTypes::RefreshGuildPlayerMembershipInfo, fetchMembershipAndInvites);
    on(MessageTypes::RefreshGuildJoinRequests, fetchJoinRequestsAndMembership);
    on(MessageTypes::GuildMemberOnlineStatus, [this](const Ref<SocialMessage>& message) { OnStatuses(message); });
    Refresh();
}

void GuildsHandler::Refresh()
{
    if (!apiHandler.IsReady())
    {
        readySubscription = apiHandler.OnBecomeReady.Subscribe([this] { Refresh(); });
        return;
    }
    readySubscription.End();
    membershipFetch.Start();
    invitesFetch.Start();
    joinRequestsFetch.Start();
}

// Called after each new connection. Everything is requested again, because messages may have been lost.
void GuildsHandler::CatchUp()
{
    membershipFetch.Repeat();
    invitesFetch.Repeat();
    joinRequestsFetch.Repeat();
}

Task<> GuildsHandler::ReloadMembership()
{
    ++changes;
    return membershipFetch.RepeatUntilDone();
}

// Clears the data of the previous player.
void GuildsHandler::Forget()
{
    ++changes; // A membership that is still being requested will be ignored.
    membership = nullptr;
    joinRequests.clear();
    areJoinRequestsLoaded = false;
    outgoingInvites.Clear();
}

Ref<GuildMemberData> GuildsHandler::GetPlayerGuildMemberData()
{
    const Ref<GuildMemberData> member = FindMember(identity.SocialId());
    if (GetGuild() && !member)
        Repair(); // The cached guild does not contain the player, so it is outdated and is requested again.
    return member;
}

GuildsHandler::Answer<GuildInfoFull> GuildsHandler::GetGuildInfoAsync(const std::string& guildId)
{
    return HandleApiCallExceptions(apiHandler.GetGuildInfo(guildId));
}

Task<ApiCallResult<List<Ref<GuildInfoBase>>>> GuildsHandler::SearchGuilds(
    const std::optional<SearchGuildParams>& filter)
{
    return HandleApiCallExceptions(apiHandler.SearchGuilds(filter));
}

GuildsHandler::Answer<GuildCreateUpdateRequestResult> GuildsHandler::CreateGuildAsync(
    const CreateUpdateGuildParams& guild)
{
    return CreateOrUpdateGuild(apiHandler.CreateGuild(guild), guild.Name);
}

GuildsHandler::Answer<GuildCreateUpdateRequestResult> GuildsHandler::UpdateGuildAsync(
    const CreateUpdateGuildParams& guild)
{
    return CreateOrUpdateGuild(apiHandler.UpdateGuild(guild), guild.Name);
}

GuildsHandler::Answer<GuildJoinRequestResult> GuildsHandler::JoinGuild(std::string guildId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.JoinGuild(guildId));
    if (Succeeded(result))
        StoreChange(result.Response->Data);
    else if (result.Response) // The server may refuse because an earlier attempt has succeeded.
        co_await membershipFetch.RepeatOnce();
    co_return result;
}

Task<ApiCallResult<>> GuildsHandler::CancelJoinRequest()
{
    const Ref<PendingJoinGuildRequestData> request = membership ? membership->PendingJoinGuildRequest() : nullptr;
    if (!request)
        co_return ApiCallResult<>::Error();

    const std::string guildId = request->Guild->GuildId;
    const auto result = co_await HandleApiCallExceptions(apiHandler.CancelJoinRequest(guildId));
    if (result.IsSuccess() && membership)
    {
        const Membership changed = Clone(membership);
        changed->PendingJoinGuildRequests.RemoveIf([&](const auto& open) { return open->Guild->GuildId == guildId; });
        StoreChange(changed);
    }
    co_return result;
}

Task<ApiCallResult<>> GuildsHandler::RejectIncomingInviteRequest(std::string guildId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.RejectIncomingInviteRequest(guildId));
    if (result.IsSuccess() && membership)
    {
        const Membership changed = Clone(membership);
        changed->IncomingGuildInvites.RemoveIf([&](const auto& invite) { return invite->Guild->GuildId == guildId; });
        StoreChange(changed);
    }
    co_return result;
}

Task<ApiCallResult<>> GuildsHandler::LeaveGuildAsync()
{
    const TaskSource<> end = endOfLeaving.emplace(); // AskForMembership waits for the end of this function.
    const Finally reportEnd([&] { end.SetResult(); });
    const auto result = co_await HandleApiCallExceptions(apiHandler.LeaveGuild());
    // An earlier request may have succeeded, although its answer was lost.
    const bool hasLeftBefore =
        result.Response && result.Response->ResultType() == GuildLeaveRequestRequestResultType::GuildDoesNotExist;
    if (!Succeeded(result) && !hasLeftBefore)
        co_return Failure(result); // If only the answer was lost, the next membership shows that the player has left.

    // StoreChange marks the player as kicked. This mark must be removed even if a listener to the change throws.
    Guard([&] { StoreChange(result.Response->Data ? result.Response->Data : New<GuildPlayerMembershipInfo>()); });
    ResetHasUserBeenKicked();
    OnLeftGuild.Raise();
    co_return ApiCallResult<>::Success();
}

Task<ApiCallResult<>> GuildsHandler::AcceptJoinRequest(std::string socialId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.AcceptJoinRequest(socialId));
    if (Succeeded(result))
        StoreChange(result.Response->Data);
    else if (result.DidServerRespond()) // The server may refuse because an earlier attempt has succeeded.
        co_await membershipFetch.RepeatOnce();

    const bool isAccepted = Succeeded(result) || FindMember(socialId);
    if (!isAccepted)
        co_return ApiCallResult<>::Error();

    RemoveJoinRequests({socialId});
    co_return ApiCallResult<>::Success();
}

Task<ApiCallResult<>> GuildsHandler::RejectJoinRequests(std::vector<std::string> socialIds)
{
    if (socialIds.empty())
        co_return ApiCallResult<>::Success();

    const auto result = co_await HandleApiCallExceptions(apiHandler.RejectJoinRequests(socialIds));
    const bool isRefused = result.Response && !result.Response->IsSuccess(); // An empty answer means success.
    if (!result.DidServerRespond() || isRefused)
        co_return ApiCallResult<>::Error();

    RemoveJoinRequests(socialIds);
    co_return ApiCallResult<>::Success();
}

Task<ApiCallResult<>> GuildsHandler::InvitePlayer(std::string socialId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.InvitePlayer(socialId));
    if (!Succeeded(result))
        co_return Failure(result);

    if (!outgoingInvites.Contains(socialId)) // A refresh may have added the invitation already.
        outgoingInvites.Add(socialId);
    co_return ApiCallResult<>::Success();
}

Task<ApiCallResult<>> GuildsHandler::CancelInviteRequest(std::string socialId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.CancelInviteRequest(socialId));
    if (result.IsSuccess())
        outgoingInvites.Remove(socialId);
    co_return result;
}

Task<ApiCallResult<>> GuildsHandler::KickMember(std::string socialId)
{
    if (!GetGuild())
        co_return ApiCallResult<>::Error();

    const auto result = co_await HandleApiCallExceptions(apiHandler.KickMember(socialId));
    if (result.ResultType == ApiCallResultType::Error)
    {
        co_await membershipFetch.RepeatOnce(); // The server may refuse because the member has already gone.
        const bool hasGoneBefore = GetGuild() && !FindMember(socialId);
        co_return hasGoneBefore ? ApiCallResult<>::Success() : result;
    }
    if (result.IsSuccess() && GetGuild())
    {
        const Membership changed = Clone(membership);
        GuildInfoFull& guild = *changed->GuildInfo;
        guild.Members.RemoveIf([&](const auto& member) { return member->SocialId == socialId; });
        guild.BaseInfo->MemberCount = static_cast<int>(guild.Members.size());
        StoreChange(changed);
    }
    co_return result;
}

bool GuildsHandler::HasUserBeenKicked() const { return GuildsData().HasBeenKickedFromGuild; }

void GuildsHandler::ResetHasUserBeenKicked() { GuildsData().HasBeenKickedFromGuild = false; }

bool GuildsHandler::NeedToShowGuildCompliance() const { return GuildsData().ShowGuildLegalCompliance; }

void GuildsHandler::ResetNeedToShowGuildCompliance() { GuildsData().ShowGuildLegalCompliance = false; }

void GuildsHandler::MarkAllGuildInvitesAsSeen()
{
    if (!membership)
        return;

    // Duplicates do no harm, and UpdateGuildSeenIncomingInvites removes them later.
    for (const Ref<PendingGuildInviteData>& invite : membership->IncomingGuildInvites)
        GuildsData().SeenIncomingInvites.Add(invite->Guild->GuildId);
}

void GuildsHandler::MarkAllGuildJoinRequestsAsSeen()
{
    for (const Ref<SocialUserData>& applicant : joinRequests)
        GuildsData().SeenIncomingJoinRequests.Add(applicant->SocialId);
}

void GuildsHandler::UpdateGuildSeenIncomingInvites()
{
    if (!membership)
        return; // The current invitations are not known yet.

    List<std::string>& seen = GuildsData().SeenIncomingInvites;
    seen = KeepCurrent(seen, [this](const std::string& guildId) { return HasGuildInvitation(guildId); });
}

void GuildsHandler::UpdateGuildSeenJoinRequests()
{
    if (!areJoinRequestsLoaded)
        return; // The current join requests are not known yet.

    const auto isWaiting = [this](const std::string& socialId) {
        return std::ranges::any_of(
            joinRequests, [&](const auto& applicant) { return applicant->SocialId == socialId; });
    };
    List<std::string>& seen = GuildsData().SeenIncomingJoinRequests;
    seen = KeepCurrent(seen, isWaiting);
}

Data::GuildsData& GuildsHandler::GuildsData() const { return *user.CurrentPlayer()->Social->Guilds; }

GuildsHandler::Answer<GuildCreateUpdateRequestResult> GuildsHandler::CreateOrUpdateGuild(
    Task<Ref<GuildCreateUpdateRequestResult>> call, std::string name)
{
    const auto result = co_await HandleApiCallExceptions(std::move(call));
    if (IsMemberAlready(result))
    {
        co_await membershipFetch.RepeatOnce();
        if (GetGuild() && GetGuild()->BaseInfo->Name == name)
            result.Response->SetResultType(GuildCreateUpdateRequestResultType::Success);
        co_return result;
    }
    if (!Succeeded(result))
        co_return result;

    const Membership changed = New<GuildPlayerMembershipInfo>();
    changed->GuildInfo = result.Response->Data;
    StoreChange(changed->GuildInfo ? changed : nullptr);
    co_return result;
}

// Stores the new membership after an operation. If `changed` is null, the server did not send the membership, so the
// membership is requested.
void GuildsHandler::StoreChange(Membership changed)
{
    ++changes; // A membership that was requested before this change will be ignored.
    if (changed)
        ReplaceMembership(std::move(changed));
    else
        membershipFetch.Repeat();
}

Ref<GuildMemberData> GuildsHandler::FindMember(const std::string& socialId) const
{
    return GetGuild() ? GetGuild()->TryGetMember(socialId) : nullptr;
}

void GuildsHandler::ReplaceMembership(Membership newMembership)
{
    const Ref<GuildMemberData> formerMember = FindMember(identity.SocialId());
    membership = std::move(newMembership);
    Data::GuildsData& stored = GuildsData();
    const bool isOtherGuild = stored.GuildId != membership->GuildId();
    StoreGuildId(stored, membership->GuildId());
    if (isOtherGuild)
    {
        // This data belongs to the former guild.
        joinRequests.clear();
        stored.SeenIncomingJoinRequests.Clear();
        stored.LastSeenFortressData = New<Data::LastSeenFortressData>();
    }
    // Only some roles can see join requests. At the start of the game, there is no former role. In this case, Refresh
    // requests the join requests.
    const Ref<GuildMemberData> member = FindMember(identity.SocialId());
    const bool hasNewRole = member && formerMember && member->RoleId != formerMember->RoleId;
    const bool hasNewGuild = member && isOtherGuild;
    if (hasNewRole || hasNewGuild)
        UpdateJoinRequests();
    AttachStatuses();
    OnGuildInfoChanged.Raise(membership);
}

void GuildsHandler::AttachStatuses()
{
    if (!GetGuild())
        return;

    for (const Ref<GuildMemberData>& member : GetGuild()->Members)
    {
        const bool isPlayer = member->SocialId == identity.SocialId();
        const auto status = statuses.find(member->SocialId);
        if (status != statuses.end())
            member->SocialActivity = status->second;
        else if (isPlayer)
            member->SocialActivity = New<ActiveSocialUser>(); // By default, this status is online.
    }
}

void GuildsHandler::OnStatuses(const Ref<SocialMessage>& message)
{
    for (const Ref<ActiveSocialUser>& status : message->Statuses)
        statuses[status->SocialId] = status;
    AttachStatuses();
    if (membership)
        OnGuildInfoChanged.Raise(membership);
}

void GuildsHandler::RemoveJoinRequests(const std::vector<std::string>& socialIds)
{
    std::erase_if(
        joinRequests, [&](const auto& applicant) { return std::ranges::count(socialIds, applicant->SocialId) > 0; });
    OnJoinRequestsChanged.Raise();
}

// Returns false if the request must be repeated.
Task<bool> GuildsHandler::AskForMembership()
{
    const int changesBefore = changes;
    const Membership answer = (co_await HandleApiCallExceptions(apiHandler.GetMembershipInfo())).Response;
    // While the player leaves the guild, the answer must wait. Otherwise, the player would count as kicked.
    if (endOfLeaving)
        co_await endOfLeaving->GetTask();
    const bool isOutdated = changes != changesBefore;
    if (!answer || isOutdated)
        co_return false;

    ReplaceMembership(answer);
    co_return true;
}

// Returns false if the request must be repeated.
Task<bool> GuildsHandler::AskForOutgoingInvites()
{
    const List<Ref<SocialUserData>> invited =
        (co_await HandleApiCallExceptions(apiHandler.GetOutgoingInvites())).Response;
    if (!invited)
        co_return false;

    outgoingInvites.Clear();
    for (const Ref<SocialUserData>& other : invited)
        outgoingInvites.Add(other->SocialId);
    co_return true;
}

// Always returns true, so that a refusal is not followed by another attempt. Most members are not allowed to see the
// join requests.
Task<bool> GuildsHandler::AskForJoinRequests()
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetJoinRequests());
    if (Succeeded(result))
    {
        joinRequests.assign(result.Response->Data.begin(), result.Response->Data.end());
        areJoinRequestsLoaded = true;
        OnJoinRequestsChanged.Raise();
    }
    co_return true;
}

}
