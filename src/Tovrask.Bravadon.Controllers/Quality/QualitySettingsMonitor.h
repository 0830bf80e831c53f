#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/FrameSampler.h"

namespace Tovrask::Bravadon::Data
{
struct QualitySettingsData;
}

namespace Tovrask::Bravadon::Controllers
{

// Chooses the graphics quality by the frame rate, once in each run of the game.
class QualitySettingsMonitor
{
public:
    enum class DevicePerformanceTier
    {
        Unknown,
        LowEnd,
        MediumEnd,
        HighEnd,
    };

    void Start();
    DevicePerformanceTier GetDeviceTier() const;
    void UpdateQualitySettings(Data::QualitySettingsData& quality) const; // Does nothing if the player chose a quality.

private:
    Logic::FrameSampler appFramerateSampler{2048};
    Subscription frameSubscription;
};

}
