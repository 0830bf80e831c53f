#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

// Keeps the time that is left on a view, for as long as it lives. A listener may destroy it. Screens have
// BindCountdown; this is for their cells and panels.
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

    // Once. Never for an end that had passed from the start: a screen that renews itself then would do so for ever.
    Event<> OnTimerEnded;

    void ForceUpdateTimer();

private:
    const Host::ScenePointer<Views::CountdownTimerUiView> uiView;
    const std::shared_ptr<Timers::Timer> countdownTimer;
    const std::shared_ptr<const bool> life = std::make_shared<bool>(); // tells whether a listener has destroyed it
    bool timerFinished = false;
};

}
