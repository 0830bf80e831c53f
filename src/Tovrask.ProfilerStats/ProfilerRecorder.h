#pragma once

#include "Host/Frame.h"

#include <string>
#include <vector>

namespace Tovrask::ProfilerStats
{

enum class ProfilerStatCategory
{
    Internal,
    Render,
    Memory,
};

// Records the values of a performance counter in the last frames. The known counters are "Main Thread" in the category
// Internal, in nanoseconds, and "System Used Memory" in the category Memory, in bytes. All others always have the value
// 0.
class ProfilerRecorder
{
public:
    ProfilerRecorder(ProfilerStatCategory category, const std::string& name, int capacity);

    void Record(const Host::Frame& frame);

    double LastValue() const { return last; }
    double Average() const; // Until enough frames are recorded, missing frames count as 0.

private:
    using Counter = double (*)(const Host::Frame& frame);

    Counter counter;
    std::vector<double> samples;
    size_t oldest = 0; // index of the sample that is replaced next
    double last = 0;
};

}
