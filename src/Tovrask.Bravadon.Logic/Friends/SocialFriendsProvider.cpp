/*
 * Mirrors the server's friend lists in memory. Requests go out as messages, and incoming messages
 * either edit a list directly or start a fetch through listsFetch, whose AskForLists replaces all
 * the lists together. Online statuses arrive separately, are kept by social id and are joined to
 * the friends by AttachStatuses. Local edits make a change visible early; the next successful
 * fetch overwrites them with the server's view.
 */
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"

#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// Used until the player's social config is available.
constexpr int DefaultFriendsSlots = 50;

// Removes every match and does nothing if there is none. The id is compared while entries are
// being erased, so it must not be a reference into one of them.
void Remove(SocialFriendsProvider::Users& users, const std::string& socialId)
{
    std::erase_if(users, [&](const Ref<SocialUserData>& user) { return user->SocialId == socialId; });
}

SocialFriendsProvider::Users ToUsers(const List<Ref<SocialUserData>>& list) { return {list.begin(), list.end()}; }

}

SocialFriendsProvider::SocialFriendsProvider(
    ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler, SocialUserDataProvider& socialUser)
    : apiHandler(apiHandler), messageHandler(messageHandler), socialUser(socialUser)
{
    // Passes only the sender's id to the handler. The inner lambda copies the handler, because the
    // local one is gone once the constructor ends. `subscriptions` is the last member, so it is
    // destroyed before the lists and the fetch that the handlers use.
    const auto onNewsOf = [&](MessageTypes type, std::function<void(const std::string&)> handler)
    {
        subscriptions.push_back(messageHandler.On(type).Subscribe(
            [=](const Ref<SocialMessage>& message) { handler(message->FromSocialId); }));
    };
    // This handler and the next one have to wait for a fetch, so they run as tasks instead of
    // finishing inside the message callback.
    onNewsOf(MessageTypes::FriendAcceptNotif, [this](const auto& id) { Spawn(OnRequestAccepted(id)); });
    onNewsOf(MessageTypes::FriendRequestNotif, [this](const auto& id) { Spawn(OnRequestReceived(id)); });
    // Dropping the request also frees the slot that it took in AreSlotsFull.
    onNewsOf(MessageTypes::FriendDenyNotif, [this](const auto& id) { Remove(outgoingRequests, id); });
    onNewsOf(MessageTypes::FriendRemoveNotif, [this](const auto& id) { RemoveUserFromFriendsList(id); });
    onNewsOf(MessageTypes::FriendRequestCancelNotif,
        [this](const auto& id)
        {
            Remove(incomingRequests, id);
            listsFetch.RepeatInTurn();
        });
    subscriptions.push_back(
        messageHandler.On(MessageTypes::RefreshFriends).Subscribe([this] { listsFetch.RepeatInTurn(); }));
    subscriptions.push_back(
        messageHandler.On(MessageTypes::FriendOnlineStatus).Subscribe(this, &SocialFriendsProvider::OnStatuses));
}

Ref<SocialUserData> SocialFriendsProvider::GetFriendProfile(const std::string& friendId) const
{
    const auto found =
        std::ranges::find_if(friends, [&](const auto& entry) { return entry->User->SocialId == friendId; });
    return found == friends.end() ? nullptr : (*found)->User;
}

int SocialFriendsProvider::CountOnlineFriends() const
{
    return static_cast<int>(std::ranges::count_if(friends, [](const auto& entry) { return entry->Online(); }));
}

int SocialFriendsProvider::GetNumberOfSlots() const
{
    return socialUser.GetConfig() ? socialUser.GetConfig()->MaxFriendsSlots : DefaultFriendsSlots;
}

bool SocialFriendsProvider::AreSlotsFull() const
{
    // Before the first fetch both lists are empty, and the player would wrongly appear to have
    // free slots.
    if (!isDataLoaded)
        throw InvalidOperationException("Friends list is not loaded!");
    // With 50 slots, 48 friends and 2 outgoing requests are already full, since 48 + 2 >= 50.
    return std::ssize(friends) + std::ssize(outgoingRequests) >= GetNumberOfSlots();
}

