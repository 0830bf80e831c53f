#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

// May only be opened while the backend offers a saved game. After the decision, the screen opens the home screen or the
// tournament of the chosen game. If there is a callback, it is called instead.
State NewRestoreState(Context& context, std::function<void()> overrideStateControlCallback = {});

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRestoreStateAutoOpen(Context& context,
    ScreenStack::IStateBase& owner, bool onlyAfterInitialTutorial = true,
    std::function<void()> overrideStateControlCallback = {});

}
