#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>
#include <string>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
struct RemoveFriendData;
}

namespace Tovrask::Bravadon::Controllers
{

State NewFriendListState(Context& context, std::string previousStateId);
State NewFriendRequestsState(Context& context);
State NewAddFriendState(Context& context);
State NewBlockedUsersState(Context& context, std::string previousStateId);
State NewRemoveFriendPopupState(Context& context, Logic::RemoveFriendData other, std::function<void()> onConfirmAction);

// Shows a friend's challenge that is already waiting, or that arrives while the screen is idle.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewFriendlyChallengeRequestAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine);

}
