#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(BattleRewardList, RoundsBehindTheTableAreLikeItsLastRow)
{
    const BattleRewardList rewards(ReadJson<List<Ref<BackendConfigs::BattleRewardRow>>>(R"([
        {"ro": 0, "re": "Champion", "c": 1, "rIds": ["a"]},
        {"ro": 0, "re": "Artifact", "c": 2, "rIds": []},
        {"ro": 1, "re": "Chest", "c": 3, "rIds": []}])"));

    const std::tuple<int, Data::BattleRewardType, float, float, bool, size_t> cases[] = {
        {0, Data::BattleRewardType::Champion, 1, 2, true, 1},
        {1, Data::BattleRewardType::Chest, 3, 3, true, 0},
        {5, Data::BattleRewardType::Chest, 3, 3, false, 0},
    };
    for (const auto& [round, type, championWeight, artifactWeight, isInTable, ids] : cases)
    {
        EXPECT_EQ(rewards.GetRewardTypeForRound(round), type) << round;
        EXPECT_EQ(rewards.GetChampionRewardWeightsForRound(round).CommonChance, championWeight) << round;
        EXPECT_EQ(rewards.GetArtifactRewardWeightsForRound(round).CommonChance, artifactWeight) << round;
        EXPECT_EQ(rewards.HasRewardForRound(round), isInTable) << round;
        EXPECT_EQ(rewards.TryGetRewardIdsForRound(round).size(), ids) << round;
    }
    EXPECT_THROW(BattleRewardList::GetRewardType("Stamina"), NotImplementedException);
    EXPECT_THROW(BattleRewardList(nullptr).GetRewardTypeForRound(0), ArgumentOutOfRangeException);
}

}
