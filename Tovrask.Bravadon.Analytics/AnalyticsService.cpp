#include "Tovrask.Bravadon.Analytics/AnalyticsService.h"

#include "Tovrask.Bravadon.Analytics/BravadonPerformanceTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerManager.h"

namespace Tovrask::Bravadon::Analytics
{

AnalyticsService::AnalyticsService(Controllers::Context& game, ScreenStack::ScreenMachine& screenMachine)
    : analytics(game, screenMachine)
{
    // Where two watch the same, the upper one hears it first.
    CreateTrackers<ScreenTrackerManager, BravadonPerformanceTracker>();
}

AnalyticsService::~AnalyticsService() = default;

template<class... Trackers>
void AnalyticsService::CreateTrackers()
{
    const auto create = [this]<class Tracker>(std::type_identity<Tracker>)
    { Guard([this] { trackers.push_back(std::make_unique<Tracker>(analytics)); }); };
    (create(std::type_identity<Trackers>()), ...);
}

}
