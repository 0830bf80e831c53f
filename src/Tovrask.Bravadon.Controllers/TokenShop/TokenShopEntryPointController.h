#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Views
{
class TokenShopEntryPointUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// The token shop's button at home. In a cycle's last days it counts down, and it leaves when the cycle ends.
class TokenShopEntryPointController
{
public:
    TokenShopEntryPointController(
        Controllers::Context& context, Views::TokenShopEntryPointUiView& uiView, Timers::ITimerFactory& timerFactory);

    void Update(); // whenever home comes to the front

private:
    Controllers::Context& context;
    Views::TokenShopEntryPointUiView& uiView;
    std::optional<CountdownTimerController> countdown;
};

}
