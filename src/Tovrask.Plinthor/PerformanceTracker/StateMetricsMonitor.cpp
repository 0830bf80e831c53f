#include "Tovrask.Plinthor/PerformanceTracker/StateMetricsMonitor.h"

#include <algorithm>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int FramesBetweenMemory = 300; // Reading the memory usage takes time.
constexpr int FewestFrames = 3;

}

void StateMetricsMonitor::Update(float deltaTime)
{
    if (!sampler.IsRunning())
        return;

    sampler.RecordFrameTime(deltaTime);
    if (--framesUntilMemory <= 0)
        FollowMemory(ReadUsage(false));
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

    const Usage usage = usageAtEnd ? *std::exchange(usageAtEnd, std::nullopt) : ReadUsage(true);
    memory = {.SystemFreeMemory = std::numeric_limits<int64_t>::max()};
    FollowMemory(usage);
    swapInAtStart = usage.process.SwapInSize;
    startTime = DateTime::UtcNow();
    sampler.Start();
}

StateMetricsMonitor::Usage StateMetricsMonitor::ReadUsage(bool includeSwapIn)
{
    return {MemoryUtils::GetProcessMemoryInfo(includeSwapIn), MemoryUtils::GetFreeResidentSystemMemory()};
}

void StateMetricsMonitor::FollowMemory(const Usage& usage)
{
    framesUntilMemory = FramesBetweenMemory;
    memory.RealMemory = std::max(memory.RealMemory, usage.process.RealMemorySize);
    memory.VirtualMemory = std::max(memory.VirtualMemory, usage.process.VirtualMemorySize);
    memory.SystemFreeMemory = std::min(memory.SystemFreeMemory, usage.systemFreeMemory);
}

void StateMetricsMonitor::StopSamplerAndReport()
{
    if (!sampler.IsRunning())
        return;

    sampler.Stop();
    if (sampler.SampleCount() < FewestFrames)
        return;

    const Usage usage = ReadUsage(true);
    usageAtEnd = usage;
    FollowMemory(usage);
    const double seconds = (DateTime::UtcNow() - startTime).TotalSeconds();
    if (swapInAtStart >= 0 && usage.process.SwapInSize >= 0)
        memory.SwapIn = static_cast<int64_t>(
            static_cast<double>(usage.process.SwapInSize - swapInAtStart) / (seconds > 0 ? seconds : 1));
    report(currentState, sampler, memory);
}

}
