#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

struct ServerMaintenanceStateArgs
{
    bool ClaimReward = false;      // true after a maintenance, to give its reward
    std::function<void()> OnRetry; // called when the player retries or the countdown ends; then the screen closes
    // If null, the close button closes this screen. Otherwise, the button only calls this function, which must open
    // another screen.
    std::function<void()> OnCancel;
};

State NewServerMaintenanceState(Context& context, ServerMaintenanceStateArgs args);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewServerMaintenanceRewardAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
