#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"

#include "Host/Platform.h"
#include "Host/Quality.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr size_t SamplesNeeded = 600;
constexpr float HighEndFrameRate = 50;
constexpr float MediumEndFrameRate = 40;

}

void QualitySettingsMonitor::Start()
{
    if (appFramerateSampler.IsRunning)
        return;

    appFramerateSampler.Start();
    frameSubscription =
        Host::Platform::Current()
            .frames.During(Host::FrameStage::Updaters)
            .Subscribe([this](const Host::Frame& frame) { appFramerateSampler.Update(frame.unscaledDuration); });
}

QualitySettingsMonitor::DevicePerformanceTier QualitySettingsMonitor::GetDeviceTier() const
{
    using enum DevicePerformanceTier;
    if (appFramerateSampler.SamplesCount() < SamplesNeeded)
        return Unknown;

    const float frameRate = appFramerateSampler.GetAverageFps();
    if (frameRate > HighEndFrameRate)
        return HighEnd;
    return frameRate > MediumEndFrameRate ? MediumEnd : LowEnd;
}

void QualitySettingsMonitor::UpdateQualitySettings(Data::QualitySettingsData& quality) const
{
    using enum DevicePerformanceTier;
    using enum Data::QualitySettingsType;
    if (quality.DidEvaluateSession || quality.ForcedQuality)
        return;
    const DevicePerformanceTier tier = GetDeviceTier();
    if (tier == Unknown)
        return; // Too few frames have been measured.

    if (tier == HighEnd)
        quality.QualitySettingsType = High;
    else if (tier == MediumEnd)
        quality.QualitySettingsType = Medium;
    else
        quality.QualitySettingsType = Low;
    quality.DidEvaluateSession = true;
    Host::SetQuality(static_cast<Host::Quality>(quality.QualitySettingsType)); // Both enums have the same values.
}

}
