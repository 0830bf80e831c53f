#include "Tovrask.Bravadon.Controllers/Countdowns/ButtonWithTimeoutController.h"

namespace Tovrask::Bravadon::Controllers
{

ButtonWithTimeoutController::ButtonWithTimeoutController(
    TimeSpan timeout, Views::ButtonWithTimeoutUiView& uiView, Timers::ITimerFactory& timerFactory)
{
    countdown.emplace(Logic::CountdownTimerModel::ForTimeout(timeout), uiView.TimeoutTimerUiView(), timerFactory);
    subscriptions.push_back(uiView.OnButtonClicked().Subscribe([this] { End(OnButtonClicked); }));
    subscriptions.push_back(countdown->OnTimerEnded.Subscribe([this] { End(OnTimeout); }));
}

void ButtonWithTimeoutController::End(const Event<>& outcome)
{
    subscriptions.clear(); // Only the first outcome counts.
    countdown.reset();
    outcome.Raise();
}

}
