#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"

#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealRules.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

TEST(CardOffers, ShrinkToWhatTheHighestLevelNeeds)
{
    // Daily deals round the price down. The price of the featured item is rounded to the nearest whole number, and
    // halves to the nearest even number. Both prices are calculated in single precision.
    const struct
    {
        int needed, cards, price, soldCards, dealPrice, featuredPrice;
    } cases[] = {
        {60, 50, 1000, 50, 1000, 1000},
        {20, 50, 1000, 20, 400, 400},
        {7, 12, 420, 7, 244, 245},
        {7, 12, 390, 7, 227, 227},
        {3, 10, 95, 3, 28, 29},
        {3, 8, 100, 3, 37, 38},
        {5, 8, 100, 5, 62, 62},
        {0, 8, 100, 8, 100, 100},
    };
    for (const auto& [needed, cards, price, soldCards, dealPrice, featuredPrice] : cases)
    {
        SCOPED_TRACE(Format("{0} of {1} for {2}", needed, cards, price));
        Data::ChampionDailyDealData deal;
        deal.Reward = New<Data::CurrencyData>(nullptr, cards);
        deal.Price = New<Data::CurrencyData>(nullptr, price);
        TrimDailyDeal(deal, needed);
        EXPECT_EQ(std::tuple(deal.Reward->Amount, deal.Price->Amount, deal.Purchased),
            std::tuple(soldCards, dealPrice, needed == 0));

        FeaturedItem item{.DuplicateCount = cards, .Price = price};
        item.AdjustOfferWithMaxLevel(needed);
        EXPECT_EQ(std::tuple(item.DuplicateCount, item.Price, item.IsMaxLevel),
            std::tuple(soldCards, featuredPrice, needed == 0));
    }
}

}

}
