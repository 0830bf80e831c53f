#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"

#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float RefreshSeconds = 0.5f;

}

CountdownTimerController::CountdownTimerController(
    Logic::CountdownTimerModel model, Views::CountdownTimerUiView& uiView, Timers::ITimerFactory& timerFactory)
    : Model(std::move(model)), uiView(&uiView), countdownTimer(timerFactory.NewTimer(RefreshSeconds))
{
    ForceUpdateTimer();
    countdownTimer->Repeat = true;
    countdownTimer->AddListener([this] { ForceUpdateTimer(); });
    countdownTimer->Start();
}

CountdownTimerController::~CountdownTimerController() { countdownTimer->Destroy(); }

void CountdownTimerController::ForceUpdateTimer()
{
    if (uiView)
        uiView->UpdateTimerText(Model.Text());

    const bool endsNow = !timerFinished && Model.TimerTimeLeft() <= TimeSpan::Zero();
    if (endsNow)
        timerFinished = true;
    const std::weak_ptr<const bool> stillLives = life; // A handler may destroy this object.
    OnTimerUpdated.Raise();
    if (endsNow && !stillLives.expired())
        OnTimerEnded.Raise();
}

}
