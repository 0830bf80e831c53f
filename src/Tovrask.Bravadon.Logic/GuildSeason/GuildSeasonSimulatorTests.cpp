#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

class GuildSeasonSimulatorTest : public SteppedTest
{
protected:
    // In the simulator, the first week has the index 0.
    void StartSeason(int daysAgo, int weekIndex)
    {
        simulator.SetMockedSeason(/*seasonIndex=*/1, weekIndex, DateTime::UtcNow().Date().AddDays(-daysAgo));
    }

    const BackendConfigs::GuildsSeasonBackendConfig& Season() const { return *simulator.GuildsSeasonBackendConfig(); }

    GuildSeasonSimulator simulator;
};

TEST_F(GuildSeasonSimulatorTest, FindsTheDatesOfTheCurrentWeek)
{
    StartSeason(/*daysAgo=*/10, /*weekIndex=*/1);
    const DateTime today = DateTime::UtcNow().Date();
    EXPECT_EQ(Season().WeeklySplitStartDate, today.AddDays(-3)) << "The second week starts seven days after the first.";
    EXPECT_EQ(Season().WeeklySplitEndDate, today.AddDays(4));
}

TEST_F(GuildSeasonSimulatorTest, ASeasonHasTwelveWeeks)
{
    StartSeason(/*daysAgo=*/0, /*weekIndex=*/0);
    EXPECT_EQ(Season().NumberOfWeeks, 12);
    EXPECT_EQ(Season().SeasonEndDate, DateTime::UtcNow().Date().AddDays(12 * 7));
}

TEST_F(GuildSeasonSimulatorTest, TheNextWeekFollowsAtOnce)
{
    StartSeason(/*daysAgo=*/10, /*weekIndex=*/1);
    const DateTime weekEnd = DateTime::UtcNow().AddSeconds(2);
    simulator.SetTimeTillEndOfWeekInSeconds(2);
    Advance(3);
    EXPECT_EQ(Season().WeekIndex, 2);
    EXPECT_EQ(Season().WeeklySplitStartDate, weekEnd);
    EXPECT_EQ(Season().WeeklySplitEndDate, weekEnd.AddDays(7));
}

TEST_F(GuildSeasonSimulatorTest, SeasonEndCanBePostponedByDays)
{
    constexpr int TwoDays = 2 * 24 * 3600;
    for (const int weekIndex : {1, 11}) // the second and the last week
    {
        StartSeason(/*daysAgo=*/weekIndex * 7, weekIndex);
        simulator.SetTimeTillEndOfSeasonInSeconds(1);       // starts a timer
        simulator.SetTimeTillEndOfSeasonInSeconds(TwoDays); // must stop the timer
        Advance(2);
        EXPECT_EQ(Season().SeasonIndex, 1) << "The season lasts two more days.";
        EXPECT_EQ(Season().WeekIndex, weekIndex) << "The week ends together with the season.";
    }
}

TEST_F(GuildSeasonSimulatorTest, SeasonEndCanBePostponedBySeconds)
{
    constexpr int NoSeason = -1;
    StartSeason(/*daysAgo=*/10, /*weekIndex=*/1);
    simulator.SetTimeTillEndOfSeasonInSeconds(1); // starts a timer
    simulator.SetTimeTillEndOfSeasonInSeconds(4); // replaces the timer
    Advance(3);
    EXPECT_EQ(Season().SeasonIndex, 1) << "The season lasts one more second.";
    Advance(2);
    EXPECT_EQ(Season().SeasonIndex, NoSeason);
}

}
