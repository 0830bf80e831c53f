#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Config
{

namespace
{

struct BattleStageConfigTest : testing::Test
{
    ChampionCatalogEntry knight;
    ChampionCatalogEntry priest;
    ChampionsCatalog champions;
    MinionsCatalog minions;
    OverrideChampionsCatalog bosses;
    Catalogs catalogs;
    BattleStageConfig stage;

    BattleStageConfigTest()
    {
        knight.id = "Knight";
        priest.id = "Priest";
        champions.entries = {&knight, &priest};
        catalogs.ChampionsCatalog = &champions;
        catalogs.MinionsCatalog = &minions;
        catalogs.OverrideChampionsCatalog = &bosses;

        stage.id = "stage_1";
        stage.champions = {{&priest, {1, 2}, 3, {.healthBoost = 0.5f}}};
        stage.hintFormation = {{&knight, {0, 1}}};
        stage.rewards = {{New<BackendConfigs::BackendReward>(), 5}};
        stage.playerStatsAdjustments.attackBoost = 1;
        stage.playerChampionsAdjustments = {{&knight, {.attackBoost = 2}}, {&priest, {.attackBoost = 4}}};
    }

    Ref<BattleStageConfig> Overridden(std::string_view json) const
    {
        return stage.WithBackendOverride(
            *ReadJson<BackendConfigs::BattleStageBackendConfig>(json, {.memberNames = true}), catalogs);
    }
};

}

TEST_F(BattleStageConfigTest, TakesOnlyWhatTheBackendNames)
{
    const Ref<BattleStageConfig> changed = Overridden(R"({
        "ChampionsList": [
            {"ChampionPlaced": {"ChampionId": "Knight", "Position": [3.7, -0.2]}, "Level": 2,
             "StatsAdjustments": {"MaxManaBoost": 2.9, "CriticalHitChanceBoost": -0.5}},
            {"ChampionPlaced": {"ChampionId": "Unknown"}}],
        "OpponentsStatsAdjustments": {"HealthBoost": 1}})");

    ASSERT_EQ(changed->champions.size(), 2);
    EXPECT_EQ(changed->champions[0].champion, &knight);
    EXPECT_EQ(changed->champions[0].position, (BoardPlace{3, 0}));
    EXPECT_EQ(changed->GetEnemyChampionAdjustments(0), (StageStatsAdjustments{.healthBoost = 1, .maxManaBoost = 2}));
    EXPECT_EQ(changed->GetEnemyChampionAdjustments(1), (StageStatsAdjustments{.healthBoost = 1}));
    EXPECT_THROW(changed->GetEnemyChampionAdjustments(2), ArgumentOutOfRangeException);
    EXPECT_EQ(changed->rewards[0].amount, 5);
    EXPECT_EQ(stage.champions[0].champion, &priest) << "the authored stage stays as it is";
}

TEST_F(BattleStageConfigTest, AddsTheBoostOfOneChampionToThatOfAll)
{
    EXPECT_EQ(stage.GetPlayerChampionAdjustments("Knight").attackBoost, 3);
    EXPECT_EQ(stage.GetPlayerChampionAdjustments("Unknown").attackBoost, 1);

    const Ref<BattleStageConfig> changed = Overridden(
        R"({"PlayerChampionsStatsAdjustments": [{"ChampionId": "Knight", "StatsAdjustment": {"AttackBoost": 10}}]})");
    EXPECT_EQ(changed->GetPlayerChampionAdjustments("Knight").attackBoost, 11);
    EXPECT_EQ(changed->GetPlayerChampionAdjustments("Priest").attackBoost, 5);
}

TEST_F(BattleStageConfigTest, ComesBackFromWhatItTellsTheBackend)
{
    const Ref<BackendConfigs::BattleStageBackendConfig> exported = stage.ToBackendSchema();
    BattleStageConfig empty;
    empty.id = stage.id;
    EXPECT_TRUE(AreEqual(empty.WithBackendOverride(*exported, catalogs)->ToBackendSchema().Get(), exported.Get()));
}

}
