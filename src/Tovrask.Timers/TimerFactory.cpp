#include "Tovrask.Timers/TimerFactory.h"

#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Timers
{

std::shared_ptr<Timer> ITimerFactory::After(float seconds, std::function<void()> action)
{
    const auto timer = NewTimer(seconds);
    timer->AddListener(std::move(action));
    timer->Start();
    return timer;
}

// Ends the timers without firing them. Their listeners may use members of the owner that are already destroyed.
TimerFactory::~TimerFactory()
{
    for (const auto& timer : timers)
        timer->End();
}

std::shared_ptr<Timer> TimerFactory::NewTimer(float durationInSeconds)
{
    RemoveUnusedTimers();
    return timers.emplace_back(Timer::Create(durationInSeconds));
}

void TimerFactory::Pause()
{
    for (const auto& timer : timers)
        timer->Pause();
}

void TimerFactory::Resume()
{
    RemoveUnusedTimers();
    for (const auto& timer : timers)
        timer->Resume();
}

void TimerFactory::Dispose()
{
    RunAll(timers, [](const auto& timer) { timer->Destroy(); });
}

// Removes ended timers to which no other code has a reference. Otherwise, their number would grow as long as the owner
// exists.
void TimerFactory::RemoveUnusedTimers()
{
    std::erase_if(timers, [](const auto& timer) { return timer.use_count() == 1 && timer->listeners.IsEmpty(); });
}

}
