#pragma once

#include "Tovrask.Bravadon.Controllers/Friends/FriendsTabController.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendListModels.h"

namespace Tovrask::Bravadon::Controllers
{

// Lists the friend requests that the player has received and sent. An answered request disappears at once, without
// waiting for the server.
class FriendRequestsStateController : public FriendsTabController<Views::FriendRequestsStateUiView>
{
public:
    explicit FriendRequestsStateController(Controllers::Context& context);

    Logic::FriendRequestsScrollerModel Model;

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    using User = Ref<Networking::SocialUserData>;

    void ShowRequests();
    void AddIncomingRequests(Views::RowList::Rows& rows);
    void AddOutgoingRequests(Views::RowList::Rows& rows);
    Views::RowList::Row MakeIncomingRow(const User& user);
    Views::RowList::Row MakeOutgoingRow(const User& user);
    void InsertNewIncomingRequest(const User& user);
    void AcceptIncomingRequest(const User& user);
    void DenyIncomingRequest(const User& user);
    void RemoveRow(std::vector<User>& requests, const User& user);

    std::vector<User> incoming;
    std::vector<User> outgoing;
};

}
