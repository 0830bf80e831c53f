#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// Holds the trackers that watch the game. Made while the start-up screen is there; only the main scene knows of it.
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
