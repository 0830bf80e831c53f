#pragma once

#include "Base/Time.h"

#include <cstdint>
#include <functional>

namespace Base
{

// A call that waits for its time. It ends with this object.
class [[nodiscard]] Timer
{
public:
    Timer() = default;
    Timer(Timer&& other) noexcept;
    Timer& operator=(Timer&& other) noexcept;
    ~Timer() { End(); }

    void End();
    void Detach() { number = 0; } // The call comes in any case.

private:
    friend class MainLoop;
    Timer(TimeSpan due, int64_t number) : due(due), number(number) {}

    TimeSpan due;
    int64_t number = 0; // 0 is none.
};

// Everything that waits goes on from here, in the main thread. An error in one call is reported and the others still
// run.
class MainLoop
{
public:
    // Runs the call in the next step. Any thread may post.
    static void Post(std::function<void()> call);

    // Runs the call in the first step after this time, and never in the current one.
    static Timer After(TimeSpan time, std::function<void()> call);

    // The host calls this once a frame: posted calls first, then timers. Coroutines that become ready meanwhile go on.
    static void Step(TimeSpan elapsed);

    // Drops what waits, for the end of a program or a test. Coroutines that waited for it end with a CanceledException.
    static void Clear();

    // The thread that steps. Before the first step every thread passes.
    static bool IsMainThread();
};

}
