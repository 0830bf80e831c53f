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

// The badges for new requests and new friends. They go on by themselves, and off when the player has looked.
class SocialNotificationsHandler : public TaskOwner
{
public:
    SocialNotificationsHandler(const UserContext& user, SocialFriendsProvider& friends, FriendsInvitesHandler& invites,
        ChatDataProvider& chat);

    Event<> OnNotificationsChanged; // also for what is new in the chat

    void Refresh();
    Task<> CatchUp();                // Fetches the friends again: who has come without a message is news too.
    void ResetFriendsNotification(); // These two: the player sees who is in the list.
    void ResetRequestsNotification();

private:
    Data::SocialNotificationsData& Notifications() const;
    void Count(List<std::string>& processed, const std::vector<std::string>& current, bool& badge);

    const UserContext& user;
    SocialFriendsProvider& friends;
    FriendsInvitesHandler& invites;
    std::set<std::string> acceptedUsers; // by the player, and not yet in the list
    Subscription firstList;
    Subscriptions subscriptions;
};

}
