#pragma once

#include "Base/Time.h"

#include <cstdint>
#include <functional>

namespace Base
{

// A call that waits until it is due. It is cancelled when this object is destroyed.
class [[nodiscard]] Timer
{
public:
    Timer() = default;
    Timer(Timer&& other) noexcept;
    Timer& operator=(Timer&& other) noexcept;
    ~Timer() { End(); }

    void End();
    void Detach() { number = 0; } // The call then runs even if this object is destroyed.

private:
    friend class MainLoop;
    Timer(TimeSpan due, int64_t number) : due(due), number(number) {}

    TimeSpan due;
    int64_t number = 0; // if 0, this object cancels no call
};

// Runs posted calls, timers and waiting coroutines in the main thread. If a call throws, the error is reported and the
// other calls still run.
class MainLoop
{
public:
    // Runs the call in the next step. Any thread may post.
    static void Post(std::function<void()> call);

    // Runs the call in the first step after this time has passed, but never in the current step.
    static Timer After(TimeSpan time, std::function<void()> call);

    // The host calls this once a frame. Posted calls run first, then timers. Coroutines that are ready continue after
    // the posted calls, and again after the timers.
    static void Step(TimeSpan elapsed);

    // Drops all waiting calls, at the end of a program or a test. Coroutines that waited for such a call end with a
    // CanceledException.
    static void Clear();

    // Returns true in the thread that calls Step. Before the first step, returns true in every thread.
    static bool IsMainThread();
};

}
