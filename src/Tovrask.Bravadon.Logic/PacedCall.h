#pragma once

#include "Base/MainLoop.h"

namespace Tovrask::Bravadon::Logic
{

// Makes a call at most once in a span of time, after a few in a row where so many are allowed. Requests beyond that
// become one more call as soon as there may be one.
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
        if (recentCalls++ == 0)
            ForgetOneLater();
        call();
    }

    void ForgetOneLater()
    {
        rest = MainLoop::After(pause,
            [this]
            {
                if (--recentCalls > 0)
                    ForgetOneLater();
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
