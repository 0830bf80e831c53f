#pragma once

#include "Base/Event.h"
#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"

namespace Tovrask::Bravadon::Logic
{

// Simulates the backend's guild season. SetMockedSeason starts a timer for the end of the week or season, but only if
// this end is less than a day away.
class GuildSeasonSimulator
{
public:
    static constexpr int WeeksInSeason = 12;

    // Raised by SetMockedSeason. If SetMockedSeason starts a timer, the event is raised only after the timer has ended
    // the week or season.
    Event<> SeasonUpdated;

    // Null before the first season. When a week or season ends, the same object is changed.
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
