#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"

namespace Tovrask::Bravadon::Analytics
{

// Each stands in its feature's <Feature>ScreenTrackers.cpp.
void AddSettingsTrackers(ScreenTrackerTable& table);

ScreenTrackerTable::ScreenTrackerTable() { AddSettingsTrackers(*this); }

std::unique_ptr<AnyScreenTracker> ScreenTrackerTable::TryMake(
    AnalyticsContext& analytics, ScreenStack::IStateBase& state) const
{
    for (const Maker make : makers)
    {
        if (auto tracker = make(analytics, state))
            return tracker;
    }
    return nullptr;
}

}
