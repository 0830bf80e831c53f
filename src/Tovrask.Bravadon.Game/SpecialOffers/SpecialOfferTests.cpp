#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Controllers::NewShopOffersState;
using Controllers::NewShopPacksState;

class SpecialOfferTest : public ShopTest
{
protected:
    SpecialOfferTest()
    {
        Logic::OnboardingContext& onboarding = Context().Application.OnboardingContext;
        onboarding.UnlockShopEntryPoint();
        onboarding.UnlockLeagueOffers();
        onboarding.UnlockRotationalOffers();
    }

    BackendConfigs::SpecialOffersConfig& Config() const
    {
        return *Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig);
    }
    // Removes all other offers, and offers this one in the player's league.
    void OfferOnly(const std::string& id) const
    {
        const auto offer = *std::ranges::find(Config().Offers, id, [](const auto& other) { return other->Id; });
        offer->MinimumLeagueId = offer->MaximumLeagueId = "EmpireLeague";
        Config().Offers = {offer};
    }
    void LetOfferEnd() { game.PassTime(TimeSpan::FromSeconds(static_cast<double>(*Config().Offers[0]->Duration))); }

    std::vector<Views::TierPackUiView*> Tiers()
    {
        game.WaitForScreen("OfferTierState");
        return game.FindAll<Views::TierPackUiView>();
    }
    std::vector<std::string> TierTitles()
    {
        std::vector<std::string> titles;
        for (const Views::TierPackUiView* tier : Tiers())
            titles.push_back(TextOf(*tier, "offerText"));
        return titles;
    }
    void OpenTiers()
    {
        Open(NewShopPacksState);
        TapOffer(game.WaitFor<Views::SpecialOfferUiView>());
        game.WaitForScreen("OfferTierState");
    }
    void Buy(Views::ShopOfferBaseUiView& cell)
    {
        TapOffer(cell);
        AnswerStore("buyButton");
        WaitForRewards();
    }
    void WaitForRewards()
    {
        const auto hasRewards = [this]
        { return game.Find<Views::RewardGridStateUiView>() || game.Find<Views::ChestStateUiView>(); };
        game.WaitUntil(hasRewards, "the rewards");
    }
    ptrdiff_t CountCardsFaceDown()
    {
        return std::ranges::count_if(game.FindAll<Views::RewardIconUiView>(),
            [](const auto* reward) { return reward->property("cardBack").template value<QQuickItem*>()->isVisible(); });
    }
    // Counts the badges on the shop's button and on the tabs of the shop.
    int CountBadges() const
    {
        const auto& button = game.Find<Views::NavigationUiView>()->GetButton(Data::NavigationButtonType::Shop);
        int badges = IsShown(button, "notification");
        for (const auto* tab : game.FindAll<Views::NavigationTabUiView>())
            badges += IsShown(*tab, "notificationIcon");
        return badges;
    }
    // Reads the price of the first offer on the page.
    std::string ShownPrice() { return TextOf(game.WaitFor<Views::SpecialOfferUiView>(), "priceText"); }
    bool CanOpenOffer() { return game.WaitFor<Views::SpecialOfferUiView>().OfferButton().IsEnabled(); }
    // Marks the first offer's pack with this price as bought.
    void MarkPackAsBought(const std::string& price)
    {
        const auto offer = Logic::SpecialOffersProvider(Context().Application, Player()).GetAvailableOffers()[0];
        for (const auto& pack : As<Data::BundleSpecialOfferData>(offer)->Packs)
            if (pack.FormattedPrice == price)
                Logic::SetSpecialOfferPackPurchased(*Player().SpecialOffers, *offer, pack.Iap->id);
    }
};

TEST_F(SpecialOfferTest, StarterPackIsOfferedUntilItIsBought)
{
    OfferOnly("starter_pack");
    Player().SetNumberOfTournamentsPlayed(3); // After fewer tournaments, no offer opens by itself.
    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::SpecialOfferPopupStateUiView>();
    EXPECT_EQ(game.FindAll<Views::TierCellUiView>().size(), 3u) << "The popup shows gems, gold and chests.";
    game.Tap("Visit the shop");
    game.WaitForScreen("ShopOffersState");
    EXPECT_FALSE(Player().SpecialOffers->ShowStarterPackOfferNotification) << "The player has seen the pack now.";

    const int gems = Gems();
    Buy(game.WaitFor<Views::SpecialOfferUiView>());
    TapThroughRewards();

    game.WaitForScreen("ShopOffersState");
    EXPECT_EQ(Gems(), gems + 80) << "The pack contains 80 gems.";
    EXPECT_FALSE(game.Find<Views::SpecialOfferUiView>());
}

