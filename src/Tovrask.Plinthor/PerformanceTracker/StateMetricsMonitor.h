#pragma once

#include "Base/Time.h"
#include "Tovrask.Plinthor/PerformanceTracker/FrameSampler.h"
#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

#include <functional>
#include <map>
#include <optional>
#include <string>

namespace Tovrask::Plinthor::PerformanceTracker
{

// All values are in bytes, or -1 if the system does not provide them.
struct MemoryStats
{
    int64_t RealMemory = -1;       // the most that the process used
    int64_t VirtualMemory = -1;    // the most that the process used
    int64_t SystemFreeMemory = -1; // the least that was left
    int64_t SwapIn = -1;           // in bytes per second
};

// Measures each visit of a screen. If several layers have a screen, the topmost one counts.
class StateMetricsMonitor
{
public:
    // Called at the end of each visit that lasted for three frames or more.
    using Report = std::function<void(const std::string& state, const FrameSampler& frames, const MemoryStats& memory)>;

    explicit StateMetricsMonitor(Report report) : report(std::move(report)) {}

    void Update(float deltaTime);
    void StateWillChange(const std::string& state, int screenLayerIndex);
    void StateDidChange(const std::string& state, int screenLayerIndex); // An empty `state` means no screen.

private:
    int FindTopMostStateIndex() const { return screens.empty() ? 0 : screens.rbegin()->first; }
    struct Usage
    {
        ProcessMemoryInfo process;
        int64_t systemFreeMemory = -1;
    };

    static Usage ReadUsage(bool includeSwapIn);
    void StartSampler();
    void StopSamplerAndReport();
    void UpdateMemoryExtremes(const Usage& usage);

    const Report report;
    std::map<int, std::string> screens; // by layer
    std::string currentState;

    FrameSampler sampler;
    MemoryStats memory;
    int framesUntilMemoryReading = 0;
    int64_t swapInAtStart = -1;
    std::optional<Usage> usageAtEnd; // the usage at the end of a visit; also the first value of the next visit
    DateTime startTime;
};

}
