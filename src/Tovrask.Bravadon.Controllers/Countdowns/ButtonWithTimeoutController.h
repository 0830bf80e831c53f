#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Views/Countdowns/ButtonWithTimeoutUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Reports either the click or the timeout, whichever comes first.
class ButtonWithTimeoutController
{
public:
    ButtonWithTimeoutController(
        TimeSpan timeout, Views::ButtonWithTimeoutUiView& uiView, Timers::ITimerFactory& timerFactory);

    Event<> OnButtonClicked;
    Event<> OnTimeout;

private:
    void End(const Event<>& outcome);

    std::optional<CountdownTimerController> countdown;
    Subscriptions subscriptions;
};

}
