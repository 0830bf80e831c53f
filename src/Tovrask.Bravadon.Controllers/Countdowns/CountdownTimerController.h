#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the remaining time on a view, as long as the controller lives. A handler may destroy the controller. This class
// is meant for cells and panels. Screens use BindCountdown instead.
class CountdownTimerController
{
public:
    CountdownTimerController(
        Logic::CountdownTimerModel model, Views::CountdownTimerUiView& uiView, Timers::ITimerFactory& timerFactory);
    ~CountdownTimerController();
    CountdownTimerController(const CountdownTimerController&) = delete;
    CountdownTimerController& operator=(const CountdownTimerController&) = delete;

    Logic::CountdownTimerModel Model;

    Event<> OnTimerUpdated;

    // Raised once, when the time is over. Not raised if the time was already over when the controller was created.
    // Otherwise, a screen that reloads at this event would reload for ever.
    Event<> OnTimerEnded;

    void ForceUpdateTimer();

private:
    const Host::ScenePointer<Views::CountdownTimerUiView> uiView;
    const std::shared_ptr<Timers::Timer> countdownTimer;
    const std::shared_ptr<const bool> life = std::make_shared<bool>(); // expires if a handler destroys the controller
    bool timerFinished = false;
};

}
