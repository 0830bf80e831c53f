#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// Only while the backend offers a game. After the decision it leads to the chosen game's home or tournament, unless
// the callback takes that over.
State NewRestoreState(Context& context, std::function<void()> overrideStateControlCallback = {});

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRestoreStateAutoOpen(Context& context,
    ScreenStack::IStateBase& owner, bool onlyAfterInitialTutorial = true,
    std::function<void()> overrideStateControlCallback = {});

}
