#pragma once

#include "Base/Event.h"
#include "Host/Frame.h"
#include "Host/TimeScale.h"

#include <array>

namespace Host
{

// What happens in a frame, in this order. Calls posted to the main loop run between Input and Timers.
enum class FrameStage
{
    Input, // the game receives keys and touches that arrived since the last frame
    Timers,
    Audio,
    Actions,  // what the app's services do in each frame
    Updaters, // the battle ticks here and runs its view systems
    Directors,
    Animators,
    Particles,
    Camera, // places every world item on the screen
    Render,
};

// Keeps the game's time and calls the handlers of all stages in each frame.
class FrameLoop
{
public:
    // Returns the event of a stage:
    //   frames.During(FrameStage::Updaters).Subscribe([this](const Frame& frame) { Move(frame.duration); });
    Base::Event<Frame>& During(FrameStage stage);

    const Frame& Current() const { return frame; }
    TimeScale& Scale() { return timeScale; }

    // Runs one frame. `seconds` is the time since the previous frame. Errors are reported.
    void Step(double seconds);

private:
    void Run(FrameStage stage);

    static constexpr size_t StageCount = static_cast<size_t>(FrameStage::Render) + 1;

    std::array<Base::Event<Frame>, StageCount> stages;
    TimeScale timeScale;
    Frame frame;
};

}
