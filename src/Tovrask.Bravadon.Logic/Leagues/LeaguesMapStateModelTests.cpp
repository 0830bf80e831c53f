#include "Tovrask.Bravadon.Logic/Leagues/LeaguesMapStateModel.h"

#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Data/Leagues/LinePathData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

Data::LeagueIntermediateRewardData Milestone(int points, float place)
{
    return {{"League", 100}, "Gold", Data::LeaguesMapMilestoneType::Currency, 1, place, points, false};
}

TEST(LeaguePath, TheHeroStandsBetweenMilestonesAndNeverOnOne)
{
    const std::vector milestones = {Milestone(100, 0), Milestone(130, 0.3f), Milestone(140, -1), Milestone(150, 0.7f)};
    const std::tuple<const char*, int, float> cases[] = {
        {"half way to the first", 115, 0.15f},
        {"one point before a milestone", 129, 0.25f},
        {"exactly the points of a milestone", 130, 0.35f},
        {"a hidden milestone does not count", 140, 0.5f},
        {"between the last milestone and the end", 175, 0.85f},
        {"never at the very end", 199, 0.95f},
    };
    for (const auto& [name, points, place] : cases)
        EXPECT_NEAR(GetNormalizedLinearValueByProgressionRewards(points, 100, 200, milestones, 0.05f), place, 1e-5)
            << name;
}

TEST(LeaguePath, IsWalkedAtAnEvenPace)
{
    const Data::LinePathData path(Config::LeaguePath{{}, {{{10, 0}, {}}, {{110, 0}, {}}, {{110, 100}, {}}}});
    const std::pair<float, Host::Vector2> cases[] = {
        {-1, {10, 0}}, {0.25f, {60, 0}}, {0.75f, {110, 50}}, {2, {110, 100}}};
    for (const auto& [share, place] : cases)
        EXPECT_EQ(path.GetPositionOnLineByNormalizedDistance(share), place) << share;
}

}

}
