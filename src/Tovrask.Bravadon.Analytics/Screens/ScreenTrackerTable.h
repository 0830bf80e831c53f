#pragma once

#include "Tovrask.Bravadon.Analytics/Screens/ScreenTracker.h"

namespace Tovrask::Bravadon::Analytics
{

// Creates the trackers of the screens. Each feature adds its trackers in a function of its own.
class ScreenTrackerTable
{
public:
    ScreenTrackerTable(); // adds all trackers

    template<class Tracker>
    void Add()
    {
        const Maker make =
            [](AnalyticsContext& analytics, ScreenStack::IStateBase& state) -> std::unique_ptr<AnyScreenTracker>
        {
            auto* controller = dynamic_cast<typename Tracker::Controller*>(&state);
            return controller ? std::make_unique<Tracker>(analytics, *controller) : nullptr;
        };
        makers.push_back(make);
    }

    // Returns null if the screen has no tracker.
    std::unique_ptr<AnyScreenTracker> TryMake(AnalyticsContext& analytics, ScreenStack::IStateBase& state) const;

private:
    using Maker = std::unique_ptr<AnyScreenTracker> (*)(AnalyticsContext& analytics, ScreenStack::IStateBase& state);

    std::vector<Maker> makers;
};

}
