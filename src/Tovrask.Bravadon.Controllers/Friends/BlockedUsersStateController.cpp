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
    isLoaded = Model.GetBlockedUsers(); // also fills Model.BlockedUsers()
    ShowUsers();
}

void BlockedUsersStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (!isLoaded) // The server has not sent the blocked users yet, so there is nothing to show.
        PopState();
}

void BlockedUsersStateController::ShowUsers()
{
    UserRows userRows(Context(), *this, AssetFactory()); // Each row keeps a copy.
    userRows.LoadRankedViews = false;                    // This list shows no ranks.
    Views::RowList::Rows rows;
    for (const Ref<Networking::SocialUserData>& user : Model.BlockedUsers())
    {
        const auto unblock = [this, socialId = user->SocialId]
        {
            if (!RequireConnection(Context()))
                return;

            Model.UnblockUser(socialId);
            ShowUsers();
        };
        rows.push_back(userRows.MakeRow(UiView().BlockedUserCellPrefab(), userRows.Describe(*user),
            [unblock](auto& cell, auto& binding) { binding.Listen(cell.OnAcceptButtonClicked(), unblock); }));
    }
    UiView().ShowUsers(std::move(rows));
}

State NewBlockedUsersState(Context& context, std::string previousStateId)
{
    return std::make_shared<BlockedUsersStateController>(context, std::move(previousStateId));
}

}
