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

// The player's guild, or the requests and invitations that may lead to one. The server judges every operation.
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

    Event<Membership> OnGuildInfoChanged; // also when a member comes or goes online
    Event<> OnJoinRequestsChanged;
    Event<> OnLeftGuild; // of the player's own accord

    void Refresh();                     // As soon as there is a server to ask.
    void CatchUp();                     // Asks for everything again: messages may have been lost.
    void Repair() { repair.Request(); } // For answers that contradict each other, which they may do for long.
    Task<> ReloadMembership();          // Waits until the server has said what is true now.
    void Forget();                      // All that is known, or being asked, was another player's.
    void UpdateJoinRequests() { joinRequestsFetch.Repeat(); }

    bool IsDataLoaded() const { return membership != nullptr; }
    const Membership& GetCachedMembershipInfo() const { return membership; } // Null until it is loaded.
    Ref<Networking::GuildInfoFull> GetGuild() const { return membership ? membership->GuildInfo : nullptr; }
    Ref<Networking::GuildMemberData> GetPlayerGuildMemberData();        // Null outside a guild.
    const Users& GetCachedJoinRequests() const { return joinRequests; } // of others, to the player's guild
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
    Answer<Networking::GuildJoinRequestResult> JoinGuild(std::string guildId); // or applies to it
    Task<ApiCallResult<>> CancelJoinRequest();
    Task<ApiCallResult<>> RejectIncomingInviteRequest(std::string guildId);
    Task<ApiCallResult<>> LeaveGuildAsync();

    Task<ApiCallResult<>> AcceptJoinRequest(std::string socialId);
    Task<ApiCallResult<>> RejectJoinRequests(std::vector<std::string> socialIds);
    Task<ApiCallResult<>> InvitePlayer(std::string socialId);
    Task<ApiCallResult<>> CancelInviteRequest(std::string socialId);
    Task<ApiCallResult<>> KickMember(std::string socialId);

    // What the player is still to be told.
    bool HasUserBeenKicked() const;
    void ResetHasUserBeenKicked();
    bool NeedToShowGuildCompliance() const;
    void ResetNeedToShowGuildCompliance();

    void MarkAllGuildInvitesAsSeen();
    void MarkAllGuildJoinRequestsAsSeen();
    void UpdateGuildSeenIncomingInvites(); // These two forget those that are gone.
    void UpdateGuildSeenJoinRequests();

private:
    Data::GuildsData& GuildsData() const;
    Answer<Networking::GuildCreateUpdateRequestResult> AdoptGuild(
        Task<Ref<Networking::GuildCreateUpdateRequestResult>> call, std::string name);
    Ref<Networking::GuildMemberData> FindMember(const std::string& socialId) const; // Null also outside a guild.
    void Change(Membership changed);
    void Adopt(Membership newInfo);
    void AttachStatuses();
    void OnStatuses(const Ref<Networking::SocialMessage>& message);
    void RemoveJoinRequests(const std::vector<std::string>& socialIds);

    Task<bool> AskForMembership();
    Task<bool> AskForOutgoingInvites();
    Task<bool> AskForJoinRequests();

    ISocialBackendHandler& apiHandler;
    const SocialIdentity& identity;
    const UserContext& user;
    Membership membership; // Replaced, so that a screen's copy stays as it was, but for crowns and statuses.
    Users joinRequests;
    bool areJoinRequestsLoaded = false; // Until then nobody is known to have gone.
    List<std::string> outgoingInvites;
    std::map<std::string, Ref<Networking::ActiveSocialUser>> statuses;

    int changes = 0; // An answer that was asked for before the last one is out of date.
    std::optional<TaskSource<>> leaving;
    RetryingFetch membershipFetch{[this] { return AskForMembership(); }};
    RetryingFetch invitesFetch{[this] { return AskForOutgoingInvites(); }};
    RetryingFetch joinRequestsFetch{[this] { return AskForJoinRequests(); }};
    PacedCall repair{TimeSpan::FromSeconds(10), [this] { Refresh(); }};
    Subscription readiness;
    Subscriptions subscriptions;
};

}
