#pragma once

#include "Base/Event.h"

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
class SocialNotificationsHandler
{
public:
    SocialNotificationsHandler(const UserContext& user, SocialFriendsProvider& friends, FriendsInvitesHandler& invites,
        ChatDataProvider& chat);

    Event<> OnNotificationsChanged; // also for what is new in the chat

    void Refresh();
    void ResetFriendsNotification();
    void ResetRequestsNotification();

private:
    Data::SocialNotificationsData& Notifications() const;
    void Count(List<std::string>& processed, const std::vector<std::string>& current, bool& badge);

    const UserContext& user;
    SocialFriendsProvider& friends;
    FriendsInvitesHandler& invites;
    Subscription firstList;
    Subscriptions subscriptions;
};

}
