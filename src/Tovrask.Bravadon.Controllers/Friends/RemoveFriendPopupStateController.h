#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Asks before a friend is removed or a request is declined, and offers to block that player.
class RemoveFriendPopupStateController : public StateController<Views::RemoveFriendPopupStateUiView>
{
public:
    RemoveFriendPopupStateController(
        Controllers::Context& context, Logic::RemoveFriendData other, std::function<void()> onConfirmAction);

    Logic::RemoveFriendPopupStateModel Model;

protected:
    void OnCreate() override;

private:
    void ConfirmModeAction();

    const std::function<void()> onConfirmAction;
};

}
