#include "Tovrask.Plinthor/PerformanceTracker/StateMetricsMonitor.h"

#include <algorithm>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int FramesBetweenMemoryReadings = 300; // Reading the memory usage takes time.
constexpr int FewestFramesForStatistics = 3;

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
    --framesUntilMemoryReading;
    if (framesUntilMemoryReading <= 0)
    {
        framesUntilMemoryReading = FramesBetweenMemoryReadings;
        UpdateMemoryExtremes(ReadUsage(/*includeSwapIn=*/false));
    }
}

void StateMetricsMonitor::StateWillChange(const std::string& state, int screenLayerIndex)
{
    const int topLayer = FindTopMostStateIndex();
    const bool changesTopmostLayer = screenLayerIndex == topLayer;
    const bool coversTopmostScreen = screenLayerIndex > topLayer && !state.empty();
    // In these two cases, the visit ends before the change, so the change itself is not measured. All other changes end
    // the visit in StateDidChange.
    if (changesTopmostLayer || coversTopmostScreen)
        StopSamplerAndReport();
}

void StateMetricsMonitor::StateDidChange(const std::string& state, int screenLayerIndex)
{
    StopSamplerAndReport(); // Does nothing if StateWillChange has already ended the visit.
    if (state.empty())
        screens.erase(screenLayerIndex);
    else
        screens[screenLayerIndex] = state;
    currentState = screens.empty() ? std::string() : screens.rbegin()->second;
    StartSampler();
}

void StateMetricsMonitor::StartSampler()
{
    // Reading the usage takes time, so the values from the end of the previous visit are used if they exist.
    const Usage usage = usageAtEnd ? *usageAtEnd : ReadUsage(/*includeSwapIn=*/true);
    usageAtEnd.reset();
    memory = {
        .RealMemory = usage.process.RealMemorySize,
        .VirtualMemory = usage.process.VirtualMemorySize,
        .SystemFreeMemory = usage.systemFreeMemory,
    };
    framesUntilMemoryReading = FramesBetweenMemoryReadings;
    swapInAtStart = usage.process.SwapInSize;
    startTime = DateTime::UtcNow();
    sampler.Start();
}

StateMetricsMonitor::Usage StateMetricsMonitor::ReadUsage(bool includeSwapIn)
{
    return {MemoryUtils::GetProcessMemoryInfo(includeSwapIn), MemoryUtils::GetFreeResidentSystemMemory()};
}

void StateMetricsMonitor::UpdateMemoryExtremes(const Usage& usage)
{
    memory.RealMemory = std::max(memory.RealMemory, usage.process.RealMemorySize);
    memory.VirtualMemory = std::max(memory.VirtualMemory, usage.process.VirtualMemorySize);
    memory.SystemFreeMemory = std::min(memory.SystemFreeMemory, usage.systemFreeMemory);
}

void StateMetricsMonitor::StopSamplerAndReport()
{
    if (!sampler.IsRunning())
        return;

    sampler.Stop();
    if (sampler.SampleCount() < FewestFramesForStatistics)
        return;

    const Usage usage = ReadUsage(/*includeSwapIn=*/true);
    usageAtEnd = usage; // The next visit starts with the same values.
    UpdateMemoryExtremes(usage);
    const double seconds = (DateTime::UtcNow() - startTime).TotalSeconds();
    if (swapInAtStart >= 0 && usage.process.SwapInSize >= 0)
        memory.SwapIn = BytesPerSecond(usage.process.SwapInSize - swapInAtStart, seconds);
    report(currentState, sampler, memory);
}

}
