#include "Tovrask.Bravadon.Controllers/Friends/BlockedUsersStateController.h"

#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

BlockedUsersStateController::BlockedUsersStateController(Controllers::Context& context, std::string previousStateId)
    : StateController(context, "BlockedUsersState", ScreenType::Opaque),
      PreviousStateId(std::move(previousStateId)),
      Model(Need(context.Application.Social).Friends)
{
}

void BlockedUsersStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    // This call fills Model.BlockedUsers(). It returns false if the server has not sent the users yet.
    isLoaded = Model.GetBlockedUsers();
    ShowUsers();
}

void BlockedUsersStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (!isLoaded) // The server has not sent the blocked users yet, so the screen cannot show them.
        PopState();
}

void BlockedUsersStateController::ShowUsers()
{
    UserRows userRows(Context(), *this, AssetFactory());
    userRows.LoadRankedViews = false; // This list shows no ranks.
    Views::RowList::Rows rows;
    for (const Ref<Networking::SocialUserData>& user : Model.BlockedUsers())
    {
        const auto connectButton = [this, socialId = user->SocialId](auto& cell, auto& binding)
        { binding.Listen(cell.OnAcceptButtonClicked(), [this, socialId] { Unblock(socialId); }); };
        rows.push_back(userRows.MakeRow(UiView().BlockedUserCellPrefab(), userRows.Describe(*user), connectButton));
    }
    UiView().ShowUsers(std::move(rows));
}

void BlockedUsersStateController::Unblock(const std::string& socialId)
{
    if (!RequireConnection(Context()))
        return;

    Model.UnblockUser(socialId);
    ShowUsers();
}

State NewBlockedUsersState(Context& context, std::string previousStateId)
{
    return std::make_shared<BlockedUsersStateController>(context, std::move(previousStateId));
}

}
