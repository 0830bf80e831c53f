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

// Lets screens leave and enter as their views say. The longer one of a screen's two views counts. The entry of a new
// screen takes a frame at least: what opens by itself would else be made in the same frame as the screen below it.
class ScreenMachineTransitionHandler : public ScreenStack::IScreenMachineTransitionHandler
{
public:
    using Transition = ScreenStack::ScreenMachineTransition;

    ~ScreenMachineTransitionHandler() override;

    float PlayTransitionOut(const Transition& transition, std::function<void()> onCompleted) override;
    float PlayTransitionIn(const Transition& transition, std::function<void()> onCompleted) override;
    void Cancel(const Transition& transition) override;

private:
    float InvokeAfterDelay(const Transition& transition, float seconds, std::function<void()> onCompleted);

    std::map<const Transition*, std::shared_ptr<Timers::Timer>> timers; // Of those that play.
    std::map<const Transition*, Timer> nextFrames;                      // Of new screens without an animation.
};

}
