#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

// The season started ten days ago, so this is its second week.
class GuildSeasonSimulatorTest : public SteppedTest
{
protected:
    GuildSeasonSimulatorTest() { simulator.SetMockedSeason(/*seasonIndex=*/1, /*weekIndex=*/1, start); }

    const BackendConfigs::GuildsSeasonBackendConfig& Season() const { return *simulator.GuildsSeasonBackendConfig(); }

    const DateTime start = DateTime::UtcNow().Date().AddDays(-10);
    GuildSeasonSimulator simulator;
};

TEST_F(GuildSeasonSimulatorTest, FindsTheCurrentWeek)
{
    EXPECT_EQ(Season().WeeklySplitStartDate, start.AddDays(7));
    EXPECT_EQ(Season().WeeklySplitEndDate, start.AddDays(14));
    EXPECT_EQ(Season().NumberOfWeeks, GuildSeasonSimulator::WeeksInSeason);
}

TEST_F(GuildSeasonSimulatorTest, TheNextWeekFollowsAtOnce)
{
    const DateTime weekEnd = DateTime::UtcNow().AddSeconds(2);
    simulator.SetTimeTillEndOfWeekInSeconds(2);
    Advance(3);
    EXPECT_EQ(Season().WeekIndex, 2);
    EXPECT_EQ(Season().WeeklySplitEndDate, weekEnd.AddDays(7));
}

TEST_F(GuildSeasonSimulatorTest, SeasonEndCanBePostponed)
{
    constexpr int TwoDays = 2 * 24 * 3600;
    simulator.SetTimeTillEndOfSeasonInSeconds(1);
    simulator.SetTimeTillEndOfSeasonInSeconds(TwoDays);
    Advance(2);
    EXPECT_EQ(Season().WeekIndex, 1) << "The week would have ended together with the season.";
    EXPECT_EQ(Season().SeasonIndex, 1);

    simulator.SetTimeTillEndOfSeasonInSeconds(1);
    simulator.SetTimeTillEndOfSeasonInSeconds(4);
    Advance(3);
    EXPECT_EQ(Season().SeasonIndex, 1) << "The season lasts one more second.";
    Advance(2);
    EXPECT_EQ(Season().SeasonIndex, -1) << "There is no season now.";
}

}
