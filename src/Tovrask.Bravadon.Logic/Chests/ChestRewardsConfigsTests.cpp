#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(ChestRewardsAmountConfigHelper, FindsTheOnlyRangeForAReward)
{
    using namespace ChestRewardsAmountConfigHelper;
    using Config::CurrencyType;

    const ChestRewardsAmountConfigs configs(ReadJson<List<Ref<BackendConfigs::ChestRewardsAmountConfig>>>(R"([
        {"c": "gold", "i": [
            {"r": {"t": "currency"}, "m": 1},
            {"r": {"t": "champion"}, "ra": "common", "m": 2},
            {"r": {"t": "champion"}, "ra": "rare", "m": 3}]},
        {"c": "gold"}])"));
    EXPECT_EQ(configs.GetConfigForChest("silver"), nullptr);
    const auto& chest = *configs.GetConfigForChest("gold");

    Config::RaritiesCatalogEntry rare;
    rare.backendId = "rare";
    EXPECT_EQ(GetConfigForReward(chest, CurrencyType::Basic, nullptr).MinAmount, 1);
    EXPECT_EQ(GetConfigForReward(chest, CurrencyType::Champion, &rare).MinAmount, 3);
    EXPECT_THROW(GetConfigForReward(chest, CurrencyType::Champion, nullptr), InvalidOperationException);
    EXPECT_THROW(GetConfigForReward(chest, CurrencyType::Hero, &rare), InvalidOperationException);
    EXPECT_THROW(ToBackendRewardType(CurrencyType::Progress), ArgumentOutOfRangeException);
}

}
