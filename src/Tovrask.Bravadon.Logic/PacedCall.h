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
            return; // If the request comes too early, the timer calls this function again.

        isRequested = false;
        ++recentCalls;
        if (recentCalls == 1) // The timer is not running yet.
            StartTimer();
        call();
    }

    // After each pause, one more call is allowed. The timer runs until no recent calls are left.
    void StartTimer()
    {
        timer = MainLoop::After(pause,
            [this]
            {
                --recentCalls;
                if (recentCalls > 0)
                    StartTimer();
                CallIfRequested();
            });
    }

    const TimeSpan pause;
    const std::function<void()> call;
    const int callsInARow;
    int recentCalls = 0;
    Timer timer;
    bool isRequested = false;
};

}
