#include "Tovrask.Timers/TimerFactory.h"

#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Timers
{

// None fires any more: listeners may use the owner's other members, which are gone.
TimerFactory::~TimerFactory()
{
    for (const auto& timer : timers)
        timer->End();
}

std::shared_ptr<Timer> TimerFactory::NewTimer(float durationInSeconds)
{
    return timers.emplace_back(Timer::Create(durationInSeconds));
}

void TimerFactory::Pause()
{
    for (const auto& timer : timers)
        timer->Pause();
}

void TimerFactory::Resume()
{
    for (const auto& timer : timers)
        timer->Resume();
}

void TimerFactory::Dispose()
{
    RunAll(timers, [](const auto& timer) { timer->Destroy(); });
}

}
