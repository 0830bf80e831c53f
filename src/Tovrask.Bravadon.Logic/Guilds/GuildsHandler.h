#pragma once

#include "Tovrask.Bravadon.Logic/PacedCall.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

namespace Tovrask::Bravadon::Data
{
struct GuildsData;
}

namespace Tovrask::Bravadon::Logic
{

class ISocialBackendHandler;
class ISocialMessageHandler;
struct SocialIdentity;
class UserContext;

// Holds the player's guild, or the requests and invitations that may lead to one. The server decides whether an
// operation is allowed.
class GuildsHandler : public TaskOwner
{
public:
    using Membership = Ref<Networking::GuildPlayerMembershipInfo>;
    using Users = std::vector<Ref<Networking::SocialUserData>>;
    template<class T>
    using Answer = Task<ApiCallResult<Ref<T>>>;

    GuildsHandler(ISocialMessageHandler& messageHandler, ISocialBackendHandler& apiHandler,
        const SocialIdentity& identity, const UserContext& user);
    ~GuildsHandler() { EndTasks(); }

    Event<Membership> OnGuildInfoChanged; // also raised when a member's online status changes
    Event<> OnJoinRequestsChanged;
    Event<> OnLeftGuild; // not raised if the player was kicked

    void Refresh(); // Requests the data as soon as the server is ready.
    void CatchUp(); // Requests everything again, because messages may have been lost.
    // Call this if the guild's data contradicts other data. The guild's data is then requested again, but at most every
    // 10 seconds, because the contradiction may last.
    void Repair() { repair.Request(); }
    Task<> ReloadMembership(); // Waits until the server has sent the current membership.
    void Forget(); // Clears the data of the previous player and ignores a membership that is still being requested.
    void UpdateJoinRequests() { joinRequestsFetch.Repeat(); }

    bool IsDataLoaded() const { return membership != nullptr; }
    const Membership& GetCachedMembershipInfo() const { return membership; } // Null until it is loaded.
    Ref<Networking::GuildInfoFull> GetGuild() const { return membership ? membership->GuildInfo : nullptr; }
    Ref<Networking::GuildMemberData> GetPlayerGuildMemberData();        // Null outside a guild.
    const Users& GetCachedJoinRequests() const { return joinRequests; } // requests to join the player's guild
    bool HasGuildInvitation(const std::string& guildId) const
    {
        return membership && membership->HasInvitationFrom(guildId);
    }
    bool WasUserInvitedByMe(const std::string& socialId) const { return outgoingInvites.Contains(socialId); }

    Answer<Networking::GuildInfoFull> GetGuildInfoAsync(const std::string& guildId);
    Task<ApiCallResult<List<Ref<Networking::GuildInfoBase>>>> SearchGuilds(
        const std::optional<Networking::SearchGuildParams>& filter);
    Answer<Networking::GuildCreateUpdateRequestResult> CreateGuildAsync(
        const Networking::CreateUpdateGuildParams& guild);
    Answer<Networking::GuildCreateUpdateRequestResult> UpdateGuildAsync(
        const Networking::CreateUpdateGuildParams& guild);
    // If the guild requires approval, this only sends a join request.
    Answer<Networking::GuildJoinRequestResult> JoinGuild(std::string guildId);
    Task<ApiCallResult<>> CancelJoinRequest();
    Task<ApiCallResult<>> RejectIncomingInviteRequest(std::string guildId);
    Task<ApiCallResult<>> LeaveGuildAsync();

    Task<ApiCallResult<>> AcceptJoinRequest(std::string socialId);
    Task<ApiCallResult<>> RejectJoinRequests(std::vector<std::string> socialIds);
    Task<ApiCallResult<>> InvitePlayer(std::string socialId);
    Task<ApiCallResult<>> CancelInviteRequest(std::string socialId);
    Task<ApiCallResult<>> KickMember(std::string socialId);

    // Each of these two flags is true while the player must still see its message.
    bool HasUserBeenKicked() const;
    void ResetHasUserBeenKicked();
    bool NeedToShowGuildCompliance() const;
    void ResetNeedToShowGuildCompliance();

    void MarkAllGuildInvitesAsSeen();
    void MarkAllGuildJoinRequestsAsSeen();
    // These two functions remove outdated ids and duplicates from the lists of seen invitations and join requests.
    void UpdateGuildSeenIncomingInvites();
    void UpdateGuildSeenJoinRequests();

private:
    Data::GuildsData& GuildsData() const;
    Answer<Networking::GuildCreateUpdateRequestResult> CreateOrUpdateGuild(
        Task<Ref<Networking::GuildCreateUpdateRequestResult>> call, std::string name);
    Ref<Networking::GuildMemberData> FindMember(const std::string& socialId) const; // also null if there is no guild
    void StoreChange(Membership changed);
    void ReplaceMembership(Membership newMembership);
    void AttachStatuses();
    void OnStatuses(const Ref<Networking::SocialMessage>& message);
    void RemoveJoinRequests(const std::vector<std::string>& socialIds);

    Task<bool> AskForMembership();
    Task<bool> AskForOutgoingInvites();
    Task<bool> AskForJoinRequests();

    ISocialBackendHandler& apiHandler;
    const SocialIdentity& identity;
    const UserContext& user;
    // A change replaces this object, so that a screen can keep using the old one. Only crowns and online statuses
    // change inside the object.
    Membership membership;
    Users joinRequests;
    bool areJoinRequestsLoaded = false; // While false, a missing request may just not be loaded yet.
    List<std::string> outgoingInvites;
    std::map<std::string, Ref<Networking::ActiveSocialUser>> statuses;

    int changes = 0; // number of changes so far; a membership that was requested before the last change is ignored
    std::optional<TaskSource<>> endOfLeaving; // completed when the last call of LeaveGuildAsync ends
    RetryingFetch membershipFetch{[this] { return AskForMembership(); }};
    RetryingFetch invitesFetch{[this] { return AskForOutgoingInvites(); }};
    RetryingFetch joinRequestsFetch{[this] { return AskForJoinRequests(); }};
    PacedCall repair{TimeSpan::FromSeconds(10), [this] { Refresh(); }};
    Subscription readySubscription;
    Subscriptions subscriptions;
};

}
