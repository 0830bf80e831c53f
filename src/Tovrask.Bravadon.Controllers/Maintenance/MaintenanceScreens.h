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
    // called when the player closes the screen; must open another screen, because this one then stays open
    std::function<void()> OnCancel;
};

State NewServerMaintenanceState(Context& context, ServerMaintenanceStateArgs args);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewServerMaintenanceRewardAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
