#include "Tovrask.Plinthor/PerformanceTracker/StateMetricsMonitor.h"

#include <algorithm>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int FramesBetweenMemory = 300; // Reading the memory usage takes time.
constexpr int FewestFrames = 3;

int64_t BytesPerSecond(int64_t bytes, double seconds)
{
    return static_cast<int64_t>(static_cast<double>(bytes) / (seconds > 0 ? seconds : 1));
}

}

void StateMetricsMonitor::Update(float deltaTime)
{
    if (!sampler.IsRunning())
        return;

    sampler.RecordFrameTime(deltaTime);
    --framesUntilMemory;
    if (framesUntilMemory <= 0)
        FollowMemory(ReadUsage(/*includeSwapIn=*/false));
}

void StateMetricsMonitor::StateWillChange(const std::string& state, int screenLayerIndex)
{
    const int top = FindTopMostStateIndex();
    const bool coversTopmostScreen = !state.empty() && screenLayerIndex > top;
    // For all other changes, StateDidChange ends the visit of the topmost screen.
    if (screenLayerIndex == top || coversTopmostScreen)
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

    // Reading takes time, so the last reading of the previous visit is also the first one of this visit.
    const Usage usage = usageAtEnd ? *usageAtEnd : ReadUsage(/*includeSwapIn=*/true);
    usageAtEnd.reset();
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

    const Usage usage = ReadUsage(/*includeSwapIn=*/true);
    usageAtEnd = usage;
    FollowMemory(usage);
    const double seconds = (DateTime::UtcNow() - startTime).TotalSeconds();
    if (swapInAtStart >= 0 && usage.process.SwapInSize >= 0)
        memory.SwapIn = BytesPerSecond(usage.process.SwapInSize - swapInAtStart, seconds);
    report(currentState, sampler, memory);
}

}
