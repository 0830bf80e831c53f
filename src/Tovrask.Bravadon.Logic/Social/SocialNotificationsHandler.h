#pragma once

#include "Base/Event.h"
#include "Base/Task.h"

#include <set>

namespace Tovrask::Bravadon::Data
{
struct SocialNotificationsData;
}

namespace Tovrask::Bravadon::Logic
{

class ChatDataProvider;
class FriendsInvitesHandler;
class SocialFriendsProvider;
class UserContext;

// The badges for new requests and new friends. They appear by themselves, and disappear when the player has looked at
// the list.
class SocialNotificationsHandler : public TaskOwner
{
public:
    SocialNotificationsHandler(const UserContext& user, SocialFriendsProvider& friends, FriendsInvitesHandler& invites,
        ChatDataProvider& chat);

    Event<> OnNotificationsChanged; // also raised when chat messages arrive or are read

    void Refresh();
    Task<> CatchUp(); // Fetches the friends again, to find new requests and friends whose message was lost.
    // Both functions hide the badge of a list that the player has seen.
    void ResetFriendsNotification();
    void ResetRequestsNotification();

private:
    Data::SocialNotificationsData& Notifications() const;
    void NotifyOfNewUsers(List<std::string>& processed, const std::vector<std::string>& current, bool& badge);

    const UserContext& user;
    SocialFriendsProvider& friends;
    FriendsInvitesHandler& invites;
    std::set<std::string> acceptedUsers; // accepted by the player, but not yet in the list of friends
    Subscription firstList;
    Subscriptions subscriptions;
};

}
