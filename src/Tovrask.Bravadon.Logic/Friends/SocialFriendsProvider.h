#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

namespace Tovrask::Bravadon::Logic
{

class ISocialBackendHandler;
class ISocialMessageHandler;
class SocialUserDataProvider;

// The player's friends, friend requests and blocked users. Changes are sent over the realtime channel, which returns no
// answer. The lists are then fetched again.
class SocialFriendsProvider : public TaskOwner
{
public:
    using Entries = std::vector<Ref<Networking::FriendsListEntryData>>;
    using Users = std::vector<Ref<Networking::SocialUserData>>;

    SocialFriendsProvider(
        ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler, SocialUserDataProvider& socialUser);

    Event<> OnFriendsListUpdate;
    Event<Ref<Networking::SocialUserData>> OnNewIncomingRequest;
    Event<Ref<Networking::SocialUserData>> OnAcceptedOutgoingRequest;
    Event<std::string> OnDeniedIncomingRequest;   // denied by the player
    Event<std::string> OnAcceptedIncomingRequest; // accepted by the player, but not yet in the list of friends

    void RefreshFriendsListAsync() { listsFetch.Repeat(); }
    Task<> FetchFriendsList() { return listsFetch.RepeatUntilDone(); }
    bool IsDataLoaded() const { return isDataLoaded; }

    // Each fetch replaces these lists.
    const Entries& GetFriendsList() const { return friends; }
    const Users& GetIncomingRequests() const { return incomingRequests; }
    const Users& GetOutgoingRequests() const { return outgoingRequests; }
    const Users& GetBlockedUsers() const { return blockedUsers; }

    Ref<Networking::SocialUserData> GetFriendProfile(const std::string& friendId) const; // null if not a friend
    int CountOnlineFriends() const;
    int GetNumberOfSlots() const;
    bool AreSlotsFull() const; // Requests that the player has sent take a slot too. Throws before the first fetch.
    Ref<Networking::FriendlyTournamentStandings> GetBattleStandings(
        const std::string& friendId, const std::string& friendlyChallengeId) const;
    Ref<Networking::FriendlyTournamentStandings> GetTotalBattleStandings(const std::string& friendId) const;

    Task<ApiCallResult<List<Ref<Networking::SocialUserData>>>> SearchUsers(const std::string& nameOrId);
    // The ids are copied, because an id may belong to an entry that is removed from the lists.
    void CreateFriendshipRequest(std::string socialId);
    void CancelRequest(std::string socialId);
    void AcceptRequest(std::string socialId);
    void RefuseRequest(std::string socialId, bool blockUser);
    void RemoveFriend(std::string socialId, bool blockUser);
    void UnblockUser(std::string socialId);

private:
    void Send(Networking::MessageTypes type, const std::string& socialId);
    Task<bool> AskForLists();
    void AttachStatuses();
    void OnStatuses(const Ref<Networking::SocialMessage>& message);
    void RemoveUserFromFriendsList(const std::string& socialId);
    Task<> OnRequestAccepted(std::string socialId);
    Task<> OnRequestReceived(std::string socialId);

    ISocialBackendHandler& apiHandler;
    ISocialMessageHandler& messageHandler;
    SocialUserDataProvider& socialUser;
    Entries friends;
    Users incomingRequests;
    Users outgoingRequests;
    Users blockedUsers;
    // By social id. Also contains users who are not in the list of friends yet.
    std::map<std::string, Ref<Networking::ActiveSocialUser>> statuses;
    bool isDataLoaded = false;
    RetryingFetch listsFetch{[this] { return AskForLists(); }};
    Subscriptions subscriptions;
};

}
