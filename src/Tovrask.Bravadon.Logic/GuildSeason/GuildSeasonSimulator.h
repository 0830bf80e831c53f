#pragma once

#include "Base/Event.h"
#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"

namespace Tovrask::Bravadon::Logic
{

// Stands in for the backend's guild season. A week or a season that ends within a day really ends.
class GuildSeasonSimulator
{
public:
    static constexpr int WeeksInSeason = 12;

    Event<> SeasonUpdated; // When a season is set and nothing of it is left to wait for.

    // Null before the first season. The ends of week and season change it in place.
    const Ref<BackendConfigs::GuildsSeasonBackendConfig>& GuildsSeasonBackendConfig() const { return season; }

    void SetMockedSeason(int seasonIndex, int weekIndex, DateTime startSeasonDate);
    void SetTimeTillEndOfWeekInSeconds(int seconds);   // Moves the whole season.
    void SetTimeTillEndOfSeasonInSeconds(int seconds); // Moves the whole season.

    static DateTime GetCurrentWeeklySplitEndTime(DateTime seasonStart, DateTime seasonEnd);

private:
    void MoveSeason(DateTime moment, int secondsFromNow);
    void WaitForWeekEnd();
    void WaitForSeasonEnd(bool endsSoon);

    Ref<BackendConfigs::GuildsSeasonBackendConfig> season;
    Timer weekEnd;
    Timer seasonEnd;
};

}
