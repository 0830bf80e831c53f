#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <QtCore/QPointF>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

State NewOptionsMenuState(Context& context);
State NewOptionsMenuState(Context& context, QPointF gear); // `gear` is the middle of the tapped gear, in the safe area.
State NewSettingsState(Context& context);
State NewSettingsLegalState(Context& context);
State NewRedeemCodeState(Context& context);
State NewRateThisAppState(Context& context);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRateThisAppAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

}
