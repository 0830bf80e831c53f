#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"

namespace Tovrask::Bravadon::Logic
{

SocialNotificationsHandler::SocialNotificationsHandler(
    const UserContext& user, SocialFriendsProvider& friends, FriendsInvitesHandler& invites, ChatDataProvider& chat)
    : user(user), friends(friends), invites(invites)
{
    const auto refresh = [this] { Refresh(); };
    subscriptions.push_back(friends.OnNewIncomingRequest.Subscribe(refresh));
    subscriptions.push_back(friends.OnAcceptedOutgoingRequest.Subscribe(refresh));
    subscriptions.push_back(invites.OnPendingInvitationsListUpdate.Subscribe(refresh));
    subscriptions.push_back(friends.OnDeniedIncomingRequest.Subscribe([this](const std::string& socialId)
        { Notifications().ProcessedFriendRequests.RemoveIf([&](const std::string& id) { return id == socialId; }); }));
    subscriptions.push_back(friends.OnAcceptedIncomingRequest.Subscribe(
        [this](const std::string& socialId) { acceptedUsers.insert(socialId); }));
    subscriptions.push_back(friends.OnFriendsListUpdate.Subscribe(
        [this]
        {
            for (const Ref<Networking::FriendsListEntryData>& entry : this->friends.GetFriendsList())
                if (acceptedUsers.erase(entry->User->SocialId) > 0)
                    Notifications().ProcessedFriends.Add(entry->User->SocialId);
        }));
    subscriptions.push_back(chat.OnNewMessage.Subscribe([this] { OnNotificationsChanged.Raise(); }));
    subscriptions.push_back(chat.OnMessagesHistoryUpdate.Subscribe([this] { OnNotificationsChanged.Raise(); }));
    subscriptions.push_back(chat.OnAllSeen.Subscribe([this] { OnNotificationsChanged.Raise(); }));
    firstList = friends.OnFriendsListUpdate.Subscribe(
        [this]
        {
            if (!this->friends.IsDataLoaded())
                return; // So far, only the online status has arrived.
            firstList.End();
            Refresh();
        });
    Refresh();
}

void SocialNotificationsHandler::Refresh()
{
    if (!friends.IsDataLoaded())
        return;

    std::vector<std::string> requestIds;
    for (const Ref<Networking::SocialUserData>& request : friends.GetIncomingRequests())
        requestIds.push_back(request->SocialId);
    std::vector<std::string> friendIds;
    for (const Ref<Networking::FriendsListEntryData>& entry : friends.GetFriendsList())
        friendIds.push_back(entry->User->SocialId);

    Data::SocialNotificationsData& data = Notifications();
    NotifyOfNewUsers(data.ProcessedFriendRequests, requestIds, data.ShouldShowRequestsNotification);
    NotifyOfNewUsers(data.ProcessedFriendInvitations, invites.GetAllPendingAcceptedInviteUserIds(),
        data.ShouldShowFriendListNotification);
    NotifyOfNewUsers(data.ProcessedFriends, friendIds, data.ShouldShowFriendListNotification);
}

Task<> SocialNotificationsHandler::CatchUp()
{
    // The ids are copied, because Refresh may update the list as soon as the requests arrive.
    const List<std::string>& processed = Notifications().ProcessedFriendRequests;
    const std::set<std::string> previousRequests(processed.begin(), processed.end());
    co_await friends.FetchFriendsList();

    // The requests are copied, because a listener may change the list.
    for (const Ref<Networking::SocialUserData>& request : std::vector(friends.GetIncomingRequests()))
    {
        if (!previousRequests.contains(request->SocialId))
            friends.OnNewIncomingRequest.Raise(request); // updates an open list of requests
    }
    Refresh();
}

void SocialNotificationsHandler::ResetFriendsNotification()
{
    Refresh(); // Registers the new friends, so that they do not show the badge again.
    Notifications().ShouldShowFriendListNotification = false;
    OnNotificationsChanged.Raise();
}

void SocialNotificationsHandler::ResetRequestsNotification()
{
    Refresh(); // Registers the new requests, so that they do not show the badge again.
    Notifications().ShouldShowRequestsNotification = false;
    OnNotificationsChanged.Raise();
}

Data::SocialNotificationsData& SocialNotificationsHandler::Notifications() const
{
    return *user.CurrentPlayer()->Social->SocialNotifications;
}

// Shows the badge if there are new users. A user who was missing in the list and has come back is new again.
void SocialNotificationsHandler::NotifyOfNewUsers(
    List<std::string>& processed, const std::vector<std::string>& current, bool& badge)
{
    const bool hasNew = std::ranges::any_of(current, [&](const std::string& id) { return !processed.Contains(id); });
    processed = List<std::string>(current.begin(), current.end());
    if (hasNew && !std::exchange(badge, true))
        OnNotificationsChanged.Raise();
}

}
