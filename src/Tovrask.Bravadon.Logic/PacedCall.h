#pragma once

#include "Base/MainLoop.h"

namespace Tovrask::Bravadon::Logic
{

// Limits how often a function is called. At most `callsInARow` calls may follow each other directly. After them, one
// call per `pause` is allowed. Requests that come too early are combined into one call, which is made as soon as it is
// allowed.
class PacedCall
{
public:
    PacedCall(TimeSpan pause, std::function<void()> call, int callsInARow = 1)
        : pause(pause), call(std::move(call)), callsInARow(callsInARow)
    {
    }
    PacedCall(const PacedCall&) = delete;

    void Request()
    {
        isRequested = true;
        CallIfRequested();
    }

private:
    void CallIfRequested()
    {
        if (!isRequested || recentCalls == callsInARow)
            return;

        isRequested = false;
        ++recentCalls;
        if (recentCalls == 1) // The timer is not running yet.
            ForgetOneCallLater();
        call();
    }

    // Each pause makes room for one more call.
    void ForgetOneCallLater()
    {
        rest = MainLoop::After(pause,
            [this]
            {
                --recentCalls;
                if (recentCalls > 0)
                    ForgetOneCallLater();
                CallIfRequested();
            });
    }

    const TimeSpan pause;
    const std::function<void()> call;
    const int callsInARow;
    int recentCalls = 0;
    Timer rest;
    bool isRequested = false;
};

}
