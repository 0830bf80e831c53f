#include "Tovrask.Bravadon.Logic/Leagues/LeaguesMapStateModel.h"

#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Data/Leagues/LinePathData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

Data::LeagueIntermediateRewardData Milestone(int points, float position)
{
    return {
        .LeagueMapData = {"League", 100},
        .RewardId = "Gold",
        .RewardType = Data::LeaguesMapMilestoneType::Currency,
        .CurrencyAmount = 1,
        .NormalizedValue = position,
        .ProgressionAmount = points,
    };
}

TEST(LeaguePath, HeroStandsBetweenMilestones)
{
    // The league begins at 100 points (position 0) and ends at 200 points (position 1).
    constexpr float Hidden = -1;
    constexpr float Radius = 0.05f; // the smallest distance between the hero and a milestone
    const std::vector milestones = {
        Milestone(100, 0), Milestone(150, 0.2f), Milestone(160, Hidden), Milestone(170, 0.6f)};
    const std::tuple<const char*, int, float> cases[] = {
        {"half way to the first milestone", 125, 0.1f},
        {"one point before a milestone", 149, 0.15f},
        {"exactly the points of a milestone", 150, 0.25f},
        {"a hidden milestone does not count", 160, 0.4f},
        {"half way from the last milestone to the end", 185, 0.8f},
        {"never at the very end", 199, 0.95f},
    };
    for (const auto& [name, points, position] : cases)
    {
        const float actual =
            GetNormalizedLinearValueByProgressionRewards(points, /*min=*/100, /*max=*/200, milestones, Radius);
        EXPECT_NEAR(actual, position, 1e-5) << name;
    }
}

TEST(LeaguePath, HeroWalksAtAnEvenPace)
{
    // The second line is three times as long as the first one.
    const Data::LinePathData path(
        Config::LeaguePath{.modules = {{.position = {10, 0}}, {.position = {110, 0}}, {.position = {110, 300}}}});
    const std::tuple<const char*, float, Host::Vector2> cases[] = {
        {"before the start", -1, {10, 0}},
        {"half of the first line", 0.125f, {60, 0}},
        {"half of the second line", 0.625f, {110, 150}},
        {"after the end", 2, {110, 300}},
    };
    for (const auto& [name, share, position] : cases)
        EXPECT_EQ(path.GetPositionOnLineByNormalizedDistance(share), position) << name;
}

}

}
