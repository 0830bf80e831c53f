#include "Tovrask.ProfilerStats/ProfilerRecorder.h"

#include "Host/SystemFiles.h"

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <numeric>
#include <sstream>

namespace Tovrask::ProfilerStats
{

namespace
{

constexpr double Nanoseconds = 1e9;

double ReadUsedMemory(const Host::Frame&)
{
    std::istringstream pages(Host::ReadSystemFile("/proc/self/statm"));
    double all = 0;
    double resident = 0;
    pages >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE));
}

}

ProfilerRecorder::ProfilerRecorder(ProfilerStatCategory category, const std::string& name, int capacity)
    : samples(static_cast<size_t>(std::max(capacity, 0)))
{
    if (category == ProfilerStatCategory::Internal && name == "Main Thread")
        counter = [](const Host::Frame& frame) { return frame.unscaledDuration * Nanoseconds; };
    else if (category == ProfilerStatCategory::Memory && name == "System Used Memory")
        counter = ReadUsedMemory;
    else
        counter = [](const Host::Frame&) { return 0.0; }; // Other counters are not measured.
}

void ProfilerRecorder::Record(const Host::Frame& frame)
{
    last = counter(frame);
    if (samples.empty())
        return;

    samples[oldest] = last;
    oldest = (oldest + 1) % samples.size();
}

double ProfilerRecorder::Average() const
{
    return samples.empty() ? 0
                           : std::accumulate(samples.begin(), samples.end(), 0.0) / static_cast<double>(samples.size());
}

}
