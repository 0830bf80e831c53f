#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

BattleRewardList ReadRewards(const char* json)
{
    return BattleRewardList(ReadJson<List<Ref<BackendConfigs::BattleRewardRow>>>(json, {.memberNames = true}));
}

}

TEST(BattleRewardList, FindsTheRewardsOfARound)
{
    const BattleRewardList rewards = ReadRewards(R"([
        {"Round": 0, "Reward": "Champion", "Common": 1, "Ids": ["knight"]},
        {"Round": 0, "Reward": "Artifact", "Common": 2},
        {"Round": 1, "Reward": "Chest", "Common": 3}])");
    EXPECT_TRUE(rewards.HasRewardForRound(0));
    EXPECT_EQ(rewards.GetRewardTypeForRound(0), Data::BattleRewardType::Champion) << "The first row of a round counts.";
    ASSERT_EQ(rewards.TryGetRewardIdsForRound(0).size(), 1u);
    EXPECT_EQ(rewards.TryGetRewardIdsForRound(0)[0], "knight");
    EXPECT_EQ(rewards.GetChampionRewardWeightsForRound(0).CommonChance, 1);
    EXPECT_EQ(rewards.GetArtifactRewardWeightsForRound(0).CommonChance, 2);
}

TEST(BattleRewardList, LaterRoundsAreLikeTheLastRow)
{
    const BattleRewardList rewards = ReadRewards(R"([
        {"Round": 0, "Reward": "Champion", "Common": 1, "Ids": ["knight"]},
        {"Round": 0, "Reward": "Artifact", "Common": 2},
        {"Round": 1, "Reward": "Chest", "Common": 3, "Ids": []}])");
    EXPECT_TRUE(rewards.HasRewardForRound(1));
    EXPECT_FALSE(rewards.HasRewardForRound(5)) << "This round has no row.";
    for (const int round : {1, 5})
    {
        EXPECT_EQ(rewards.GetRewardTypeForRound(round), Data::BattleRewardType::Chest) << round;
        EXPECT_EQ(rewards.GetChampionRewardWeightsForRound(round).CommonChance, 3) << round;
        EXPECT_EQ(rewards.GetArtifactRewardWeightsForRound(round).CommonChance, 3) << round;
        EXPECT_EQ(rewards.TryGetRewardIdsForRound(round).size(), 0u) << round;
    }
}

TEST(BattleRewardList, RejectsUnknownTypesAndEmptyTables)
{
    EXPECT_THROW(BattleRewardList::GetRewardType("Stamina"), NotImplementedException);
    EXPECT_THROW(BattleRewardList(nullptr).GetRewardTypeForRound(0), ArgumentOutOfRangeException);
}

}
