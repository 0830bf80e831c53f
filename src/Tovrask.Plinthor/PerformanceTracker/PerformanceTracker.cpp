/*
 * Measures loading, screen transitions and the time spent in each state, and posts the results as
 * analytics events. On each counted frame, Update adds the elapsed time to the loading timer and
 * feeds the state monitor, which calls SendVisit with the frames and memory of a state. Single
 * durations go through DescribeSingleTime instead. The device description and the performance test
 * are remembered in the preferences once posted, and both wait until the performance group is
 * enabled.
 */
#include "Tovrask.Plinthor/PerformanceTracker/PerformanceTracker.h"

#include "Base/Format.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.CpuInfo/CpuInfo.h"
#include "Tovrask.MaliGpuInfo/MaliGpuInfo.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Analytics/PerformanceEvents.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

#include <cmath>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

// Keys in the preferences. If their text changed, devices that have already sent these events
// would send them again.
constexpr std::string_view DeviceInfoSent = "performancetracker.DeviceInfoSent";
constexpr std::string_view PerformanceTestSent = "performancetracker.PerformanceTestSent";

// Cuts off the fraction: 0.0168 seconds gives 16.
double WholeMilliseconds(double seconds) { return std::trunc(seconds * 1000); }

// Keeps -1 for an unknown size. Without the check, the integer division would turn -1 into 0,
// which looks like a measured value.
int64_t InUnits(int64_t bytes, int64_t unit) { return bytes < 0 ? -1 : bytes / unit; }

void DescribeProcessors(DeviceInfoData& data)
{
    const CpuInfo::CpuInfo cpu = CpuInfo::ReadCpuInfo();
    data.PT = data.SOc = cpu.PackageName;
    data.PC = static_cast<int64_t>(cpu.Processors.size());
    int64_t highestFrequency = 0; // in hertz
    for (const CpuInfo::Processor& processor : cpu.Processors)
    {
        const auto entry = New<ProcessorInfoData>();
        entry->PUa = processor.UArch;
        entry->PMi = processor.Midr;
        entry->PMf = static_cast<int64_t>(processor.Frequency);
        entry->PCo = processor.CoreId;
        entry->PCl = processor.ClusterId;
        data.PA.Add(entry);
        highestFrequency = std::max(highestFrequency, entry->PMf);
    }
    // Processors can differ in frequency, so the highest one is reported: 2,400,000,000 Hz gives
    // 2400. Without processors it is 0.
    data.PF = highestFrequency / 1'000'000; // in megahertz
}

void DescribeGraphics(DeviceInfoData& data, const Host::Graphics& graphics)
{
    const int32_t maliCores = MaliGpuInfo::GetCoresNumber();
    // With 12 cores, " MP12" is added to the device's name. A count below 1 leaves the name as it
    // is.
    data.GDn = maliCores < 1 ? graphics.device : Format("{0} MP{1}", graphics.device, maliCores);
    data.GDv = graphics.version;
    data.GDt = graphics.type;
    data.GMs = graphics.memoryMegabytes;
    data.GSl = graphics.shaderLevel;
    data.MTs = graphics.largestTexture;
    data.GMt = graphics.isMultiThreaded;
    data.SI = graphics.hasInstancing;
    data.GLe = graphics.extensions;
}

}

PerformanceTracker::PerformanceTracker(const AppTiming& appTiming, BigQueryManager& analytics, Preferences& preferences,
    std::function<std::string()> currentQuality)
    : hardware(Host::Platform::Current().device->GetHardware()),
      appTiming(appTiming),
      preferences(preferences),
      currentQuality(std::move(currentQuality)),
      stateMetricsMonitor([this](const std::string& state, const FrameSampler& frames, const MemoryStats& memory)
          { SendVisit(state, frames, memory); }),
      lastUpdateTime(DateTime::UtcNow())
{
    Host::Platform& platform = Host::Platform::Current();
    // Without this starting point, the first call of Update would count time from before the
    // tracker existed.
    lastRealTime = platform.frames.Current().realTime;
    subscriptions.push_back(
        platform.frames.During(Host::FrameStage::Actions).Subscribe(this, &PerformanceTracker::Update));
    subscriptions.push_back(platform.events.OnEvent.Subscribe(
        [this](Host::ApplicationEvent event)
        {
            if (event == Host::ApplicationEvent::Resume)
                isResuming = true; // Update must not count the next frame, because its duration contains the pause.
        }));
    subscriptions.push_back(
        analytics.OnActiveGroupsChanged.Subscribe(this, &PerformanceTracker::SendDeviceInfoEventIfNeeded));
    // Covers a group that is already active. The subscription above covers one that is activated
    // later.
    SendDeviceInfoEventIfNeeded();
}

// Gates the device description and the performance test. The loading, transition and state events
// are posted without asking it.
bool PerformanceTracker::IsPerformanceGroupEnabled() const
{
    return ForceActive || BigQueryEventBuilder::IsGroupActive("performance");
}

void PerformanceTracker::Update(const Host::Frame& frame)
{
    const double passed = frame.realTime - lastRealTime;
    // Moved on even if the frame is skipped below. Otherwise the next frame would still contain
    // the pause.
    lastRealTime = frame.realTime;
    // The exchange also clears the flag, so a single frame is skipped after a resume.
    if (std::exchange(isResuming, false))
        return; // `passed` contains the time in which the app was paused.

    appLoadingTimer += passed;
    // Set together with the timer, so that TrackAppFinishedLoad can add the time that has passed
    // since this frame.
    lastUpdateTime = DateTime::UtcNow();
    stateMetricsMonitor.Update(static_cast<float>(passed));
}

