#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

class BlockedUsersStateController : public StateController<Views::BlockedUsersStateUiView>
{
public:
    BlockedUsersStateController(Controllers::Context& context, std::string previousStateId);

    const std::string PreviousStateId;
    Logic::BlockedUsersStateModel Model;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    void ShowUsers();
    void Unblock(const std::string& socialId);

    bool isLoaded = false;
};

}
