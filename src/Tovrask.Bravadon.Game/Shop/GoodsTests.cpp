#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/DailyDeals/ShopDailyDealsCellUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ChestShopOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopBattlePassOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenPopupUiViews.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Data::CurrencyData;

class GoodsTest : public ShopTest
{
protected:
    GoodsTest() { Context().Application.OnboardingContext.UnlockShopEntryPoint(); }

    int Tokens() const { return Balance(Currencies().tokensEntry); }
    auto Cycle() const { return Logic::GetTokenCycle(Context().Application); }
    int ChestsOpened(const std::string& id) const
    {
        const int* const count = Player().NumberOfChestsOpened.TryGet(id);
        return count ? *count : 0;
    }

    template<class Deal>
    Ref<Deal> AddDeal(const Config::CurrencyCatalogEntry* priceCurrency, int price)
    {
        const auto deal = New<Deal>();
        deal->Price = New<CurrencyData>(priceCurrency, price);
        Player().DailyDeals.Add(deal);
        return deal;
    }

    void TapDeal(size_t index)
    {
        const auto& section = game.WaitFor<Views::ShopDailyDealsCellUiView>();
        game.WaitFor<Views::ShopListUiView>().ScrollView().SetPosition(section.y());
        game.Tap(game.FindAll<Views::ShopDailyDealUiView>().at(index)->OfferButton());
    }

    void OpenTokenShop(int tokens)
    {
        Give(Currencies().tokensEntry, tokens);
        Player().TokenShopData->WasNewTokenPopupShown = true;
        Machine().PresentState(Controllers::NewTokenShopState(Context()));
        game.WaitForScreen("TokenShopState");
        game.WaitUntilAtRest();
    }

    // Without events, the home screen does not show the token shop.
    void UnlockEvents()
    {
        Logic::EventsUnlockModel events(Context().User, Catalogs(), Context().Application.Configurations);
        events.SetEventUnlockAnimationAsSeen({events.GetEvents().front()}, Player());
    }

    void TapOkay(const std::string& popup)
    {
        game.WaitForScreen(popup);
        game.Tap(game.WaitFor<Views::TokenPopupStateUiView>(), "okayButton");
    }
};

TEST_F(GoodsTest, EachDealIsPaidAndGivenOnce)
{
    const auto* const gold = Currencies().softCurrency;
    const auto* const gems = Currencies().premiumCurrency;
    const auto champion = AddDeal<Data::ChampionDailyDealData>(gold, 100);
    champion->Champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
    champion->Reward = New<CurrencyData>(champion->Champion->upgradeCurrency, 5);
    const auto hero = AddDeal<Data::HeroDailyDealData>(gold, 50);
    hero->Hero = Catalogs().HeroesCatalog->GetEntry("EmpireHero");
    hero->Reward = New<CurrencyData>(hero->Hero->upgradeCurrency, 2);
    AddDeal<Data::CurrencyDailyDealData>(gems, 0)->Reward = New<CurrencyData>(gold, 70);
    AddDeal<Data::ChestDailyDealData>(gems, 20)->Chest = Catalogs().ChestsCatalog->GetEntry("SilverChest");
    const int goldBefore = Gold();
    const int gemsBefore = Gems();
    const int championCards = Balance(champion->Reward->Entry);
    const int heroCards = Balance(hero->Reward->Entry);
    Open(Controllers::NewShopOffersState);

    for (size_t deal = 0; deal < 3; ++deal) // all deals except the chest
    {
        TapDeal(deal);
        const auto& buy =
            *game.WaitFor<Views::ShopPopupUiView>().property("buyOfferButton").value<Views::ButtonComponent*>();
        buy.OnClicked.Raise();
        buy.OnClicked.Raise(); // Two fingers tap in the same frame.
        game.WaitForScreen("ShopOffersState");
        TapDeal(deal);
        EXPECT_EQ(Screen(), "ShopOffersState") << "A deal that is sold out cannot be opened.";
    }
    EXPECT_EQ(Gold(), goldBefore - 100 - 50 + 70) << "Two deals cost gold, and the third deal gives gold.";
    EXPECT_EQ(Gems(), gemsBefore);
    EXPECT_EQ(Balance(champion->Reward->Entry), championCards + 5);
    EXPECT_EQ(Balance(hero->Reward->Entry), heroCards + 2);

    TapDeal(3);
    Confirm();
    game.WaitForScreen("ChestState");
    game.PressBack();
    TapThroughRewards();
    game.WaitForScreen("ShopOffersState");
    EXPECT_EQ(Gems(), gemsBefore - 20);
    EXPECT_EQ(ChestsOpened("SilverChest"), 1);
    for (const auto& deal : Player().DailyDeals)
        EXPECT_TRUE(deal->Purchased);
}

