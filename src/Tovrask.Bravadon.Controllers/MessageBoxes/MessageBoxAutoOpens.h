#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows developers the problems that were found in the backend's configuration.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewValidationFailMessageAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

// Shows a message after the support team has sent the player a gift.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewAdjusterVisibilityAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
