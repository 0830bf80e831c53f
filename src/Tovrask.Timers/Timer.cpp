#include "Tovrask.Timers/Timer.h"

#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Timers
{

std::shared_ptr<Timer> Timer::Create(float durationSeconds)
{
    return std::shared_ptr<Timer>(new Timer(durationSeconds));
}

void Timer::Start()
{
    startFrame = HeartbeatSystem::Instance().CurrentFrame();
    Resume();
}

void Timer::Pause()
{
    state = TimerState::Paused;
    isMarkedForRemoval = true;
}

void Timer::Resume()
{
    HeartbeatSystem::Instance().Register(shared_from_this());
    state = TimerState::Ticking;
}

void Timer::Stop()
{
    state = TimerState::Stopped;
    remaining = Duration;
    isMarkedForRemoval = true;
}

void Timer::Destroy()
{
    const auto self = shared_from_this(); // The listeners may hold the last reference to this timer.
    const Finally end([this] { End(); });
    if (ForceCompleteOnDestroy && !isFiring)
        Fire();
}

void Timer::Fire()
{
    const auto self = shared_from_this();                 // A listener may release the last reference to this timer.
    const bool wasFiring = std::exchange(isFiring, true); // true if a listener calls Fire again
    const Finally reset([&] { isFiring = wasFiring; });
    listeners.RaiseLastFirst(*this);
}

void Timer::CheckIsNew(bool hasListener)
{
    if (hasListener)
        throw ArgumentException("Listener with given action already exists");
}

void Timer::Tick(float seconds)
{
    if (state != TimerState::Ticking)
        throw InvalidOperationException("Timer is not in Ticking state");

    remaining -= seconds;
    if (remaining > 0)
        return;

    // Also runs if a listener throws. Otherwise, the listener would throw again in every frame.
    const Finally restartOrEnd(
        [this]
        {
            remaining = Duration;
            const bool repeats = Repeat || !AutoDestroy; // Without AutoDestroy, every timer repeats.
            if (!repeats)
                End();
        });
    Fire();
}

void Timer::End()
{
    Stop();
    listeners.Clear();
}

}
