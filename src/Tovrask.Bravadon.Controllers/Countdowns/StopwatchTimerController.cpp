#include "Tovrask.Bravadon.Controllers/Countdowns/StopwatchTimerController.h"

#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

StopwatchTimerController::StopwatchTimerController(
    Views::CountdownTimerUiView& uiView, Timers::ITimerFactory& timerFactory)
    : timer(timerFactory.NewTimer(1))
{
    const auto refresh = [&uiView, startTime = DateTime::UtcNow()]
    { uiView.UpdateTimerText(Logic::TimerTextGenerator::GetLocalizedMinSec(DateTime::UtcNow() - startTime)); };
    refresh();
    timer->Repeat = true;
    timer->AddListener(refresh);
    timer->Start();
}

StopwatchTimerController::~StopwatchTimerController() { timer->Destroy(); }

}
