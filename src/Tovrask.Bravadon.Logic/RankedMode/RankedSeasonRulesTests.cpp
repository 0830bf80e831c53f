#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

struct RankedSeasonRules : SteppedTest
{
};

TEST_F(RankedSeasonRules, ASeasonIsActiveBetweenItsDates)
{
    const DateTime now = DateTime::UtcNow();
    RankedSeasonBackendConfig season;
    const std::tuple<int, int, bool> cases[] = {{0, 1, false}, {-1, 1, true}, {-1, 0, false}};
    for (const auto& [start, end, isActive] : cases)
    {
        SetStartDate(season, now.AddHours(start));
        SetEndDate(season, now.AddHours(end));
        EXPECT_EQ(IsSeasonActive(&season), isActive) << start << " to " << end;
    }
    EXPECT_FALSE(IsSeasonActive(nullptr));
    EXPECT_THROW(GetSeasonDurationLeft(nullptr), NullReferenceException);
}

TEST_F(RankedSeasonRules, TheFirstOfTheHighestRanksIsTheLast)
{
    const auto config = ReadJson<BackendInitializationConfig>(
        R"({"rCs": [{"rId": "a", "minT": 5}, {"rId": "b", "minT": 9}, {"rId": "c", "minT": 9}]})");
    EXPECT_EQ(GetLastRankConfig(config.Get())->RankId, "b");
    EXPECT_EQ(GetLastRankConfig(nullptr), nullptr);
}

TEST_F(RankedSeasonRules, PlacesEarnTheirTierAndOthersTheirRank)
{
    const auto config = ReadJson<RankedSeasonRewardsConfig>(R"({
        "pRs": [{"lEP": 1, "rs": [{"nA": 100}]}, {"lEP": 10, "rs": [{"nA": 50}]}],
        "rRs": [{"rGId": "Gold", "rs": [{"nA": 7}]}]})");
    const std::tuple<int, int, int> cases[] = {{1, 100, 100}, {2, 50, 50}, {10, 50, 50}, {11, 7, 50}, {-1, 7, 50}};
    for (const auto& [place, ofPlayer, ofGuild] : cases)
    {
        EXPECT_EQ(GetRewardsForRank(*config, "Gold", place)[0]->MinAmount, ofPlayer) << place;
        EXPECT_EQ(GetRewardTierForPlace(config->PositionRewards, place).Rewards[0]->MinAmount, ofGuild) << place;
    }
    EXPECT_THROW(GetRewardsForRank(*config, "Silver", 0), InvalidOperationException);
}

TEST_F(RankedSeasonRules, GuildsEarnWhatTheWeekHasBegunWith)
{
    const auto weeks = ReadJson<List<Ref<GuildSeasonWeekRewardsConfig>>>(R"([{"sI": 2}, {"sI": 4}, {"sI": 8}])");
    const std::pair<int, int> cases[] = {{1, 2}, {3, 2}, {4, 4}, {20, 8}};
    for (const auto& [week, start] : cases)
        EXPECT_EQ(GetRewardsForSeasonWeekIndex(weeks, week).StartIndex, start) << week;
}

TEST_F(RankedSeasonRules, AmountsAreFixedOrDrawnWithBothLimits)
{
    RewardAmountConfig reward;
    reward.MinAmount = 5;
    EXPECT_EQ(GetAmount(reward), 5);

    reward.MaxAmount = 6;
    bool isDrawn[2] = {};
    for (int i = 0; i < 100; i++)
        isDrawn[At(std::array{0, 1}, GetAmount(reward) - 5)] = true;
    EXPECT_TRUE(isDrawn[0] && isDrawn[1]);

    reward.MaxAmount = 3;
    EXPECT_THROW(GetAmount(reward), ArgumentException);
}

}
