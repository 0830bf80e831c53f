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

// Tells the backend how the game runs on this device, if it wants to know. The game says what happens on the screen.
class PerformanceTracker
{
public:
    // `currentQuality` names the graphics quality that is set now.
    PerformanceTracker(const AppTiming& appTiming, BigQueryManager& analytics, Preferences& preferences,
        std::function<std::string()> currentQuality);

    bool ForceActive = false; // What is sent only once counts as sent, even if the backend does not want it.

    void TrackAppFinishedLoad(const std::string& screenName); // The time since this tracker was made.
    void TrackScreenTransition(const std::string& toScreenName, TimeSpan duration);

    // Around every change of a screen; an empty name is none. Layer 0 is below all others.
    void ScreenWillChange(const std::string& toScreenName, int screenLayerIndex);
    void ScreenDidChange(const std::string& toScreenName, int screenLayerIndex);

    // Once in the life of the installation, unless it is forced.
    void TrackPerformanceTest(const std::string& autoAssignedQualityLevel, bool force = false);

private:
    bool IsPerformanceGroupEnabled() const;
    void Update(const Host::Frame& frame);
    void SendDeviceInfoEventIfNeeded();
    void SendVisit(const std::string& state, const FrameSampler& frames, const MemoryStats& memory) const;
    void Describe(PerformanceData& data) const;

    const Host::Hardware hardware; // Asking for it reads files.
    const AppTiming& appTiming;
    Preferences& preferences;
    const std::function<std::string()> currentQuality;
    StateMetricsMonitor stateMetricsMonitor;

    double appLoadingTimer = 0; // seconds until the last frame
    DateTime lastUpdateTime;
    double lastRealTime;
    bool isResuming = false; // The first frame after a pause does not count.
    Subscriptions subscriptions;
};

}
