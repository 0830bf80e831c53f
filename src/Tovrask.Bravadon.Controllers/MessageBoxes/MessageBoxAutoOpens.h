#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// What the checks of the backend's configuration have found, for a developer.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewValidationFailMessageAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

// The support has changed the player's game.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewAdjusterVisibilityAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
