#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include <map>

namespace Tovrask::Timers
{
class Timer;
}

namespace Tovrask::Bravadon::Controllers
{

// Plays the animations with which screens leave and enter. If the UI view and the world view of a screen both have an
// animation, the longer one counts. A new screen takes at least one frame to enter. Otherwise, a screen that opens
// automatically would be created in the same frame as the screen below it.
class ScreenMachineTransitionHandler : public ScreenStack::IScreenMachineTransitionHandler
{
public:
    using Transition = ScreenStack::ScreenMachineTransition;

    ~ScreenMachineTransitionHandler() override;

    float PlayTransitionOut(const Transition& transition, std::function<void()> onCompleted) override;
    float PlayTransitionIn(const Transition& transition, std::function<void()> onCompleted) override;
    void Cancel(const Transition& transition) override;

private:
    // Both functions return the time in seconds until onCompleted is called.
    float InvokeInNextFrame(const Transition& transition, std::function<void()> onCompleted);
    float InvokeAfterDelay(const Transition& transition, float seconds, std::function<void()> onCompleted);

    std::map<const Transition*, std::shared_ptr<Timers::Timer>> timers; // for transitions that are playing
    std::map<const Transition*, Timer> nextFrames;                      // for new screens without an animation
};

}
