#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

using GuildSeasonSimulatorTest = SteppedTest;

TEST_F(GuildSeasonSimulatorTest, WeekAndSeasonEndWhenTheyAreDueAndOnlyForTheLatestSeason)
{
    GuildSeasonSimulator simulator;
    const auto& season = simulator.GuildsSeasonBackendConfig();
    const DateTime start = DateTime::UtcNow().Date().AddDays(-10);
    simulator.SetMockedSeason(1, 1, start);
    EXPECT_EQ(season->WeeklySplitStartDate, start.AddDays(7));
    EXPECT_EQ(season->WeeklySplitEndDate, start.AddDays(14));
    EXPECT_EQ(season->NumberOfWeeks, GuildSeasonSimulator::WeeksInSeason);

    simulator.SetTimeTillEndOfWeekInSeconds(2);
    Advance(3);
    EXPECT_EQ(season->WeekIndex, 2);
    EXPECT_GT(season->WeeklySplitEndDate, DateTime::UtcNow().AddDays(6));

    simulator.SetTimeTillEndOfSeasonInSeconds(1);
    simulator.SetTimeTillEndOfSeasonInSeconds(4);
    Advance(3);
    EXPECT_EQ(season->SeasonIndex, 1);
    Advance(2);
    EXPECT_EQ(season->SeasonIndex, -1);
}

}
