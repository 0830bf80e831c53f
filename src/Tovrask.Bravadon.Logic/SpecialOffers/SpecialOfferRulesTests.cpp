#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

struct SpecialOfferRulesTest : SteppedTest
{
    SpecialOffersStateData offers;
};

TEST_F(SpecialOfferRulesTest, ARotationalOfferRestsAndStartsAnew)
{
    const auto offer = std::make_shared<RotationalSpecialOfferData>();
    offer->Id = "knights";
    ActivateSpecialOffer(offers, *offer, DateTime::UtcNow());
    SetSpecialOfferPackPurchased(offers, *offer, "small");
    SetSpecialOfferPackPurchased(offers, *offer, "small");
    EXPECT_EQ(GetNumberOfPurchases(offers, "knights", "small"), 2);
    EXPECT_EQ(GetNumberOfPurchases(offers, "knights", "large"), 0);

    IncreaseRotationalSpecialOffersCooldown(offers);
    PutExpiredRotationalSpecialOffersOnCooldown(offers, {offer});
    RemoveRotationalSpecialOffersThatPassedCooldown(offers, 2);
    EXPECT_EQ(offers.Offers.size(), 1u);
    ActivateSpecialOffer(offers, *offer, DateTime::UtcNow());
    EXPECT_EQ(GetNumberOfPurchases(offers, "knights", "small"), 0);

    PutExpiredRotationalSpecialOffersOnCooldown(offers, {offer});
    IncreaseRotationalSpecialOffersCooldown(offers);
    RemoveRotationalSpecialOffersThatPassedCooldown(offers, 2);
    EXPECT_EQ(offers.Offers.size(), 0u);
}

TEST_F(SpecialOfferRulesTest, TheStarterPackIsCountedUnderAnyProduct)
{
    StarterPackSpecialOfferData offer;
    offer.Id = "starter";
    SetSpecialOfferPackPurchased(offers, offer, "one");
    EXPECT_EQ(GetNumberOfPurchases(offers, "starter", "two"), 1);
}

TEST_F(SpecialOfferRulesTest, TheBackendKnowsCharactersByTheirCards)
{
    Config::ChampionCurrencyCatalogEntry cards;
    cards.backendId = "knight-cards";
    Config::ChampionCatalogEntry knight;
    knight.upgradeCurrency = &cards;
    SpecialOfferPackData pack;
    pack.Rewards.push_back({&knight, 10, ""});
    const auto reward = GetBackendRewards(pack)[0];
    EXPECT_EQ(reward->Type + " " + reward->Value, "CURRENCY knight-cards");
    EXPECT_EQ(reward->Amount, 10);
}

TEST_F(SpecialOfferRulesTest, ShownOffersAreNotedOnceADay)
{
    IapStatisticsData statistics;
    UnlockSpecialOfferData offer;
    for (int number = 0; number < 21; ++number)
        for (int time = 0; time < 2; ++time)
        {
            offer.Id = std::to_string(number);
            AddSpecialOfferTierShowStatistic(statistics, offer);
        }
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows.size(), 20u);
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows[0]->Id, "1");
    Advance(24 * 3600);
    AddSpecialOfferTierShowStatistic(statistics, offer);
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows[18]->Id, "20");
}

}
