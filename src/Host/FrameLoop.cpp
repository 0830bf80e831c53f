#include "Host/FrameLoop.h"

#include "Base/MainLoop.h"

#include <algorithm>

namespace Host
{

Base::Event<Frame>& FrameLoop::During(FrameStage stage) { return stages[static_cast<size_t>(stage)]; }

void FrameLoop::Step(double seconds)
{
    // Without this limit, hundreds of battle ticks would run at once after a long frame.
    const double unscaled = std::clamp<double>(seconds, 0, LongestFrame);
    ++frame.number;
    frame.unscaledDuration = static_cast<float>(unscaled);
    frame.duration = frame.unscaledDuration * timeScale.Effective();
    frame.gameTime += frame.duration;
    frame.realTime += seconds;

    Run(FrameStage::Input);
    Base::MainLoop::Step(Base::TimeSpan::FromSeconds(unscaled)); // posted calls, timers and coroutines
    for (size_t stage = static_cast<size_t>(FrameStage::Timers); stage < StageCount; ++stage)
        Run(static_cast<FrameStage>(stage));
}

// If a handler fails, the other handlers and the next stages still run.
void FrameLoop::Run(FrameStage stage)
{
    Base::Guard([&] { During(stage).Raise(frame); });
}

}
