#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// Both screens are empty, because the device shows its own dialog.

// Stays until the player has answered. In preference mode the player changes earlier answers.
State NewComplianceState(Context& context, bool isPreferenceMode);
State NewNotificationAuthorizationState(Context& context); // Closes at once.

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewComplianceAutoOpen(Context& context, ScreenStack::IStateBase& owner);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewNotificationAuthorizationAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
