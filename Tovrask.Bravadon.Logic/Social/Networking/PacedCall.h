#pragma once

#include "Base/MainLoop.h"

namespace Tovrask::Bravadon::Logic
{

// Makes a call at most once in a span of time. Requests meanwhile become one more call at its end.
class PacedCall
{
public:
    PacedCall(TimeSpan pause, std::function<void()> call) : pause(pause), call(std::move(call)) {}
    PacedCall(const PacedCall&) = delete;

    void Request()
    {
        isRequested = true;
        if (!isResting)
            CallIfRequested();
    }

private:
    void CallIfRequested()
    {
        isResting = std::exchange(isRequested, false);
        if (!isResting)
            return;

        rest = MainLoop::After(pause, [this] { CallIfRequested(); });
        call();
    }

    const TimeSpan pause;
    const std::function<void()> call;
    Timer rest;
    bool isResting = false;
    bool isRequested = false;
};

}
