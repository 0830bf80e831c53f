#pragma once

#include "Tovrask.Bravadon.Controllers/Friends/FriendsTabController.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendListModels.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"

namespace Tovrask::Bravadon::Controllers
{

// Lists the friends who are online, with a button for challenging them, then the other friends, then the free slots.
class FriendListStateController : public FriendsTabController<Views::FriendListStateUiView>
{
public:
    FriendListStateController(Controllers::Context& context, std::string previousStateId);

    const std::string PreviousStateId;
    Logic::FriendListStateModel Model;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnIdle() override { Model.ClearStaleRequests(); }

private:
    void CreateSchedule();
    void AnnounceNextReferral();
    void RequestScreenRefresh(); // Creates all rows again.
    void AddOnlineFriends(Views::RowList::Rows& rows, const std::vector<Data::SocialUserCellViewData>& friends);
    void AddOfflineFriends(Views::RowList::Rows& rows, const std::vector<Data::SocialUserCellViewData>& friends) const;
    std::vector<Data::SocialUserCellViewData> GetOrderedUserCellViewData() const;
    Views::RowList::Row MakeOnlineRow(const Data::SocialUserCellViewData& user);
    void StartCooldown(Views::CountdownTimerUiView& view, Views::RowBinding& binding, DateTime endTime);
    Views::RowList::Row MakeDiscordRow();
    void Challenge(const Ref<Networking::SocialUserData>& other, const std::string& nameWithFlag);

    Logic::FriendListScrollerModel scrollerModel;
};

}
