#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// Owns the trackers that watch the game. The main scene creates it while the start-up screen is shown. Nothing else
// uses it.
class AnalyticsService
{
public:
    AnalyticsService(Controllers::Context& game, ScreenStack::ScreenMachine& screenMachine);
    ~AnalyticsService();

private:
    AnalyticsContext analytics;
    std::vector<std::unique_ptr<AnalyticsTracker>> trackers;
};

}
