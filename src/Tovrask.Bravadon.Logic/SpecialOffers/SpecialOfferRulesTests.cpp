#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

struct SpecialOfferRulesTest : SteppedTest
{
    SpecialOffersStateData offers;
    const std::shared_ptr<RotationalSpecialOfferData> rotationalOffer = std::make_shared<RotationalSpecialOfferData>();

    SpecialOfferRulesTest() { rotationalOffer->Id = "knights"; }

    void StartRotation(const std::vector<std::shared_ptr<const RotationalSpecialOfferData>>& expired)
    {
        IncreaseRotationalSpecialOffersCooldown(offers);
        PutExpiredRotationalSpecialOffersOnCooldown(offers, expired);
    }
};

TEST_F(SpecialOfferRulesTest, CountsPurchasesOfEachPack)
{
    SetSpecialOfferPackPurchased(offers, *rotationalOffer, "small");
    SetSpecialOfferPackPurchased(offers, *rotationalOffer, "small");
    EXPECT_EQ(GetNumberOfPurchases(offers, rotationalOffer->Id, "small"), 2);
    EXPECT_EQ(GetNumberOfPurchases(offers, rotationalOffer->Id, "large"), 0);
}

TEST_F(SpecialOfferRulesTest, ReturningOfferCanBeBoughtAgain)
{
    Config::IapCatalogEntry product;
    product.id = "small";
    SpecialOfferPackData pack;
    pack.Iap = &product;
    pack.Limit = 1;
    PlayerUserData player;
    player.SpecialOffers = New<SpecialOffersStateData>();
    ActivateSpecialOffer(*player.SpecialOffers, *rotationalOffer, DateTime::UtcNow());
    SetSpecialOfferPackPurchased(*player.SpecialOffers, *rotationalOffer, "small");
    EXPECT_FALSE(CanBuyPack(player, *rotationalOffer, pack)) << "The pack is sold only once.";

    PutExpiredRotationalSpecialOffersOnCooldown(*player.SpecialOffers, {rotationalOffer});
    ActivateSpecialOffer(*player.SpecialOffers, *rotationalOffer, DateTime::UtcNow());
    EXPECT_TRUE(CanBuyPack(player, *rotationalOffer, pack)) << "The purchase from before the pause does not count.";
}

TEST_F(SpecialOfferRulesTest, ExpiredOfferPausesForTwoRotations)
{
    const int cooldown = 2; // rotations
    ActivateSpecialOffer(offers, *rotationalOffer, DateTime::UtcNow());

    StartRotation(/*expired=*/{rotationalOffer});
    RemoveRotationalSpecialOffersThatPassedCooldown(offers, cooldown);
    EXPECT_TRUE(offers.Offers.Contains(rotationalOffer->Id)) << "The offer keeps its state during its pause.";

    StartRotation(/*expired=*/{});
    RemoveRotationalSpecialOffersThatPassedCooldown(offers, cooldown);
    EXPECT_FALSE(offers.Offers.Contains(rotationalOffer->Id)) << "Without a state, the offer can return.";
}

TEST_F(SpecialOfferRulesTest, StarterPackCountsPurchasesOfAnyProduct)
{
    StarterPackSpecialOfferData offer;
    offer.Id = "starter";
    SetSpecialOfferPackPurchased(offers, offer, "oldProduct");
    EXPECT_EQ(GetNumberOfPurchases(offers, "starter", "newProduct"), 1)
        << "The offer has only one pack, even if another product sells it now.";
}

TEST_F(SpecialOfferRulesTest, BackendGetsTheCardsOfACharacter)
{
    Config::ChampionCurrencyCatalogEntry cards;
    cards.backendId = "knight-cards";
    Config::ChampionCatalogEntry knight;
    knight.upgradeCurrency = &cards;
    SpecialOfferPackData pack;
    pack.Rewards.push_back({.Reward = &knight, .Amount = 10});

    const auto reward = GetBackendRewards(pack)[0];
    EXPECT_EQ(reward->Type, "CURRENCY") << "The backend treats cards as a currency.";
    EXPECT_EQ(reward->Value, "knight-cards");
    EXPECT_EQ(reward->Amount, 10);
}

TEST_F(SpecialOfferRulesTest, RecordsAShownOfferOnceADay)
{
    IapStatisticsData statistics;
    UnlockSpecialOfferData offer;
    offer.Id = "knights";
    AddSpecialOfferTierShowStatistic(statistics, offer);
    AddSpecialOfferTierShowStatistic(statistics, offer);
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows.size(), 1u);

    Advance(24 * 3600); // one day
    AddSpecialOfferTierShowStatistic(statistics, offer);
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows.size(), 2u) << "The offer was shown again on the next day.";
}

TEST_F(SpecialOfferRulesTest, KeepsTheLastTwentyShownOffers)
{
    IapStatisticsData statistics;
    UnlockSpecialOfferData offer;
    for (int number = 1; number <= 21; ++number)
    {
        offer.Id = std::to_string(number);
        AddSpecialOfferTierShowStatistic(statistics, offer);
    }
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows.size(), 20u);
    EXPECT_EQ(statistics.UnlockSpecialOfferTierShows[0]->Id, "2") << "The oldest entry is removed.";
}

}