// Impatient players tap the same point until they have seen all cards of a chest. Back in the shop, these taps open the
// popup of another chest, but must not buy this chest.
TEST_F(GoodsTest, QuickTapsDoNotBuyAnotherChest)
{
    Give(Currencies().premiumCurrency, 10000);
    const auto countChests = [this]
    {
        int all = 0;
        for (const auto& [id, count] : Player().NumberOfChestsOpened)
            all += count;
        return all;
    };
    for (const double pause : {0.13, 0.25, 0.45}) // seconds between two taps
    {
        SCOPED_TRACE(pause);
        const int before = countChests();
        Open(Controllers::NewShopChestState);
        TapOffer(*game.FindAll<Views::ChestShopOfferUiView>().back());
        const auto& popup = game.WaitFor<Views::ShopPopupUiView>();
        const QPoint point = game.WaitForPoint(*popup.property("buyOfferButton").value<QQuickItem*>());
        const auto isPopupOpen = [this] { return game.Find<Views::ShopPopupUiView>() != nullptr; };
        const auto tapWhilePopupIs = [&](bool open, double seconds)
        {
            for (double passed = 0; passed < seconds && isPopupOpen() == open; passed += pause)
            {
                game.test.Press(point);
                game.test.Release(point);
                Pass(pause);
            }
        };
        tapWhilePopupIs(/*open=*/true, 15);  // buys the chest
        tapWhilePopupIs(/*open=*/false, 15); // shows the cards, and then opens the popup of another chest
        // Taps in the first 0.7 seconds after the popup has opened must not buy another chest. Up to `pause` seconds
        // have already passed since the popup opened.
        tapWhilePopupIs(/*open=*/true, 0.7 - pause);
        EXPECT_TRUE(isPopupOpen());
        EXPECT_EQ(countChests(), before + 1);
    }
}

TEST_F(GoodsTest, AnOpenShopShowsNewDailyDeals)
{
    Open(Controllers::NewShopOffersState);
    const auto yesterday = Player().DailyDeals;
    game.PassTime(TimeSpan::FromDays(1));
    Pass(3);
    ASSERT_FALSE(Player().DailyDeals.empty());
    EXPECT_NE(Player().DailyDeals[0], yesterday[0]);
    EXPECT_EQ(game.FindAll<Views::ShopDailyDealsCellUiView>().size(), 1u) << "The new deals replace the old ones.";
    TapDeal(0);
    game.WaitFor<Views::ShopPopupUiView>();
}

TEST_F(GoodsTest, AnExpensiveDealLeadsToTheCurrencyShop)
{
    const auto deal = AddDeal<Data::ChampionDailyDealData>(Currencies().softCurrency, /*price=*/Gold() + 1);
    deal->Champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
    deal->Reward = New<CurrencyData>(deal->Champion->upgradeCurrency, 5);
    Open(Controllers::NewShopOffersState);
    TapDeal(0);
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_FALSE(deal->Purchased);

    Give(Currencies().softCurrency, 1); // Now the player can pay the price.
    game.PressBack();
    Confirm();
    game.WaitForScreen("ShopOffersState");
    EXPECT_EQ(Gold(), 0);
    EXPECT_EQ(deal->Reward->Amount, 5) << "The deal must not change while the currency shop is open.";
}

TEST_F(GoodsTest, AnOfferThatHasEndedCannotBeBought)
{
    // A deal of yesterday
    AddDeal<Data::CurrencyDailyDealData>(Currencies().premiumCurrency, 1)->Reward =
        New<CurrencyData>(Currencies().softCurrency, 70);
    Open(Controllers::NewShopOffersState);
    TapDeal(0);
    const int gems = Gems();
    auto& deal = game.WaitFor<Views::ShopPopupUiView>();
    game.WaitUntilAtRest();
    const QPoint buy = game.WaitForPoint(*deal.property("buyOfferButton").value<QQuickItem*>());
    game.PassTime(TimeSpan::FromDays(1));
    game.test.Press(buy);
    game.test.Release(buy);
    game.Tap("Okay"); // closes the message that the offer has ended
    EXPECT_EQ(Screen(), "ShopOffersState");
    EXPECT_EQ(Gems(), gems);
    EXPECT_GT(game.FindAll<Views::ShopDailyDealUiView>().size(), 1u) << "The shop shows the deals of today.";

    // An offer of the token shop
    OpenTokenShop(1000);
    game.Tap(game.WaitFor<Views::FeaturedItemShopOfferUiView>().OfferButton());
    game.WaitFor<Views::ShopPopupUiView>();
    game.PassTime(*Cycle()->EndDate - DateTime::UtcNow()); // The cycle ends, so the popup closes by itself.
    game.Tap("Okay");
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_EQ(Tokens(), 1000);
}

