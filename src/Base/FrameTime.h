#pragma once

#include "Base/Task.h"

#include <chrono>

namespace Base
{

// The time that the main loop may use in each frame. If the loop takes longer, the frame appears late on the screen.
class FrameTime
{
public:
    static constexpr std::chrono::milliseconds Usual{8}; // The rest of the frame is left for drawing.
    static constexpr std::chrono::hours Endless{1'000'000};

    // Tests set this to Endless. Otherwise they would need more frames on a busy machine.
    static inline std::chrono::milliseconds limit = Usual;

    static std::chrono::nanoseconds Left(); // zero outside of the main loop, for example while a tap is handled

private:
    friend class MainLoop;
    static void Begin();
    static void End();
};

// For long work that consists of steps. Await this before a step, with the time that the step takes. The work continues
// at once if this frame has enough time left, otherwise in the next frame.
Task<> FrameWithTimeFor(std::chrono::milliseconds work);

// Runs work that is not urgent when a screen opens, such as showing a badge. The work runs at once if this frame has
// time for it, otherwise in one of the next frames. If the owner is destroyed before that, the work does not run.
void WhenThereIsTime(TaskOwner& owner, std::function<void()> work);

}
