#pragma once

#include "Host/Frame.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Analytics
{

// How long the program has been running, up to the current frame. Time in the background does not count, and changes of
// the device's clock have no effect.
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
