#include "Tovrask.Timers/HeartbeatSystem.h"

#include "Host/FrameLoop.h"
#include "Tovrask.Timers/Timer.h"

#include <algorithm>

namespace Tovrask::Timers
{

namespace
{

constexpr size_t UsualTimerCount = 30;

HeartbeatSystem* instance = nullptr;

}

HeartbeatSystem::HeartbeatSystem(Host::FrameLoop& frames)
    : frames(frames),
      ticking(frames.During(Host::FrameStage::Timers)
                  .Subscribe([this](const Host::Frame& frame) { Tick(frame.duration, frame.unscaledDuration); }))
{
    tickables.reserve(UsualTimerCount);
    tickablesToAdd.reserve(UsualTimerCount);
    instance = this;
}

HeartbeatSystem::~HeartbeatSystem()
{
    if (instance == this)
        instance = nullptr;
}

HeartbeatSystem& HeartbeatSystem::Instance()
{
    if (!instance)
        throw InvalidOperationException("Timers need a HeartbeatSystem.");

    return *instance;
}

void HeartbeatSystem::Tick(float deltaTime, float unscaledDeltaTime)
{
    FirstError errors; // An error in one timer must not stop the others.
    AddNewTimers();
    TickTimers(deltaTime, unscaledDeltaTime, errors);
    RemoveEndedTimers();
    errors.Rethrow();
}

void HeartbeatSystem::AddNewTimers()
{
    for (auto& timer : tickablesToAdd)
    {
        if (timer->isMarkedForRemoval)
            ended.push_back(std::move(timer)); // stopped before its first tick; RemoveEndedTimers releases the timer
        else
            tickables.push_back(std::move(timer));
    }
    tickablesToAdd.clear();
}

void HeartbeatSystem::TickTimers(float deltaTime, float unscaledDeltaTime, FirstError& errors)
{
    for (const auto& timer : tickables)
    {
        if (timer->isMarkedForRemoval)
            continue;

        float passed = timer->UnscaledDeltaTime ? unscaledDeltaTime : deltaTime;
        const bool hasJustStarted = timer->startFrame == CurrentFrame();
        if (hasJustStarted)
            passed = 0; // This time passed before the timer started.
        errors.Try([&] { timer->Tick(passed); });
    }
}

void HeartbeatSystem::RemoveEndedTimers()
{
    for (auto& timer : tickables)
    {
        if (timer->isMarkedForRemoval)
            ended.push_back(std::move(timer));
    }
    std::erase(tickables, nullptr);
    // Also destroys the listeners, which may own other timers. So the other lists must be up to date before.
    ended.clear();
}

int64_t HeartbeatSystem::CurrentFrame() const { return frames.Current().number; }

void HeartbeatSystem::Register(std::shared_ptr<Timer> timer)
{
    timer->isMarkedForRemoval = false;
    // A timer that was stopped in this frame is still in one of the lists.
    const auto has = [&](const auto& list) { return std::find(list.begin(), list.end(), timer) != list.end(); };
    if (!has(tickables) && !has(tickablesToAdd))
        tickablesToAdd.push_back(std::move(timer));
}

}
