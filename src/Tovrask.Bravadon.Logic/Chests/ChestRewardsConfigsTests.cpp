#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

ChestRewardsAmountConfigs ReadConfigs(std::string_view json)
{
    return ChestRewardsAmountConfigs(
        ReadJson<List<Ref<BackendConfigs::ChestRewardsAmountConfig>>>(json, {.memberNames = true}));
}

}

TEST(ChestRewardsAmountConfigs, ReturnsTheFirstEntryOfAChest)
{
    const auto configs = ReadConfigs(R"([
        {"ChestId": "gold", "RewardAmountConfigs": [{"MinAmount": 1}]},
        {"ChestId": "gold", "RewardAmountConfigs": [{"MinAmount": 2}]}])");
    EXPECT_EQ(configs.GetConfigForChest("gold")->RewardAmountConfigs[0]->MinAmount, 1);
    EXPECT_EQ(configs.GetConfigForChest("silver"), nullptr) << "There is no entry for this chest.";
}

TEST(ChestRewardsAmountConfigHelper, FindsTheOnlyRangeForAReward)
{
    using namespace ChestRewardsAmountConfigHelper;
    using Config::CurrencyType;

    const auto configs = ReadConfigs(R"([
        {"ChestId": "gold", "RewardAmountConfigs": [
            {"Reward": {"Type": "currency"}, "MinAmount": 1},
            {"Reward": {"Type": "champion"}, "Rarity": "common", "MinAmount": 2},
            {"Reward": {"Type": "champion"}, "Rarity": "rare", "MinAmount": 3}]}])");
    const auto& chest = *configs.GetConfigForChest("gold");
    Config::RaritiesCatalogEntry rare;
    rare.backendId = "rare";

    EXPECT_EQ(GetConfigForReward(chest, CurrencyType::Basic, /*rarity=*/nullptr).MinAmount, 1);
    EXPECT_EQ(GetConfigForReward(chest, CurrencyType::Champion, &rare).MinAmount, 3);
    EXPECT_THROW(GetConfigForReward(chest, CurrencyType::Champion, /*rarity=*/nullptr), InvalidOperationException)
        << "Without a rarity, two ranges match.";
    EXPECT_THROW(GetConfigForReward(chest, CurrencyType::Hero, &rare), InvalidOperationException)
        << "This chest contains no heroes.";
}

TEST(ChestRewardsAmountConfigHelper, ProgressIsNoRewardOfAChest)
{
    EXPECT_THROW(ChestRewardsAmountConfigHelper::ToBackendRewardType(Config::CurrencyType::Progress),
        ArgumentOutOfRangeException);
}

}
