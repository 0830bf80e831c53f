#include "Base/MainLoop.h"

#include "Base/Errors.h"
#include "Base/FrameTime.h"
#include "Base/Task.h"

#include <algorithm>
#include <atomic>
#include <map>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace Base
{

namespace
{

struct State
{
    std::mutex postedMutex;
    std::vector<std::function<void()>> posted;

    TimeSpan now;
    int64_t lastTimer = 0;
    std::map<std::pair<TimeSpan, int64_t>, std::function<void()>> timers; // by due time, then in the order of starting

    std::atomic<std::thread::id> mainThread;
};

// Never destroyed, because objects that still wait at the end of the program may use it in their destructors.
State& Loop()
{
    static State& state = *new State;
    return state;
}

std::vector<std::function<void()>> TakePosted()
{
    const std::lock_guard lock(Loop().postedMutex);
    return std::exchange(Loop().posted, {});
}

void RunPosted()
{
    for (const auto& call : TakePosted())
        Guard(call);
}

// Runs the timers that are due, up to the number `lastTimer`.
void RunTimers(int64_t lastTimer)
{
    State& loop = Loop();
    while (!loop.timers.empty())
    {
        const auto first = loop.timers.begin();
        const auto [due, number] = first->first;
        if (due > loop.now)
            return;
        // A timer that was started in this step waits for the next step. All older timers that are due have
        // already run, because a new timer is due now at the earliest.
        if (number > lastTimer)
            return;

        const auto timer = loop.timers.extract(first);
        Guard(timer.mapped());
    }
}

}

Timer::Timer(Timer&& other) noexcept : due(other.due), number(std::exchange(other.number, 0)) {}

Timer& Timer::operator=(Timer&& other) noexcept
{
    const Timer ended(std::move(*this)); // The old timer ends when `ended` is destroyed.
    due = other.due;
    number = std::exchange(other.number, 0);
    return *this;
}

void Timer::End()
{
    const int64_t ended = std::exchange(number, 0);
    if (ended == 0)
        return; // There is no call to cancel.

    // The call is removed before it is destroyed, because its destruction may end further timers.
    const auto call = Loop().timers.extract({due, ended});
}

void MainLoop::Post(std::function<void()> call)
{
    const std::lock_guard lock(Loop().postedMutex);
    Loop().posted.push_back(std::move(call));
}

Timer MainLoop::After(TimeSpan time, std::function<void()> call)
{
    State& loop = Loop();
    // The time is limited, so that the sum cannot overflow.
    const TimeSpan due = loop.now + std::clamp(time, TimeSpan(), TimeSpan::MaxValue() - loop.now);
    loop.timers.emplace(std::pair(due, ++loop.lastTimer), std::move(call));
    return Timer(due, loop.lastTimer);
}

void MainLoop::Step(TimeSpan elapsed)
{
    FrameTime::Begin();
    State& loop = Loop();
    loop.mainThread = std::this_thread::get_id();
    loop.now += elapsed;
    const int64_t lastTimer = loop.lastTimer; // Timers that start during this step wait for the next step.
    // Posted calls and timers may end tasks. Coroutines that wait for these tasks continue in the same step.
    RunPosted();
    Details::ContinueCoroutines();
    RunTimers(lastTimer);
    Details::ContinueCoroutines();
    FrameTime::End();
}

void MainLoop::Clear()
{
    Details::WaitForWorkers(); // Otherwise the workers would post their results after the loop is cleared.
    // The end of a waiting call may post new calls and start new timers, so the loop runs until nothing is left.
    // MostRounds prevents an endless loop.
    constexpr int MostRounds = 100;
    bool isEmpty = false;
    for (int round = 0; round < MostRounds && !isEmpty; ++round)
    {
        const bool hadCalls = !TakePosted().empty();
        const bool hadTimers = !std::exchange(Loop().timers, {}).empty();
        // A coroutine that waited for a destroyed call continues with a CanceledException.
        const bool hadCoroutines = Details::ContinueCoroutines();
        isEmpty = !hadCalls && !hadTimers && !hadCoroutines;
    }
}

bool MainLoop::IsMainThread()
{
    const std::thread::id mainThread = Loop().mainThread;
    return mainThread == std::thread::id() || mainThread == std::this_thread::get_id();
}

}
