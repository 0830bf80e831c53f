#include "Tovrask.Bravadon.Analytics/AnalyticsService.h"

#include "Tovrask.Bravadon.Analytics/BravadonPerformanceTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerManager.h"

namespace Tovrask::Bravadon::Analytics
{

using NewTracker = std::unique_ptr<AnalyticsTracker>(AnalyticsContext& analytics);

// Each function is defined in the file that is named after its tracker.
NewTracker NewAppsflyerSessionTracker;
NewTracker NewCdnItemConfigTracker;
NewTracker NewCumulativeDataTracker;
NewTracker NewCurrencyChangeTracker;
NewTracker NewEventsLifeCycleTracker;
NewTracker NewInAppPurchaseTracker;
NewTracker NewNavigationTracker;
NewTracker NewScreenTransitionTracker;
NewTracker NewSocialTracker;

namespace
{

template<class Tracker>
std::unique_ptr<AnalyticsTracker> New(AnalyticsContext& analytics)
{
    return std::make_unique<Tracker>(analytics);
}

// If two trackers watch the same event, the one that is higher in this list is called first.
constexpr NewTracker* AllTrackers[] = {
    NewCumulativeDataTracker,
    New<ScreenTrackerManager>,
    NewScreenTransitionTracker,
    NewNavigationTracker,
    NewCdnItemConfigTracker,
    NewInAppPurchaseTracker,
    NewAppsflyerSessionTracker,
    NewEventsLifeCycleTracker,
    New<BravadonPerformanceTracker>,
    NewSocialTracker,
    NewCurrencyChangeTracker,
};

}

AnalyticsService::AnalyticsService(Controllers::Context& game, ScreenStack::ScreenMachine& screenMachine)
    : analytics(game, screenMachine)
{
    // If one tracker cannot be created, the others still work.
    for (NewTracker* const newTracker : AllTrackers)
        Guard([&] { trackers.push_back(newTracker(analytics)); });
}

AnalyticsService::~AnalyticsService() = default;

}
