#pragma once

#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the minutes and seconds since the controller was created.
class StopwatchTimerController
{
public:
    StopwatchTimerController(Views::CountdownTimerUiView& uiView, Timers::ITimerFactory& timerFactory);
    ~StopwatchTimerController();
    StopwatchTimerController(const StopwatchTimerController&) = delete;
    StopwatchTimerController& operator=(const StopwatchTimerController&) = delete;

private:
    const std::shared_ptr<Timers::Timer> timer;
};

}
