#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"

#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealRules.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

TEST(CardOffers, SellOnlyNeededCardsAtALowerPrice)
{
    const struct
    {
        const char* name;
        int neededCards, offeredCards, fullPrice;
        int soldCards, dealPrice, featuredPrice;
    } cases[] = {
        {"all cards are needed", 60, 50, 1000, 50, 1000, 1000},
        {"two fifths of the cards cost two fifths of the price", 20, 50, 1000, 20, 400, 400},
        {"no cards are needed, so the offer stays as it is, but is not for sale", 0, 8, 100, 8, 100, 100},

        // Daily deals round the price down. The featured item rounds to the nearest whole number, and halves to the
        // nearest even number. Both prices are calculated in single precision, so they may differ from the exact price.
        {"exactly 245, but 244.99998 in single precision", 7, 12, 420, 7, 244, 245},
        {"exactly 227.5, but 227.49998 in single precision", 7, 12, 390, 7, 227, 227},
        {"exactly 28.5, but 28.500002 in single precision", 3, 10, 95, 3, 28, 29},
        {"exactly 37.5", 3, 8, 100, 3, 37, 38},
        {"exactly 62.5", 5, 8, 100, 5, 62, 62},
    };
    for (const auto& [name, neededCards, offeredCards, fullPrice, soldCards, dealPrice, featuredPrice] : cases)
    {
        SCOPED_TRACE(name);

        Data::ChampionDailyDealData deal;
        deal.Reward = New<Data::CurrencyData>(nullptr, offeredCards);
        deal.Price = New<Data::CurrencyData>(nullptr, fullPrice);
        TrimDailyDeal(deal, neededCards);
        EXPECT_EQ(deal.Reward->Amount, soldCards);
        EXPECT_EQ(deal.Price->Amount, dealPrice);
        EXPECT_EQ(deal.Purchased, neededCards == 0);

        FeaturedItem item{.DuplicateCount = offeredCards, .Price = fullPrice};
        item.AdjustOfferWithMaxLevel(neededCards);
        EXPECT_EQ(item.DuplicateCount, soldCards);
        EXPECT_EQ(item.Price, featuredPrice);
        EXPECT_EQ(item.IsMaxLevel, neededCards == 0);
    }
}

}

}
