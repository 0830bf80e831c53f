#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"

namespace Tovrask::Bravadon::Controllers
{
class ChampionFilterController;
}

namespace Tovrask::Bravadon::Analytics
{

// Tracks how the player uses the filters of a screen's champion panel.
class ChampionFilterTracker : public AnalyticsTracker
{
public:
    ChampionFilterTracker(AnalyticsContext& analytics, Controllers::ChampionFilterController& controller);

    void ScreenWasClosed(); // reports the used filters if the filter panel is still open

private:
    void HandleFilterPanelOpened();
    void HandleFilterPanelClosed();
    void AddUsage(std::string id, std::string type);

    Controllers::ChampionFilterController& controller; // valid until the screen is closed
    List<Ref<Schema::FilterUsageDataEntry>> usedFilterEntries;
    bool isFilterPanelOpen = false;
};

}
