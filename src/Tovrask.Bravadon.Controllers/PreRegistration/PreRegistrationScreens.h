#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// Opens the screen with the chest for players who signed up before the game came out.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPreRegistrationAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
