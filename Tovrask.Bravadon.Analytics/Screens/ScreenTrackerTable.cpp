#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"

namespace Tovrask::Bravadon::Analytics
{

// Each stands in its feature's <Feature>ScreenTrackers.cpp.
void AddBattleTrackers(ScreenTrackerTable& table);
void AddEventTrackers(ScreenTrackerTable& table);
void AddSettingsTrackers(ScreenTrackerTable& table);
void AddTournamentTrackers(ScreenTrackerTable& table);

ScreenTrackerTable::ScreenTrackerTable()
{
    AddBattleTrackers(*this);
    AddEventTrackers(*this);
    AddSettingsTrackers(*this);
    AddTournamentTrackers(*this);
}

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