TEST_F(GoodsTest, ABoughtBattlePassLeavesTheShop)
{
    IntroduceQuests();
    Open(Controllers::NewShopOffersState);
    TapOffer(game.WaitFor<Views::ShopBattlePassOfferUiView>());
    game.Tap(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(), "confirmButton");
    if (Screen() == "BattlePassLatePurchasePopupState") // a warning that the pass ends soon
        game.Tap(*game.FindAll<Views::BattlePassPopupStateUiView>().back(), "confirmButton");
    AnswerStore("buyButton");
    game.WaitForScreen("BattlePassState");
    EXPECT_TRUE(Player().BattlePass->HasPremium);

    Open(Controllers::NewShopOffersState);
    EXPECT_FALSE(game.Find<Views::ShopBattlePassOfferUiView>());
}

TEST_F(GoodsTest, AFullBattleChestOpensAndCoolsDown)
{
    constexpr int PointsOfFullChest = 20;
    const auto shows = [&](const char* part)
    { return game.WaitFor<Views::ShopBattleChestUiView>().property(part).value<QQuickItem*>()->isVisible(); };
    Open(Controllers::NewShopChestState);
    Give(Currencies().dailyChestCurrency, PointsOfFullChest - 1);
    Open(Controllers::NewShopChestState);
    EXPECT_TRUE(shows("inProgressObject"));

    Give(Currencies().dailyChestCurrency, 1);
    Open(Controllers::NewShopChestState);
    TapOffer(game.WaitFor<Views::ShopBattleChestUiView>());
    game.WaitForScreen("ChestState");
    TapThroughRewards();
    EXPECT_EQ(ChestsOpened("DailyChest"), 1);
    EXPECT_EQ(Balance(Currencies().dailyChestCurrency), 0);
    EXPECT_TRUE(shows("cooldownObject"));

    game.PassTime(TimeSpan::FromHours(24));
    Pass(1);
    EXPECT_TRUE(shows("inProgressObject"));
}

TEST_F(GoodsTest, TokensBuyEverythingInTheTokenShop)
{
    OpenTokenShop(1000);
    const auto buy = [&](int price)
    {
        const int before = Tokens();
        game.WaitUntilReady();
        Confirm();
        TapThroughRewards();
        game.WaitForScreen("TokenShopState");
        EXPECT_EQ(Tokens(), before - price);
    };

    const auto featured = Logic::TryGetFeaturedItem(*Cycle(), Player(), Context().Application).value();
    const int cards = Balance(featured.Character->upgradeCurrency);
    TapOffer(game.WaitFor<Views::FeaturedItemShopOfferUiView>());
    buy(featured.Price);
    EXPECT_EQ(Balance(featured.Character->upgradeCurrency), cards + featured.DuplicateCount);

    auto& mystery = game.WaitFor<Views::MysteryItemShopOfferUiView>();
    game.Tap(mystery.ChampionPanel());
    buy(Cycle()->ChampionMysteryItem->Price);
    game.Tap(mystery.HeroPanel());
    buy(Cycle()->LegendMysteryItem->Price);

    TapOffer(game.WaitFor<Views::ChestShopOfferUiView>());
    buy(Cycle()->FeaturedChests[0]->Price);
    EXPECT_EQ(ChestsOpened("SilverChest"), 1);

    const int gold = Gold();
    TapOffer(game.WaitFor<Views::ShopCurrencyUiView>());
    buy(Cycle()->CoinPacks[0]->Price);
    EXPECT_EQ(Gold(), gold + 300) << "The first pack contains 300 gold.";
}

TEST_F(GoodsTest, FeaturedCardsCanBeBoughtFromTheirDetails)
{
    using BackendConfigs::BackendRewardType;
    for (const auto& [type, id] :
        {std::pair{BackendRewardType::Champion, "IceSorcerer"}, {BackendRewardType::Hero, "IceHero"}})
    {
        Cycle()->FeaturedItem->Rewards[0]->Type = type;
        Cycle()->FeaturedItem->Rewards[0]->Id = id;
        // This version has no pictures for these tokens, so the price is shown with the first pictures of the catalog.
        Cycle()->TokenCreativeId = "of_a_newer_version";
        OpenTokenShop(Cycle()->FeaturedItem->Price);
        game.Tap(game.WaitFor<Views::FeaturedItemShopOfferUiView>(), "detailsButton");
        if (type == BackendRewardType::Hero)
            game.Tap(game.WaitFor<Views::HeroDetailsStateUiView>(), "purchaseButton");
        else
            game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>(), "purchaseButton");
        Confirm();
        TapThroughRewards();
        game.WaitForScreen("TokenShopState");
        EXPECT_EQ(Tokens(), 0) << id;
    }
}