TEST_F(SpecialOfferTest, ALeagueOfferOpensOnceAndShowsPacks)
{
    OfferOnly("league_offer_undead");
    Player().SetNumberOfTournamentsPlayed(3); // After fewer tournaments, no offer opens by itself.
    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::SpecialOfferPopupStateUiView>();
    EXPECT_EQ(ShownPrice(), "Packs from $1.99");
    EXPECT_TRUE(game.Find<Views::SpecialOfferUiView>()->OfferTimerUiView().IsActive())
        << "The player sees when the offer ends.";
    game.Tap("See the packs");
    EXPECT_EQ(TierTitles(), (std::vector<std::string>{"Pack 1", "Pack 2", "Pack 3"}));

    game.PressBack();
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState");
}

TEST_F(SpecialOfferTest, TheStarterPackShowsItsGoodsValueAndPrice)
{
    OfferOnly("starter_pack");
    Open(NewShopOffersState);
    // The pack contains 80 gems and two silver chests. These goods are worth five times the price.
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::SpecialOfferUiView>(),
        {"A good start", "80", "sprites/currencies/GemsHeap.svg", "x2", "sprites/chests/Silver.svg", "500%", "$0.99"}));
}

TEST_F(SpecialOfferTest, ALeaguePackShowsItsGoodsValueAndPrice)
{
    OfferOnly("league_offer_undead");
    OpenTiers();
    // The second pack contains 350 gems and a golden chest. These goods are worth three times the price.
    EXPECT_TRUE(ShowsAll(*Tiers()[1],
        {"Pack 2", "350", "sprites/currencies/GemsPouch.svg", "x1", "sprites/chests/Gold.svg", "300%", "$4.99"}));
}

TEST_F(SpecialOfferTest, EachPackOfAnOfferHasItsOwnColor)
{
    OfferOnly("league_offer_undead");
    OpenTiers();
    std::set<std::string> colors;
    for (const Views::TierPackUiView* pack : Tiers())
        colors.insert(pack->property("backgroundColor").value<QColor>().name().toStdString());
    EXPECT_EQ(colors.size(), 3u) << "Each of the three packs has its own color.";
}

TEST_F(SpecialOfferTest, NewOffersHaveBadgesUntilThePlayerSeesThem)
{
    Data::SpecialOffersStateData& offers = *Player().SpecialOffers;
    const std::tuple<const char*, bool&, NewPage> cases[] = {
        {"starter pack", offers.ShowStarterPackOfferNotification, NewShopOffersState},
        {"offer of a new league", offers.ShowNewShopOfferNotification, NewShopPacksState},
    };
    for (const auto& [name, isNew, newPage] : cases)
    {
        isNew = true;
        Open(Controllers::NewShopChestState); // This page does not show the offer.
        EXPECT_EQ(CountBadges(), 2) << name << ": One badge is on the shop's button, the other on a tab.";

        Open(newPage);
        EXPECT_EQ(CountBadges(), 0) << name;
    }
}

TEST_F(SpecialOfferTest, AnUnpaidPackGivesNothingAndStaysOnSale)
{
    Open(NewShopOffersState);
    const int gems = Gems();
    for (const char* answer : {"cancelButton", "failButton", "payLaterButton"})
    {
        TapOffer(game.WaitFor<Views::SpecialOfferUiView>());
        AnswerStore(answer);
        if (answer != std::string("cancelButton"))
            game.Tap("OK"); // closes the message that the payment has failed or is pending
        game.WaitForScreen("ShopOffersState");
        EXPECT_EQ(Gems(), gems) << answer;
        EXPECT_TRUE(CanOpenOffer()) << answer;
    }
}

TEST_F(SpecialOfferTest, ADeliveredPackCannotBeBoughtAgain)
{
    // The pack of an earlier order arrives while the shop still offers this pack.
    Open(NewShopOffersState);
    Store::InAppPurchaseData earlierOrder;
    earlierOrder.IapId = "com.fennickworks.glimmerfall.special_offers.pack_001";
    Context().InAppPurchaseHandlerFactory.Buy(earlierOrder);
    const int gems = Gems();
    AnswerStore("buyButton");
    game.WaitUntil([&] { return Gems() > gems; }, "the pack");

    TapOffer(game.WaitFor<Views::SpecialOfferUiView>());
    Pass(1);

    EXPECT_EQ(Screen(), "ShopOffersState") << "The store must not ask for another payment.";
}

TEST_F(SpecialOfferTest, ASoldPackMovesToTheEndOfItsOffer)
{
    OfferOnly("league_offer_undead");
    OpenTiers();
    const int gold = Gold();
    const int gems = Gems();
    ASSERT_EQ(TierTitles(), (std::vector<std::string>{"Pack 1", "Pack 2", "Pack 3"}));

    Buy(*Tiers()[0]);
    TapThroughRewards();

    EXPECT_EQ(TierTitles(), (std::vector<std::string>{"Pack 2", "Pack 3", "Pack 1"}));
    EXPECT_FALSE(Tiers()[2]->OfferButton().IsEnabled()) << "Pack 1 is sold out.";
    EXPECT_EQ(Gold(), gold + 1000) << "Pack 1 contains 1000 gold.";
    EXPECT_EQ(Gems(), gems + 120) << "Pack 1 contains 120 gems.";
}