// Looks up the challenge first and then the friend. If the player's data, the challenge or the
// friend is missing, a new empty result is returned, which lets GetTotalBattleStandings add up
// results without null checks.
Ref<FriendlyTournamentStandings> SocialFriendsProvider::GetBattleStandings(
    const std::string& friendId, const std::string& friendlyChallengeId) const
{
    const Ref<SocialUserData>& user = socialUser.GetData();
    const auto* statistics =
        user ? user->SocialData->FriendlyTournamentStatistics.TryGet(friendlyChallengeId) : nullptr;
    const auto* standings = statistics ? (*statistics)->StandingsPerFriend.TryGet(friendId) : nullptr;
    return standings ? *standings : New<FriendlyTournamentStandings>();
}

Ref<FriendlyTournamentStandings> SocialFriendsProvider::GetTotalBattleStandings(const std::string& friendId) const
{
    // A separate object, so that the sums below do not change the stored standings.
    const auto total = New<FriendlyTournamentStandings>();
    if (!socialUser.IsLoaded())
        return total;

    for (const auto& [challengeId, statistics] : socialUser.GetData()->SocialData->FriendlyTournamentStatistics)
    {
        const Ref<FriendlyTournamentStandings> standings = GetBattleStandings(friendId, challengeId);
        // Results of 2 wins and 1 defeat in one challenge and 0 wins and 3 defeats in another add
        // up to 2 and 4. The date kept is the latest one.
        total->WinCount += standings->WinCount;
        total->DefeatCount += standings->DefeatCount;
        total->LastFriendlyTournamentDate =
            std::max(total->LastFriendlyTournamentDate, standings->LastFriendlyTournamentDate);
    }
    return total;
}

Task<ApiCallResult<List<Ref<SocialUserData>>>> SocialFriendsProvider::SearchUsers(const std::string& nameOrId)
{
    return HandleApiCallExceptions(apiHandler.SearchUser(nameOrId));
}

void SocialFriendsProvider::CreateFriendshipRequest(std::string socialId)
{
    Send(MessageTypes::FriendRequest, socialId);
    // The new request is not added to outgoingRequests here; it appears there after a fetch.
    // AddFriendStateModel bridges that gap with its own list of asked players.
    listsFetch.Repeat();
}

void SocialFriendsProvider::CancelRequest(std::string socialId)
{
    Send(MessageTypes::FriendCancel, socialId);
    // Frees the slot at once instead of waiting for the fetch.
    Remove(outgoingRequests, socialId);
    listsFetch.Repeat();
}

void SocialFriendsProvider::AcceptRequest(std::string socialId)
{
    Send(MessageTypes::FriendAccept, socialId);
    // Only the request disappears now. The new friend enters `friends` with a later fetch.
    Remove(incomingRequests, socialId);
    listsFetch.Repeat();
    socialUser.FetchAsync(); // The player's data contains the date of the new friendship.
    OnAcceptedIncomingRequest.Raise(socialId);
}

void SocialFriendsProvider::RefuseRequest(std::string socialId, bool blockUser)
{
    Send(MessageTypes::FriendDeny, socialId);
    Remove(incomingRequests, socialId);
    if (blockUser)
        Send(MessageTypes::FriendBlock, socialId);
    listsFetch.Repeat();
    // Raised after the entry is gone, so listeners get the id and can no longer find the sender in
    // the incoming requests.
    OnDeniedIncomingRequest.Raise(socialId);
}

void SocialFriendsProvider::RemoveFriend(std::string socialId, bool blockUser)
{
    Send(MessageTypes::FriendRemove, socialId);
    if (blockUser)
        Send(MessageTypes::FriendBlock, socialId);
    // Also raises OnFriendsListUpdate, so screens show the shorter list right away.
    RemoveUserFromFriendsList(socialId);
    // The blocked users are updated as soon as the server sends RefreshFriends.
}

