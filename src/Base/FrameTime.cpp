#include "Base/FrameTime.h"

#include <algorithm>

namespace Base
{

namespace
{

std::chrono::steady_clock::time_point start; // when the work in this frame began; zero between frames

// A coroutine belongs to the TaskOwner that is its first parameter: see Promise in Task.h. If the owner is destroyed
// first, the coroutine ends, and the work does not run.
Task<> RunWhenThereIsTime([[maybe_unused]] TaskOwner& owner, std::function<void()> work)
{
    constexpr int MostFrames = 5; // After this many frames, the work runs even if no frame had enough time left for it.
    for (int frame = 0; frame < MostFrames && FrameTime::Left() < FrameTime::limit / 2; ++frame)
        co_await NextFrame();
    work();
}

}

void FrameTime::Begin() { start = std::chrono::steady_clock::now(); }

void FrameTime::End() { start = {}; }

std::chrono::nanoseconds FrameTime::Left()
{
    return std::max<std::chrono::nanoseconds>(limit - (std::chrono::steady_clock::now() - start), {});
}

Task<> FrameWithTimeFor(std::chrono::milliseconds work)
{
    if (FrameTime::Left() < work)
        co_await NextFrame();
}

void WhenThereIsTime(TaskOwner& owner, std::function<void()> work)
{
    Spawn(RunWhenThereIsTime(owner, std::move(work)));
}

}
