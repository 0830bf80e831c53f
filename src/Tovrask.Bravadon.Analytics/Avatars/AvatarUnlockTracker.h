#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// At each change of the screen, sends an event for every avatar and frame that was unlocked since the last change.
class AvatarUnlockTracker : public AnalyticsTracker
{
public:
    using AnalyticsTracker::AnalyticsTracker;

    void ScreenWasChanged();

private:
    // Null before the first change of the screen.
    std::optional<size_t> currentUnlockedAvatarCount;
    std::optional<size_t> currentUnlockedAvatarFrameCount;
};

}
