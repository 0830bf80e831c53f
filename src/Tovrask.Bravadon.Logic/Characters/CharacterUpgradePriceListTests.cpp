#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(CharacterUpgradePriceList, AddsUpTheCardsOfLevels)
{
    const CharacterUpgradePriceList prices(ReadJson<List<Ref<BackendConfigs::CharacterUpgradePriceListRow>>>(R"([
        {"lvl": 2, "cu": "tokens", "c": 10, "r": 1},
        {"lvl": 2, "cu": "gold", "c": 100},
        {"lvl": 3, "cu": "tokens", "c": 20},
        {"lvl": 4, "cu": "tokens", "c": 30}])"));
    Config::RaritiesCatalogEntry common;
    common.id = "CommonRarity";

    const auto second = prices.GetPrice(2, common);
    EXPECT_EQ(second.TokenCurrencyPrice, 10);
    ASSERT_TRUE(second.SecondCurrencyPrice);
    EXPECT_EQ(second.SecondCurrencyPrice->ConfigId, "gold");
    EXPECT_EQ(second.SecondCurrencyPrice->Amount, 100);
    EXPECT_FALSE(prices.GetPrice(3, common).SecondCurrencyPrice);
    EXPECT_EQ(prices.GetPrice(1, common).TokenCurrencyPrice, 0);

    EXPECT_EQ(prices.GetDuplicatesToLevel(2, 3, common), 20);
    EXPECT_EQ(prices.GetDuplicatesToMaxLevel(1, common), 60);
    EXPECT_EQ(prices.GetDuplicatesToMaxLevel(4, common), 0);

    common.id = "OtherRarity";
    EXPECT_THROW(prices.GetPrice(2, common), NotImplementedException);
}

}
