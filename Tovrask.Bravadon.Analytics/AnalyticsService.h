#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// Holds everything that watches the game. Made while the start-up screen is there; nothing else knows of it.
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
