#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"

#include "Base/RecordMapper.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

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

    CharacterRewardData newCard;
    newCard.IsNewCard = true;
    const GridReward reward{.CharacterRewardData = newCard, .CurrencyData = New<CurrencyData>(&knightCards, 4)};
    const auto obtained = ToObtainedRewardData(reward);
    EXPECT_EQ(obtained->Id, "Knight");
    EXPECT_EQ(obtained->Type, RewardType::Champion);
    EXPECT_EQ(obtained->Amount, 4);
    EXPECT_TRUE(obtained->Obtained) << "The player did not have this champion before.";
}

TEST(RewardMapper, CurrenciesStayCurrencies)
{
    Config::CurrencyCatalogEntry coins, gems;
    coins.id = "Coins";
    gems.id = "Gems";
    const std::vector<GridReward> rewards = {
        {.CurrencyData = New<CurrencyData>(&coins, 5)}, {.CurrencyData = New<CurrencyData>(&gems, 2)}};
    const auto obtained = ToObtainedRewardData(rewards);
    ASSERT_EQ(obtained.size(), 2u);
    EXPECT_EQ(obtained[0]->Id, "Coins");
    EXPECT_EQ(obtained[0]->Type, RewardType::Currency);
    EXPECT_EQ(obtained[0]->Amount, 5);
    EXPECT_EQ(obtained[0]->Tier, -1) << "Only artifacts have a tier.";
    EXPECT_EQ(obtained[1]->Id, "Gems");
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

}