TEST_F(GoodsTest, ANewCycleTurnsOldTokensIntoGold)
{
    constexpr int OldTokens = 7;
    constexpr int GoldPerToken = 3;
    UnlockEvents();
    Give(Currencies().tokensEntry, OldTokens);
    Player().TokenShopData->Id = "last week";
    Player().TokenShopData->TokenCreativeId = Cycle()->TokenCreativeId;
    const int gold = Gold();

    game.Present(Controllers::NewHomeState);
    TapOkay("TokenExpiredPopupState");
    EXPECT_FALSE(Player().TokenShopData->NewTokensAvailable) << "The tokens have expired.";
    TapOkay("TokenMeltdownPopupState");
    TapOkay("TokenShopRefreshedPopupState");
    TapOkay("TokenOfTheWeekPopupState");
    game.WaitForScreen("TokenShopState");
    game.PressBack();
    game.WaitForScreen("HomeState");
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState") << "The popups appear only once.";
    EXPECT_EQ(Gold(), gold + OldTokens * GoldPerToken);
    EXPECT_EQ(Tokens(), 0);

    // New tokens have a badge until the player opens the token shop.
    Give(Currencies().tokensEntry, 1);
    EXPECT_TRUE(Player().TokenShopData->NewTokensAvailable);
    game.Tap(game.WaitFor<Views::TokenShopEntryPointUiView>(), "redirectButton");
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_FALSE(Player().TokenShopData->NewTokensAvailable)
        << "This must be stored at once, because the game may be killed here.";
}

TEST_F(GoodsTest, HomeScreenAnnouncesEachNewCycle)
{
    UnlockEvents();
    Player().TokenShopData->Id = Cycle()->Id;
    game.Present(Controllers::NewHomeState);
    game.WaitForScreen("HomeState");
    for (int week = 0; week < 2; ++week) // The second week begins while the popup of the first week is still open.
    {
        const std::string before = Cycle()->Id;
        game.PassTime(*Cycle()->EndDate - DateTime::UtcNow());
        game.WaitUntil([&] { return Cycle()->Id != before; }, "the next cycle");
        game.WaitForScreen("TokenShopRefreshedPopupState");
    }
    while (Screen() != "HomeState")
        game.PressBack();
    game.Tap(game.WaitFor<Views::TokenShopEntryPointUiView>(), "redirectButton");
    game.WaitForScreen("TokenOfTheWeekPopupState");
}

// The player stays on the home screen and does not touch anything.
TEST_F(GoodsTest, ANewCycleAppearsDespiteALateServer)
{
    UnlockEvents();
    Player().TokenShopData->Id = Cycle()->Id;
    game.Server().tellsTime = false; // The test repeats an old answer, whose time would set the game's clock back.
    enum class Server
    {
        OnTime,
        Absent,
        Late, // still answers that the old cycle is the current one
    };
    Server server = Server::OnTime;
    std::string oldAnswer;
    game.Http().onSent = [&](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (!path.ends_with("v3/config"))
            return;
        trouble.isAbsent = server == Server::Absent;
        trouble.changesBody = [&](std::string& answer)
        {
            if (server == Server::Late)
                answer = oldAnswer;
            else
                oldAnswer = answer;
        };
    };
    const auto loaded = Context().BackendConfigurationsProvider.LoadBackendConfigsAsync();
    game.WaitUntil([&] { return loaded.IsComplete(); }, "the old answer");
    game.Present(Controllers::NewHomeState);
    game.WaitForScreen("HomeState");

    game.PassTime(*Cycle()->EndDate - DateTime::UtcNow());
    for (const auto& [name, trouble] : {std::pair{"absent", Server::Absent}, {"late", Server::Late}})
    {
        server = trouble;
        const int requests = game.Http().CountRequests("v3/config");
        game.Pass(150);
        EXPECT_EQ(Screen(), "HomeState") << name;
        EXPECT_NEAR(game.Http().CountRequests("v3/config"), requests + 2, 1)
            << name << ": The game asks about once a minute.";
    }

    server = Server::OnTime;
    game.PassTime(TimeSpan::FromHours(1)); // the longest pause between two requests
    game.Pass(60);
    game.WaitForScreen("TokenShopRefreshedPopupState");
}

TEST_F(GoodsTest, AMissedCycleWithoutTokensOpensNoPopup)
{
    UnlockEvents();
    Player().TokenShopData->Id = "last week";
    Cycle()->EndDate = DateTime::UtcNow(); // The next cycle is not known yet, so there is nothing to announce.

    game.Present(Controllers::NewHomeState);
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState");
    EXPECT_TRUE(dynamic_cast<const AutoOpenStates::IStateIdle&>(*Machine().CurrentState()).IsIdle)
        << "The home screen must also check whether other popups should open.";
}

}

}
