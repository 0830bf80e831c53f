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
    }

    Ref<BattleStageConfig> Overridden(std::string_view json) const
    {
        return stage.WithBackendOverride(
            *ReadJson<BackendConfigs::BattleStageBackendConfig>(json, {.memberNames = true}), catalogs);
    }
};

}

TEST_F(BattleStageConfigTest, BackendReplacesOnlyTheListsThatItSends)
{
    stage.champions = {{.champion = &priest}};
    stage.rewards = {{.reward = New<BackendConfigs::BackendReward>(), .amount = 5}};
    const Ref<BattleStageConfig> changed = Overridden(R"({
        "ChampionsList": [{"ChampionPlaced": {"ChampionId": "Knight"}}, {"ChampionPlaced": {"ChampionId": "Unknown"}}]})");
    ASSERT_EQ(changed->champions.size(), 2);
    EXPECT_EQ(changed->champions[0].champion, &knight);
    EXPECT_EQ(changed->champions[1].champion, nullptr) << "The catalogs have no champion with the id \"Unknown\".";
    ASSERT_EQ(changed->rewards.size(), 1) << "The authored rewards remain.";
    EXPECT_EQ(changed->rewards[0].amount, 5);
    EXPECT_EQ(stage.champions[0].champion, &priest) << "The authored stage stays as it is.";
}

TEST_F(BattleStageConfigTest, BackendNumbersAreTruncated)
{
    const Ref<BattleStageConfig> changed = Overridden(R"({
        "ChampionsList": [
            {"ChampionPlaced": {"ChampionId": "Knight", "Position": [3.7, -0.2]},
             "StatsAdjustments": {"MaxManaBoost": 2.9, "CriticalHitChanceBoost": -0.5}}]})");
    EXPECT_EQ(changed->champions[0].position, (BoardPlace{3, 0}));
    EXPECT_EQ(
        changed->champions[0].statsAdjustment, (StageStatsAdjustments{.maxManaBoost = 2, .criticalHitChanceBoost = 0}));
}

TEST_F(BattleStageConfigTest, EnemiesGetTheirOwnAndTheCommonBoost)
{
    const Ref<BattleStageConfig> changed = Overridden(R"({
        "ChampionsList": [
            {"ChampionPlaced": {"ChampionId": "Knight"}, "StatsAdjustments": {"HealthBoost": 10}},
            {"ChampionPlaced": {"ChampionId": "Unknown"}, "StatsAdjustments": {"HealthBoost": 10}}],
        "OpponentsStatsAdjustments": {"HealthBoost": 1}})");
    EXPECT_EQ(changed->GetEnemyChampionAdjustments(0).healthBoost, 11);
    EXPECT_EQ(changed->GetEnemyChampionAdjustments(1).healthBoost, 1) << "Unknown champions get the common boost only.";
    EXPECT_THROW(changed->GetEnemyChampionAdjustments(2), ArgumentOutOfRangeException);
}

TEST_F(BattleStageConfigTest, PlayerChampionsGetTheirOwnAndTheCommonBoost)
{
    stage.playerStatsAdjustments.attackBoost = 1;
    stage.playerChampionsAdjustments = {{&knight, {.attackBoost = 10}}, {&priest, {.attackBoost = 20}}};
    EXPECT_EQ(stage.GetPlayerChampionAdjustments("Knight").attackBoost, 11);
    EXPECT_EQ(stage.GetPlayerChampionAdjustments("Unknown").attackBoost, 1);
}

TEST_F(BattleStageConfigTest, BackendCanReplaceTheBoostOfOneChampion)
{
    stage.playerStatsAdjustments.attackBoost = 1; // for all champions
    stage.playerChampionsAdjustments = {{&knight, {.attackBoost = 10}}, {&priest, {.attackBoost = 20}}};
    const Ref<BattleStageConfig> changed = Overridden(
        R"({"PlayerChampionsStatsAdjustments": [{"ChampionId": "Knight", "StatsAdjustment": {"AttackBoost": 30}}]})");
    EXPECT_EQ(changed->GetPlayerChampionAdjustments("Knight").attackBoost, 31);
    EXPECT_EQ(changed->GetPlayerChampionAdjustments("Priest").attackBoost, 21)
        << "The backend sends nothing for the priest.";
}

TEST_F(BattleStageConfigTest, RoundTripThroughTheBackendKeepsItsMembers)
{
    stage.id = "stage_1";
    stage.champions = {{.champion = &priest, .position = {1, 2}, .level = 3, .statsAdjustment = {.healthBoost = 0.5f}}};
    stage.rewards = {{.reward = New<BackendConfigs::BackendReward>(), .amount = 5}};
    stage.hintFormation = {{.championEntry = &knight, .position = {0, 1}}};
    stage.playerStatsAdjustments.attackBoost = 1;
    stage.playerChampionsAdjustments = {{&knight, {.attackBoost = 2}}, {&priest, {.attackBoost = 4}}};

    BattleStageConfig empty;
    empty.id = stage.id;
    const Ref<BattleStageConfig> imported = empty.WithBackendOverride(*stage.ToBackendSchema(), catalogs);
    EXPECT_TRUE(AreEqual(imported.Get(), &stage));
}

}