void SocialFriendsProvider::UnblockUser(std::string socialId)
{
    Send(MessageTypes::FriendUnblock, socialId);
    // blockedUsers keeps the user until the fetch has replaced it.
    listsFetch.Repeat();
}

void SocialFriendsProvider::Send(MessageTypes type, const std::string& socialId)
{
    // The player's own id goes first as the sender, followed by the id of the other player.
    messageHandler.SendMessage(SocialMessage(type, socialUser.GetUserSocialId(), socialId));
}

// Returns false if the request must be repeated.
Task<bool> SocialFriendsProvider::AskForLists()
{
    if (socialUser.GetUserSocialId().empty())
        co_return true; // Without a social id, the server has no lists of the player.

    const Ref<FriendsListData> lists = (co_await HandleApiCallExceptions(apiHandler.GetFriendsList())).Response;
    // The lists are untouched up to this point, so a failed fetch keeps the previous data.
    if (!lists)
        co_return false;

    // There is no co_await from here to the end, so other tasks on the same thread cannot see
    // half-replaced lists.
    friends.clear();
    for (const Ref<SocialUserData>& user : lists->Friends)
    {
        const auto entry = New<FriendsListEntryData>();
        entry->User = user;
        friends.push_back(entry);
    }
    incomingRequests = ToUsers(lists->IncomingRequests);
    outgoingRequests = ToUsers(lists->OutgoingRequests);
    blockedUsers = ToUsers(lists->BlockedUser);
    // The entries were just created and have no status yet. They need one before listeners read
    // them.
    AttachStatuses();
    // Set before the event, so its listeners may already call AreSlotsFull.
    isDataLoaded = true;
    OnFriendsListUpdate.Raise();
    co_return true;
}

void SocialFriendsProvider::AttachStatuses()
{
    for (const Ref<FriendsListEntryData>& entry : friends)
    {
        // Indexing adds an empty slot for an unknown id, and the reference lets the code below
        // fill that slot in the map. A friend without a reported status therefore counts as
        // offline.
        Ref<ActiveSocialUser>& status = statuses[entry->User->SocialId];
        if (!status)
        {
            status = New<ActiveSocialUser>();
            status->SocialId = entry->User->SocialId;
            status->CurrentActivity = SocialActivityType::Offline;
        }
        entry->SocialActivity = status;
    }
}

void SocialFriendsProvider::OnStatuses(const Ref<SocialMessage>& message)
{
    // Only the users named in the message change. The entries still hold the old status objects,
    // so they must be attached again afterwards.
    for (const Ref<ActiveSocialUser>& status : message->Statuses)
        statuses[status->SocialId] = status;
    AttachStatuses();
    OnFriendsListUpdate.Raise();
}

void SocialFriendsProvider::RemoveUserFromFriendsList(const std::string& socialId)
{
    // Nothing has been fetched yet, and the event would announce an empty list as if it were real.
    if (!isDataLoaded)
        return;

    std::erase_if(friends, [&](const auto& entry) { return entry->User->SocialId == socialId; });
    OnFriendsListUpdate.Raise();
}

// The id is taken by value because the message that held it may be gone when the task resumes.
Task<> SocialFriendsProvider::OnRequestAccepted(std::string socialId)
{
    socialUser.FetchAsync(); // The player's data contains the date of the new friendship.
    // The message carries only an id; the profile for the event becomes available once the fetch
    // has brought in the new friend. If the friend is still absent, no event is raised.
    co_await listsFetch.RepeatInTurnUntilDone();
    if (const Ref<SocialUserData> user = GetFriendProfile(socialId))
        OnAcceptedOutgoingRequest.Raise(user);
}

Task<> SocialFriendsProvider::OnRequestReceived(std::string socialId)
{
    co_await listsFetch.RepeatInTurnUntilDone();
    const auto found =
        std::ranges::find_if(incomingRequests, [&](const auto& user) { return user->SocialId == socialId; });
    // The sender may have withdrawn the request during the fetch, in which case there is nothing
    // to announce.
    if (found != incomingRequests.end())
        OnNewIncomingRequest.Raise(*found);
}

}