TEST_F(SpecialOfferTest, APackIsDeliveredIfItsOfferEndsDuringThePayment)
{
    OfferOnly("league_offer_undead");
    OpenTiers();
    const int gems = Gems();
    TapOffer(*Tiers()[1]);
    game.WaitFor<Views::PurchaseDialogUiView>();

    LetOfferEnd();
    AnswerStore("buyButton");
    WaitForRewards();
    game.PressBack(); // The player gets the rewards even without looking at them.

    game.WaitForScreen("ShopPacksState");
    EXPECT_EQ(Gems(), gems + 350) << "Pack 2 contains 350 gems.";
    EXPECT_FALSE(game.Find<Views::SpecialOfferUiView>()) << "The offer has ended.";
}

TEST_F(SpecialOfferTest, ListShowsTheLowestPriceThatIsLeft)
{
    OfferOnly("league_offer_undead");
    for (const char* price : {"$1.99", "$4.99", "$9.99"})
    {
        Open(NewShopPacksState);
        EXPECT_EQ(ShownPrice(), price);
        EXPECT_TRUE(CanOpenOffer()) << price;
        MarkPackAsBought(price); // so that the next price is the lowest
    }

    Open(NewShopPacksState);
    EXPECT_EQ(ShownPrice(), "Sold out");
    EXPECT_FALSE(CanOpenOffer());
}

TEST_F(SpecialOfferTest, AnOfferLeavesTheListWhenItsTimeIsUp)
{
    OfferOnly("league_offer_undead");
    Open(NewShopPacksState);
    ASSERT_TRUE(game.Find<Views::SpecialOfferUiView>());

    LetOfferEnd();

    game.WaitUntilGone<Views::SpecialOfferUiView>();
}

TEST_F(SpecialOfferTest, PacksShowTheLevelOfTheirHero)
{
    OfferOnly("league_offer_ice");
    OpenTiers();
    EXPECT_TRUE(game.Shows("New")) << "The player does not have the hero of this offer yet.";

    Logic::SetHeroLevel(Player(), "IceHero", 7);
    OpenTiers();
    EXPECT_TRUE(game.Shows("7")) << "the hero's level";
    EXPECT_FALSE(game.Shows("New"));
}

TEST_F(SpecialOfferTest, EveryBundleShowsAllItsRewards)
{
    Config().ShowAll = true;
    int bundles = 0;
    for (const auto& offer : Logic::SpecialOffersProvider(Context().Application, Player()).GetAvailableOffers())
    {
        const auto* const bundle = dynamic_cast<const Data::BundleSpecialOfferData*>(offer.get());
        if (!bundle)
            continue;

        Machine().CurrentState()->PushState(Controllers::NewOfferTierState(Context(), {offer, "HomeState"}));
        const std::vector<Views::TierPackUiView*> tiers = Tiers();
        size_t shownRewards = game.FindAll<Views::TierCellUiView>().size();
        for (const Views::TierPackUiView* tier : tiers)
        {
            if (IsShown(*tier, "wideCoinsCell"))
                ++shownRewards; // This cell is of another class.
        }
        size_t rewards = 0;
        ptrdiff_t randomRewards = 0;
        for (const Data::SpecialOfferPackData& pack : bundle->Packs)
        {
            rewards += pack.Rewards.size();
            randomRewards += std::ranges::count_if(pack.Rewards, &Data::SpecialOfferRewardData::IsRandom);
        }

        EXPECT_EQ(shownRewards, rewards) << "Offer: " << offer->Id;
        EXPECT_EQ(CountCardsFaceDown(), randomRewards)
            << offer->Id << ": Only the cards of random characters are face down.";
        game.PressBack();
        game.WaitForScreen("HomeState");
        ++bundles;
    }
    EXPECT_EQ(bundles, std::ssize(Config().Offers) - 1) << "Only the starter pack is no bundle.";
}

TEST_F(SpecialOfferTest, AnOfferWithAnUnknownLookIsLeftOutAndReported)
{
    Config().ShowAll = true;
    Config().Offers.back()->CreativePackId = "of_a_newer_version";

    const size_t cells = Open(NewShopPacksState).Cells().size();

    // The offer with the unknown look is left out, and the starter pack is on another page.
    EXPECT_EQ(cells, Config().Offers.size() - 2);
    EXPECT_EQ(game.TakeReports("of_a_newer_version"), 1);
}

}

}
