#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// Tells at each change of the screen which avatars and frames have come since the last one.
class AvatarUnlockTracker : public AnalyticsTracker
{
public:
    using AnalyticsTracker::AnalyticsTracker;

    void ScreenWasChanged();

private:
    // None before the first change of the screen.
    std::optional<size_t> currentUnlockedAvatarCount;
    std::optional<size_t> currentUnlockedAvatarFrameCount;
};

}
