#pragma once

#include "Host/Frame.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Analytics
{

// How long the program runs, as the current frame has it: without pauses, and whatever the clock is set to.
inline double RunningSeconds() { return Host::Platform::Current().frames.Current().realTime; }
inline int64_t RunningMilliseconds() { return static_cast<int64_t>(RunningSeconds() * 1000); }

class Stopwatch
{
public:
    double TotalMilliseconds() const { return (RunningSeconds() - started) * 1000; }
    int64_t Milliseconds() const { return static_cast<int64_t>(TotalMilliseconds()); }
    void Restart() { started = RunningSeconds(); }

private:
    double started = RunningSeconds();
};

}
