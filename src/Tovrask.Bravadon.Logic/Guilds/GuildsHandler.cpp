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
    const auto fetchAgain = [this]
    {
        membershipFetch.RepeatInTurn();
        invitesFetch.RepeatInTurn();
    };
    on(MessageTypes::RefreshGuildInvites, fetchAgain);
    on(MessageTypes::RefreshGuildPlayerMembershipInfo, fetchAgain);
    on(MessageTypes::RefreshGuildJoinRequests,
        [this]
        {
            if (!membership)
                return;
            joinRequestsFetch.RepeatInTurn();
            membershipFetch.RepeatInTurn();
        });
    on(MessageTypes::GuildMemberOnlineStatus, [this](const Ref<SocialMessage>& message) { OnStatuses(message); });
    Refresh();
}

void GuildsHandler::Refresh()
{
    if (!apiHandler.IsReady())
    {
        readiness = apiHandler.OnBecomeReady.Subscribe([this] { Refresh(); });
        return;
    }
    readiness.End();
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
        Repair(); // The player's own guild must have the player as a member.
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
    return AdoptGuild(apiHandler.CreateGuild(guild), guild.Name);
}

GuildsHandler::Answer<GuildCreateUpdateRequestResult> GuildsHandler::UpdateGuildAsync(
    const CreateUpdateGuildParams& guild)
{
    return AdoptGuild(apiHandler.UpdateGuild(guild), guild.Name);
}

GuildsHandler::Answer<GuildJoinRequestResult> GuildsHandler::JoinGuild(std::string guildId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.JoinGuild(guildId));
    if (Succeeded(result))
        Change(result.Response->Data);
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
        Change(changed);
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
        Change(changed);
    }
    co_return result;
}

Task<ApiCallResult<>> GuildsHandler::LeaveGuildAsync()
{
    const TaskSource<> end = leaving.emplace(); // AskForMembership waits for this end.
    const Finally reportEnd([&] { end.SetResult(); });
    const auto result = co_await HandleApiCallExceptions(apiHandler.LeaveGuild());
    const bool hasLeftBefore =
        result.Response && result.Response->ResultType() == GuildLeaveRequestRequestResultType::GuildDoesNotExist;
    if (!Succeeded(result) && !hasLeftBefore)
        // If only the answer was lost, the player counts as kicked as soon as the next membership arrives. The message
        // about the kick then closes the guild's screens.
        co_return Failure(result);

    // Until the reset, the player counts as kicked. No screen reports this, because the guild's screens are covered
    // during the request. The reset must follow even if a listener to the change fails.
    Guard([&] { Change(result.Response->Data ? result.Response->Data : New<GuildPlayerMembershipInfo>()); });
    ResetHasUserBeenKicked();
    OnLeftGuild.Raise();
    co_return ApiCallResult<>::Success();
}

Task<ApiCallResult<>> GuildsHandler::AcceptJoinRequest(std::string socialId)
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.AcceptJoinRequest(socialId));
    if (Succeeded(result))
        Change(result.Response->Data);
    else
    {
        if (result.DidServerRespond()) // The server may refuse because an earlier attempt has succeeded.
            co_await membershipFetch.RepeatOnce();
        if (!FindMember(socialId))
            co_return ApiCallResult<>::Error();
    }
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
        Change(changed);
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

    // UpdateGuildSeenIncomingInvites removes the duplicates.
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
    List<std::string>& seen = GuildsData().SeenIncomingInvites;
    if (membership)
        seen = KeepCurrent(seen, [this](const std::string& guildId) { return HasGuildInvitation(guildId); });
}

void GuildsHandler::UpdateGuildSeenJoinRequests()
{
    const auto isWaiting = [this](const std::string& socialId) {
        return std::ranges::any_of(
            joinRequests, [&](const auto& applicant) { return applicant->SocialId == socialId; });
    };
    List<std::string>& seen = GuildsData().SeenIncomingJoinRequests;
    if (areJoinRequestsLoaded)
        seen = KeepCurrent(seen, isWaiting);
}

Data::GuildsData& GuildsHandler::GuildsData() const { return *user.CurrentPlayer()->Social->Guilds; }

GuildsHandler::Answer<GuildCreateUpdateRequestResult> GuildsHandler::AdoptGuild(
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
    Change(changed->GuildInfo ? changed : nullptr);
    co_return result;
}

// Stores the new membership after an operation. If `changed` is null, the server did not send the membership, so the
// membership is requested.
void GuildsHandler::Change(Membership changed)
{
    ++changes; // A membership that was requested before this change will be ignored.
    if (changed)
        Adopt(std::move(changed));
    else
        membershipFetch.Repeat();
}

Ref<GuildMemberData> GuildsHandler::FindMember(const std::string& socialId) const
{
    return GetGuild() ? GetGuild()->TryGetMember(socialId) : nullptr;
}

void GuildsHandler::Adopt(Membership newInfo)
{
    const Ref<GuildMemberData> before = FindMember(identity.SocialId());
    membership = std::move(newInfo);
    Data::GuildsData& stored = GuildsData();
    const bool isOtherGuild = stored.GuildId != membership->GuildId();
    StoreGuildId(stored, membership->GuildId());
    // The join requests were sent to the former guild. The player's invitations are not cleared here, because the
    // server sends a message after each change of the guild, and the invitations are then requested again.
    if (isOtherGuild)
    {
        joinRequests.clear();
        stored.SeenIncomingJoinRequests.Clear();
    }
    const Ref<GuildMemberData> now = FindMember(identity.SocialId());
    // `before` is null for the first membership, which is requested together with the join requests.
    const bool hasNewRole = now && before && before->RoleId != now->RoleId;
    if (hasNewRole || (now && isOtherGuild))
        UpdateJoinRequests(); // The player's new role may allow them to see join requests.
    AttachStatuses();
    OnGuildInfoChanged.Raise(membership);
}

void GuildsHandler::AttachStatuses()
{
    if (!GetGuild())
        return;

    for (const Ref<GuildMemberData>& member : GetGuild()->Members)
    {
        if (const auto known = statuses.find(member->SocialId); known != statuses.end())
            member->SocialActivity = known->second;
        else if (member->SocialId == identity.SocialId())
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
    if (leaving)
        // Waits until the player has left the guild. Without this, the player would count as kicked.
        co_await leaving->GetTask();
    const bool isOutdated = changes != changesBefore;
    if (!answer || isOutdated)
        co_return false;

    Adopt(answer);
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
