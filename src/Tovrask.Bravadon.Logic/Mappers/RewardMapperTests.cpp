#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"

#include "Base/RecordMapper.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

TEST(RewardMapper, CountsCardsAsTheirCharacter)
{
    Config::ChampionCatalogEntry knight;
    knight.id = "Knight";
    Config::ChampionCurrencyCatalogEntry cards;
    cards.type = Config::CurrencyType::Champion;
    cards.championCatalogEntry = &knight;
    Config::CurrencyCatalogEntry coins;
    coins.id = "Coins";

    CharacterRewardData newCard;
    newCard.IsNewCard = true;
    const auto rewards =
        ToObtainedRewardData({{newCard, New<CurrencyData>(&cards, 4)}, {std::nullopt, New<CurrencyData>(&coins, 5)}});
    EXPECT_EQ(rewards[0]->Id, "Knight");
    EXPECT_EQ(rewards[0]->Type, RewardType::Champion);
    EXPECT_TRUE(rewards[0]->Obtained);
    EXPECT_EQ(rewards[1]->Id, "Coins");
    EXPECT_EQ(rewards[1]->Type, RewardType::Currency);
    EXPECT_EQ(rewards[1]->Amount, 5);
    EXPECT_EQ(rewards[1]->Tier, -1);

    coins.type = Config::CurrencyType::Progress;
    EXPECT_THROW(ToObtainedRewardData({std::nullopt, New<CurrencyData>(&coins, 5)}), ArgumentOutOfRangeException);
}

TEST(RewardMapper, TakesRewardsOfDungeonsByTheirNames)
{
    const auto config = New<BackendConfigs::DungeonNodeRewardsConfig>();
    config->CurrencyId = "Coins";
    config->ArtifactReward = New<BackendConfigs::BattleRewardConfig>();
    config->ArtifactReward->Rare = 0.5f;
    const auto rewards = RecordMapper().Map<DungeonNodeRewardsData>(config.Get());
    EXPECT_EQ(rewards->CurrencyId, "Coins");
    EXPECT_EQ(rewards->ArtifactReward->Rare, 0.5f);
}

TEST(ChampionMapper, CutsPercentagesOff)
{
    ChampionStatisticAdjustmentsData factors;
    factors.Attack = 1.5f;
    factors.Health = 1.05f;
    factors.Defense = 1.2f;
    const auto percentages = ToStatsAdjustments(&factors);
    EXPECT_EQ(percentages->AttackPercentage, 150);
    EXPECT_EQ(percentages->AttackSpeedPercentage, 100);
    EXPECT_EQ(percentages->HealthPercentage, 104);
    EXPECT_EQ(percentages->DefensePercentage, 120);
    EXPECT_FALSE(ToStatsAdjustments(nullptr));

    const auto back = ToAdjustmentsData(ToReplayStats(&factors).Get());
    EXPECT_EQ(back->Health, 1.04f);
    EXPECT_EQ(back->AttackSpeed, 1.0f);
    EXPECT_FALSE(ToAdjustmentsData(nullptr)->Attack);
}

}
