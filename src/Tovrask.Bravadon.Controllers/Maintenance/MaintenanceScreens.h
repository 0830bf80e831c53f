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
    bool ClaimReward = false;       // The maintenance is over: it gives the reward.
    std::function<void()> OnRetry;  // The player or the countdown asks for it. Then the screen closes.
    std::function<void()> OnCancel; // In place of closing: it must lead somewhere.
};

State NewServerMaintenanceState(Context& context, ServerMaintenanceStateArgs args);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewServerMaintenanceRewardAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