void PerformanceTracker::TrackAppFinishedLoad(const std::string& screenName)
{
    // appLoadingTimer ends at the last counted frame.
    const double sinceLastFrame = (DateTime::UtcNow() - lastUpdateTime).TotalSeconds();
    const auto data = New<AppLoadingPerformanceData>();
    // If the timer stands at 3.5 seconds and the last counted frame was 0.25 seconds ago, 3750
    // milliseconds are reported.
    DescribeSingleTime(*data, appLoadingTimer + sinceLastFrame);
    data->IFl = appTiming.IsFirstStart();
    PerformanceAppLoadingTime{.StateId = screenName, .Data = data}.Post();
}

// The caller measures the duration. It does not pass through the state monitor, so skipped frames
// have no effect on it.
void PerformanceTracker::TrackScreenTransition(const std::string& toScreenName, TimeSpan duration)
{
    const auto data = New<PerformanceData>();
    DescribeSingleTime(*data, duration.TotalSeconds());
    PerformanceTransition{.StateId = toScreenName, .Data = data}.Post();
}

void PerformanceTracker::ScreenWillChange(const std::string& toScreenName, int screenLayerIndex)
{
    stateMetricsMonitor.StateWillChange(toScreenName, screenLayerIndex);
}

void PerformanceTracker::ScreenDidChange(const std::string& toScreenName, int screenLayerIndex)
{
    stateMetricsMonitor.StateDidChange(toScreenName, screenLayerIndex);
}

void PerformanceTracker::SendVisit(
    const std::string& state, const FrameSampler& frames, const MemoryStats& memory) const
{
    constexpr int64_t Kibibyte = 1024, Mebibyte = 1024 * Kibibyte;
    const auto data = New<StatePerformanceData>();
    // The sampler returns seconds and the event takes milliseconds: an average of 0.02 is sent as
    // 20.
    data->A = frames.GetAverageFrameLength() * 1000;
    data->SC = frames.SampleCount();
    data->M = frames.GetMedian() * 1000;
    data->SD = frames.GetFrameLengthError() * 1000;
    // The percentage of frames longer than 1.3 times the average, and below it 1.7 times. With an
    // average of 20 ms, the limits are 26 ms and 34 ms.
    data->HLc30 = frames.GetHitchPercentage(30);
    data->HLc70 = frames.GetHitchPercentage(70);
    data->RSs = InUnits(memory.RealMemory, Mebibyte);
    data->VSs = InUnits(memory.VirtualMemory, Mebibyte);
    data->SFm = InUnits(memory.SystemFreeMemory, Mebibyte);
    // Swap-in uses a finer unit than the sizes above: 524,288 bytes give 512 here, but would be
    // cut to 0 in mebibytes.
    data->SWi = InUnits(memory.SwapIn, Kibibyte);
    DescribeDeviceAndBuild(*data);
    PerformanceState{.StateId = state, .Data = data}.Post();
}

// A single time is its own average and median.
void PerformanceTracker::DescribeSingleTime(PerformanceData& data, double seconds) const
{
    data.A = data.M = WholeMilliseconds(seconds);
    data.SC = 1;
    DescribeDeviceAndBuild(data);
}

void PerformanceTracker::DescribeDeviceAndBuild(PerformanceData& data) const
{
    // Asked anew for each event, so a change of quality shows in the next one. The operating
    // system and model come from the hardware data read in the constructor.
    data.QS = currentQuality();
    data.OV = hardware.operatingSystem;
    data.BN = Nimbrel::AppPlugin::AppVersion();
    data.DM = hardware.model;
}

void PerformanceTracker::TrackPerformanceTest(const std::string& autoAssignedQualityLevel, bool force)
{
    // `force` only skips the check for an earlier event, so a forced test can be posted
    // repeatedly. The group must be enabled in either case.
    if ((!force && preferences.GetBool(PerformanceTestSent, false)) || !IsPerformanceGroupEnabled())
        return;

    PerformancePerformanceTest{.DM = hardware.model, .QS = autoAssignedQualityLevel}.Post();
    // Only reached after posting. A call that was turned away because the group is disabled leaves
    // the flag unset, so a later call can still send the event.
    preferences.Set(PerformanceTestSent, true);
}

void PerformanceTracker::SendDeviceInfoEventIfNeeded()
{
    // This runs at construction and again whenever the active groups change. The stored flag keeps
    // the description from being posted each time.
    if (preferences.GetBool(DeviceInfoSent, false) || !IsPerformanceGroupEnabled())
        return;

    const Host::IDevice& device = *Host::Platform::Current().device;
    const Host::Hardware current = device.GetHardware(); // The screen may have changed since `hardware` was read.
    const auto data = New<DeviceInfoData>();
    data->DM = current.model;
    data->SW = current.screenWidth;
    data->SH = current.screenHeight;
    data->SDp = current.screenDpi;
    data->WS = 8 * sizeof(void*); // 32 or 64 bits
    // Decimal megabytes, unlike the mebibytes in SendVisit: 4,000,000,000 bytes give 4000. An
    // unknown size stays -1.
    data->SMs = InUnits(MemoryUtils::GetSystemMemory(), 1'000'000);
    DescribeProcessors(*data);
    DescribeGraphics(*data, device.GetGraphics());
    PerformanceDeviceInfo{.Data = data}.Post();
    preferences.Set(DeviceInfoSent, true);
}

}
