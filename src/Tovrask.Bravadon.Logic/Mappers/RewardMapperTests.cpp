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

TEST(RewardMapper, CardsBecomeTheirCharacter)
{
    Config::ChampionCatalogEntry knight;
    knight.id = "Knight";
    Config::ChampionCurrencyCatalogEntry knightCards;
    knightCards.type = Config::CurrencyType::Champion;
    knightCards.championCatalogEntry = &knight;
    Config::CurrencyCatalogEntry coins;
    coins.id = "Coins";

    CharacterRewardData newCard;
    newCard.IsNewCard = true;
    const std::vector<GridReward> rewards = {
        {.CharacterRewardData = newCard, .CurrencyData = New<CurrencyData>(&knightCards, 4)},
        {.CurrencyData = New<CurrencyData>(&coins, 5)},
    };
    const auto obtained = ToObtainedRewardData(rewards);
    EXPECT_EQ(obtained[0]->Id, "Knight");
    EXPECT_EQ(obtained[0]->Type, RewardType::Champion);
    EXPECT_TRUE(obtained[0]->Obtained) << "The player did not have this champion before.";

    EXPECT_EQ(obtained[1]->Id, "Coins");
    EXPECT_EQ(obtained[1]->Type, RewardType::Currency);
    EXPECT_EQ(obtained[1]->Amount, 5);
    EXPECT_EQ(obtained[1]->Tier, -1) << "Only artifacts have a tier.";
}

TEST(RewardMapper, ProgressIsNoReward)
{
    Config::CurrencyCatalogEntry prestige;
    prestige.type = Config::CurrencyType::Progress;
    const GridReward reward{.CurrencyData = New<CurrencyData>(&prestige, 5)};
    EXPECT_THROW(ToObtainedRewardData(reward), ArgumentOutOfRangeException);
}

TEST(RewardMapper, DungeonRewardsKeepTheirValues)
{
    const auto config = New<BackendConfigs::DungeonNodeRewardsConfig>();
    config->CurrencyId = "Coins";
    config->ArtifactReward = New<BackendConfigs::BattleRewardConfig>();
    config->ArtifactReward->Rare = 0.5f;
    const auto rewards = RecordMapper().Map<DungeonNodeRewardsData>(config.Get());
    EXPECT_EQ(rewards->CurrencyId, "Coins");
    EXPECT_EQ(rewards->ArtifactReward->Rare, 0.5f);
}

TEST(ChampionMapper, CutsFractionsOfAPercentOff)
{
    ChampionStatisticAdjustmentsData factors;
    factors.Attack = 1.5f;
    factors.Health = 1.05f; // As a float, this is slightly less than 105 %.
    factors.Defense = 1.2f;
    const auto percentages = ToStatsAdjustments(&factors);
    EXPECT_EQ(percentages->AttackPercentage, 150);
    EXPECT_EQ(percentages->HealthPercentage, 104);
    EXPECT_EQ(percentages->DefensePercentage, 120);
    EXPECT_EQ(percentages->AttackSpeedPercentage, 100) << "Without a factor, the value stays the same.";

    const auto fromReplay = ToAdjustmentsData(ToReplayStats(&factors).Get());
    EXPECT_EQ(fromReplay->Health, 1.04f);
    EXPECT_EQ(fromReplay->AttackSpeed, 1.0f);
}

TEST(ChampionMapper, AdjustmentsMayBeMissing)
{
    EXPECT_FALSE(ToStatsAdjustments(nullptr));
    EXPECT_FALSE(ToAdjustmentsData(nullptr)->Attack);
}

}
