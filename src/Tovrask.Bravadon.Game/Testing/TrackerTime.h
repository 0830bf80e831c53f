#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Game/Testing/FrameTimes.h"

namespace Tovrask::Bravadon::Game
{

// Adds up the processor time of all analytics trackers. Only one object may exist at a time.
class TrackerTime
{
public:
    TrackerTime() { Analytics::AnalyticsContext::OnRun = &Follow; }
    ~TrackerTime() { Analytics::AnalyticsContext::OnRun = nullptr; }
    TrackerTime(const TrackerTime&) = delete;
    TrackerTime& operator=(const TrackerTime&) = delete;

    double TakeMilliseconds() { return std::exchange(milliseconds, 0); } // since the last call

private:
    static void Follow(bool isBeginning)
    {
        if (isBeginning && depth++ == 0)
            start = FrameTimes::ProcessorMilliseconds();
        if (!isBeginning && --depth == 0)
            milliseconds += FrameTimes::ProcessorMilliseconds() - start;
    }

    static inline int depth = 0;
    static inline double start = 0;
    static inline double milliseconds = 0;
};

}
