#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

struct RankedSeasonRules : SteppedTest
{
};

TEST_F(RankedSeasonRules, ASeasonIsActiveBetweenItsDates)
{
    const DateTime now = DateTime::UtcNow(); // The clock stands still during this test.
    RankedSeasonBackendConfig season;
    const std::tuple<const char*, int, int, bool> cases[] = {
        {"starts at this moment", 0, 1, false},
        {"is running", -1, 1, true},
        {"ends at this moment", -1, 0, false},
    };
    for (const auto& [name, startHours, endHours, isActive] : cases)
    {
        SetStartDate(season, now.AddHours(startHours));
        SetEndDate(season, now.AddHours(endHours));
        EXPECT_EQ(IsSeasonActive(&season), isActive) << name;
    }
}

TEST_F(RankedSeasonRules, ThereMayBeNoSeason)
{
    EXPECT_FALSE(IsSeasonActive(nullptr));
    EXPECT_THROW(GetSeasonDurationLeft(nullptr), NullReferenceException) << "Only a season has a duration.";
}

TEST_F(RankedSeasonRules, TheHighestRankNeedsTheMostTrophies)
{
    const auto config = ReadJson<BackendInitializationConfig>(R"({"RankConfigurations": [
        {"RankId": "silver", "MinTrophies": 5},
        {"RankId": "gold", "MinTrophies": 9},
        {"RankId": "equalToGold", "MinTrophies": 9}]})",
        {.memberNames = true});
    EXPECT_EQ(GetLastRankConfig(config.Get())->RankId, "gold") << "The first of several equal ranks counts.";
    EXPECT_EQ(GetLastRankConfig(nullptr), nullptr) << "The server has not sent the ranks yet.";
}

TEST_F(RankedSeasonRules, RewardsDependOnThePlace)
{
    const auto config = ReadJson<RankedSeasonRewardsConfig>(R"({
        "PositionRewards": [
            {"LastEligiblePosition": 1, "Rewards": [{"MinAmount": 100}]},
            {"LastEligiblePosition": 10, "Rewards": [{"MinAmount": 50}]}],
        "RankRewards": [{"RankGroupId": "Gold", "Rewards": [{"MinAmount": 7}]}]})",
        {.memberNames = true});
    constexpr int NoPlace = -1;
    // After the last rewarded place, players get the reward for their rank. Guilds get the last reward.
    const std::tuple<const char*, int, int, int> cases[] = {
        {"the best place", 1, 100, 100},
        {"the first place with the second reward", 2, 50, 50},
        {"the last rewarded place", 10, 50, 50},
        {"after the last rewarded place", 11, 7, 50},
        {"not in the leaderboard", NoPlace, 7, 50},
    };
    for (const auto& [name, place, rewardOfPlayer, rewardOfGuild] : cases)
    {
        EXPECT_EQ(GetRewardsForRank(*config, "Gold", place)[0]->MinAmount, rewardOfPlayer) << name;
        EXPECT_EQ(GetRewardTierForPlace(config->PositionRewards, place).Rewards[0]->MinAmount, rewardOfGuild) << name;
    }
    EXPECT_THROW(GetRewardsForRank(*config, "Silver", NoPlace), InvalidOperationException)
        << "There is no reward for this rank.";
}

TEST_F(RankedSeasonRules, GuildRewardsDependOnTheWeek)
{
    const auto rewards = ReadJson<List<Ref<GuildSeasonWeekRewardsConfig>>>(
        R"([{"StartIndex": 2}, {"StartIndex": 4}, {"StartIndex": 8}])", {.memberNames = true});
    const std::tuple<const char*, int, int> cases[] = {
        {"before the first entry", 1, 2},
        {"between two entries", 3, 2},
        {"the first week of an entry", 4, 4},
        {"after the last entry", 20, 8},
    };
    for (const auto& [name, week, startIndex] : cases)
        EXPECT_EQ(GetRewardsForSeasonWeekIndex(rewards, week).StartIndex, startIndex) << name;
}

TEST_F(RankedSeasonRules, AmountsAreFixedOrRandom)
{
    RewardAmountConfig reward;
    reward.MinAmount = 5;
    EXPECT_EQ(GetAmount(reward), 5) << "Without a maximum, the amount is fixed.";

    reward.MaxAmount = 6;
    std::set<int> amounts;
    for (int draw = 0; draw < 100; draw++)
        amounts.insert(GetAmount(reward));
    EXPECT_EQ(amounts, (std::set{5, 6})) << "Both limits are possible.";

    reward.MaxAmount = 3;
    EXPECT_THROW(GetAmount(reward), ArgumentException) << "The maximum is lower than the minimum.";
}

}
