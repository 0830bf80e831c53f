#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

struct CharacterUpgradePriceListTest : testing::Test
{
    static CharacterUpgradePriceList ReadPrices(std::string_view json)
    {
        return CharacterUpgradePriceList(
            ReadJson<List<Ref<CharacterUpgradePriceList::Row>>>(json, {.memberNames = true}));
    }

    Config::RaritiesCatalogEntry common;

    CharacterUpgradePriceListTest() { common.id = "CommonRarity"; }
};

TEST_F(CharacterUpgradePriceListTest, ALevelCostsCardsAndMaybeAnotherCurrency)
{
    // "tokens" are the cards of the character.
    const CharacterUpgradePriceList prices = ReadPrices(R"([
        {"Level": 2, "Currency": "tokens", "Common": 10, "Rare": 1},
        {"Level": 2, "Currency": "gold", "Common": 100},
        {"Level": 3, "Currency": "tokens", "Common": 20}])");
    const auto second = prices.GetPrice(/*level=*/2, common);
    EXPECT_EQ(second.TokenCurrencyPrice, 10);
    ASSERT_TRUE(second.SecondCurrencyPrice);
    EXPECT_EQ(second.SecondCurrencyPrice->ConfigId, "gold");
    EXPECT_EQ(second.SecondCurrencyPrice->Amount, 100);
    EXPECT_FALSE(prices.GetPrice(/*level=*/3, common).SecondCurrencyPrice);
    EXPECT_EQ(prices.GetPrice(/*level=*/1, common).TokenCurrencyPrice, 0) << "The first level has no price.";
}

TEST_F(CharacterUpgradePriceListTest, AddsUpTheCardsOfLevels)
{
    // "tokens" are the cards of the character, which are also called duplicates. Gold does not count.
    const CharacterUpgradePriceList prices = ReadPrices(R"([
        {"Level": 2, "Currency": "tokens", "Common": 10},
        {"Level": 2, "Currency": "gold", "Common": 100},
        {"Level": 3, "Currency": "tokens", "Common": 20},
        {"Level": 4, "Currency": "tokens", "Common": 30}])");
    EXPECT_EQ(prices.GetDuplicatesToLevel(/*currentLevel=*/2, /*toLevel=*/3, common), 20);
    EXPECT_EQ(prices.GetDuplicatesToMaxLevel(/*currentLevel=*/1, common), 10 + 20 + 30);
    EXPECT_EQ(prices.GetDuplicatesToMaxLevel(/*currentLevel=*/4, common), 0);
}

TEST_F(CharacterUpgradePriceListTest, AnUnknownRarityHasNoPrice)
{
    const CharacterUpgradePriceList prices = ReadPrices(R"([{"Level": 2, "Currency": "tokens", "Common": 10}])");
    Config::RaritiesCatalogEntry unknown;
    unknown.id = "UnknownRarity";
    EXPECT_THROW(prices.GetPrice(/*level=*/2, unknown), NotImplementedException);
}

}
