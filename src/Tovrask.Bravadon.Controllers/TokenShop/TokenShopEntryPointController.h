#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Views
{
class TokenShopEntryPointUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// The token shop's button on the home screen. In a cycle's last days, it shows a countdown. When the cycle ends, the
// button disappears.
class TokenShopEntryPointController
{
public:
    TokenShopEntryPointController(
        Controllers::Context& context, Views::TokenShopEntryPointUiView& uiView, Timers::ITimerFactory& timerFactory);

    void Update(); // called whenever the home screen comes to the front

private:
    Controllers::Context& context;
    Views::TokenShopEntryPointUiView& uiView;
    std::optional<CountdownTimerController> countdown;
};

}
