#pragma once

#include "Base/Task.h"

#include <chrono>

namespace Base
{

// How long the main loop may work in a frame. With more, the picture comes late; whoever waits for the next frame
// without need keeps the player waiting.
class FrameTime
{
public:
    static constexpr std::chrono::milliseconds Usual{8}; // The rest is left for drawing.
    static constexpr std::chrono::hours Endless{1'000'000};

    // Tests set it to Endless: else a busy machine would need more frames.
    static inline std::chrono::milliseconds limit = Usual;

    static std::chrono::nanoseconds Left(); // None outside of the main loop, as when the game hears of taps.

private:
    friend class MainLoop;
    static void Begin();
    static void End();
};

// For long work, between its steps: ends at once when this frame has time for one that takes so long, else in the next.
Task<> FrameWithTimeFor(std::chrono::milliseconds work);

// For what nobody misses at the first glance at a new screen, such as a badge: at once when this frame has time for it,
// else in one of the next. Not any more when its owner has ended.
void WhenThereIsTime(TaskOwner& owner, std::function<void()> work);

}
