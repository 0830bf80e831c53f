#include "Tovrask.Plinthor/PerformanceTracker/StateMetricsMonitor.h"

#include <algorithm>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int FramesBetweenMemory = 300; // Reading it takes time.
constexpr int FewestFrames = 3;

}

void StateMetricsMonitor::Update(float deltaTime)
{
    if (!sampler.IsRunning())
        return;

    sampler.RecordFrameTime(deltaTime);
    if (--framesUntilMemory <= 0)
        FollowMemory(MemoryUtils::GetProcessMemoryInfo(false));
}

void StateMetricsMonitor::StateWillChange(const std::string& state, int screenLayerIndex)
{
    const int top = FindTopMostStateIndex();
    if (screenLayerIndex == top || (!state.empty() && top < screenLayerIndex))
        StopSamplerAndReport();
}

void StateMetricsMonitor::StateDidChange(const std::string& state, int screenLayerIndex)
{
    StopSamplerAndReport();
    if (state.empty())
        screens.erase(screenLayerIndex);
    else
        screens[screenLayerIndex] = state;
    currentState = screens.empty() ? std::string() : screens.rbegin()->second;

    const ProcessMemoryInfo process = MemoryUtils::GetProcessMemoryInfo(true);
    memory = {.SystemFreeMemory = std::numeric_limits<int64_t>::max()};
    FollowMemory(process);
    swapInAtStart = process.SwapInSize;
    startTime = DateTime::UtcNow();
    sampler.Start();
}

void StateMetricsMonitor::FollowMemory(const ProcessMemoryInfo& process)
{
    framesUntilMemory = FramesBetweenMemory;
    memory.RealMemory = std::max(memory.RealMemory, process.RealMemorySize);
    memory.VirtualMemory = std::max(memory.VirtualMemory, process.VirtualMemorySize);
    memory.SystemFreeMemory = std::min(memory.SystemFreeMemory, MemoryUtils::GetFreeResidentSystemMemory());
}

void StateMetricsMonitor::StopSamplerAndReport()
{
    if (!sampler.IsRunning())
        return;

    sampler.Stop();
    if (sampler.SampleCount() < FewestFrames)
        return;

    const ProcessMemoryInfo process = MemoryUtils::GetProcessMemoryInfo(true);
    FollowMemory(process);
    const double seconds = (DateTime::UtcNow() - startTime).TotalSeconds();
    if (swapInAtStart >= 0 && process.SwapInSize >= 0)
        memory.SwapIn =
            static_cast<int64_t>(static_cast<double>(process.SwapInSize - swapInAtStart) / (seconds > 0 ? seconds : 1));
    report(currentState, sampler, memory);
}

}
