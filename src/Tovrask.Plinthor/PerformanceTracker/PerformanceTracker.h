#pragma once

#include "Base/Event.h"
#include "Host/Hardware.h"
#include "Tovrask.Plinthor/PerformanceTracker/StateMetricsMonitor.h"

namespace Host
{
struct Frame;
}

namespace Tovrask::Plinthor
{
class AppTiming;
class BigQueryManager;
class Preferences;
struct PerformanceData;
}

namespace Tovrask::Plinthor::PerformanceTracker
{

// Reports to the backend how the game performs on this device, if the backend has asked for it. The game calls this
// class whenever the screen changes.
class PerformanceTracker
{
public:
    // `currentQuality` returns the name of the current graphics quality.
    PerformanceTracker(const AppTiming& appTiming, BigQueryManager& analytics, Preferences& preferences,
        std::function<std::string()> currentQuality);

    // Some events are sent only once for each installation. If ForceActive is true, such an event counts as sent even
    // if it was dropped because the backend does not want it.
    bool ForceActive = false;

    void TrackAppFinishedLoad(const std::string& screenName); // reports the time since construction, without pauses
    void TrackScreenTransition(const std::string& toScreenName, TimeSpan duration);

    // Call these functions before and after each change of a screen. An empty name means that the layer has no screen.
    // Layer 0 is below all others.
    void ScreenWillChange(const std::string& toScreenName, int screenLayerIndex);
    void ScreenDidChange(const std::string& toScreenName, int screenLayerIndex);

    // Sends this event only once for each installation, unless `force` is true.
    void TrackPerformanceTest(const std::string& autoAssignedQualityLevel, bool force = false);

private:
    bool IsPerformanceGroupEnabled() const;
    void Update(const Host::Frame& frame);
    void SendDeviceInfoEventIfNeeded();
    void SendVisit(const std::string& state, const FrameSampler& frames, const MemoryStats& memory) const;
    void DescribeSingleTime(PerformanceData& data, double seconds) const;
    void DescribeDeviceAndBuild(PerformanceData& data) const;

    const Host::Hardware hardware; // cached, because getting it reads files
    const AppTiming& appTiming;
    Preferences& preferences;
    const std::function<std::string()> currentQuality;
    StateMetricsMonitor stateMetricsMonitor;

    double appLoadingTimer = 0; // seconds from the start to the last counted frame
    DateTime lastUpdateTime;    // the time of the last counted frame
    double lastRealTime;
    bool isResuming = false; // The first frame after a pause does not count.
    Subscriptions subscriptions;
};

}
