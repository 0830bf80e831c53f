#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

State NewOptionsMenuState(Context& context);
State NewSettingsState(Context& context);
State NewSettingsLegalState(Context& context);
State NewRedeemCodeState(Context& context);
State NewRateThisAppState(Context& context);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRateThisAppAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

}
