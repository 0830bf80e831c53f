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
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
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

using BackendConfigs::BackendRewardType;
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

    // Adds 5 cards of a champion for 100 gold, 2 cards of a hero for 50 gold, 70 gold for free, and a chest for 20
    // gems.
    void AddDealOfEachKind()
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
    }

    void TapDeal(size_t index)
    {
        const auto& section = game.WaitFor<Views::ShopDailyDealsCellUiView>();
        game.WaitFor<Views::ShopListUiView>().ScrollView().SetPosition(section.y());
        game.Tap(game.FindAll<Views::ShopDailyDealUiView>().at(index)->OfferButton());
    }

    // Returns the prices without the pictures of their currencies, for example "5 FREE Sold".
    std::string ListPricesOfDeals() const
    {
        std::string prices;
        for (const auto* deal : game.FindAll<Views::ShopDailyDealUiView>())
        {
            const std::string price = TextOf(*deal, "priceText");
            prices += (prices.empty() ? "" : " ") + price.substr(0, price.find(' '));
        }
        return prices;
    }

    // Both fingers tap the button in the same frame.
    void ConfirmWithTwoFingers()
    {
        auto* const buy =
            game.WaitFor<Views::ShopPopupUiView>().property("buyOfferButton").value<Views::ButtonComponent*>();
        buy->OnClicked.Raise();
        buy->OnClicked.Raise();
    }

    bool IsPopupOpen() const { return game.Find<Views::ShopPopupUiView>() != nullptr; }

    // Taps the same point until the popup of an offer opens or closes, but for at most `seconds`.
    void TapUntilPopupChanges(QPoint point, double secondsBetweenTaps, double seconds = 15)
    {
        const bool wasOpen = IsPopupOpen();
        for (double passed = 0; passed < seconds && IsPopupOpen() == wasOpen; passed += secondsBetweenTaps)
        {
            game.test.Press(point);
            game.test.Release(point);
            Pass(secondsBetweenTaps);
        }
    }

    // Taps the same point for as long as a player needs to notice a popup that has just opened.
    void TapBeforePopupIsNoticed(QPoint point, double secondsBetweenTaps)
    {
        constexpr double SecondsToNotice = 0.7;
        // The popup may already have been open during the last pause.
        TapUntilPopupChanges(point, secondsBetweenTaps, SecondsToNotice - secondsBetweenTaps);
    }

    // Returns the name of the part that shows the chest's state. If several parts are visible, returns all their names.
    std::string ShownStateOfBattleChest()
    {
        const auto& chest = game.WaitFor<Views::ShopBattleChestUiView>();
        std::string shown;
        for (const char* part : {"inProgressObject", "claimableObject", "cooldownObject"})
        {
            if (chest.property(part).value<QQuickItem*>()->isVisible())
                shown += part;
        }
        return shown;
    }

    void OpenTokenShop(int tokens)
    {
        Give(Currencies().tokensEntry, tokens);
        Player().TokenShopData->WasNewTokenPopupShown = true;
        Machine().PresentState(Controllers::NewTokenShopState(Context()));
        game.WaitForScreen("TokenShopState");
        game.WaitUntilAtRest();
    }

    // Confirms a purchase in the token shop. Returns how many tokens it has cost.
    int PayWithTokens()
    {
        const int before = Tokens();
        game.WaitUntilReady();
        Confirm();
        TapThroughRewards();
        game.WaitForScreen("TokenShopState");
        return before - Tokens();
    }

    // The token shop offers cards of this character. Buys them on the screen with the character's details, and returns
    // how many tokens they have cost.
    template<class DetailsView>
    int BuyFromDetails(BackendRewardType type, const char* characterId)
    {
        Cycle()->FeaturedItem->Rewards[0]->Type = type;
        Cycle()->FeaturedItem->Rewards[0]->Id = characterId;
        OpenTokenShop(Cycle()->FeaturedItem->Price);
        game.Tap(game.WaitFor<Views::FeaturedItemShopOfferUiView>(), "detailsButton");
        auto& details = game.WaitFor<DetailsView>();
        EXPECT_TRUE(
            ShowsAll(details, {Format("{0}<sprite name=currency-token-sprite>", Cycle()->FeaturedItem->Price)}));
        game.Tap(details, "purchaseButton");
        return PayWithTokens();
    }

    bool HasTokenBadge() { return IsShown(game.WaitFor<Views::TokenShopEntryPointUiView>(), "notificationBadge"); }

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
    AddDealOfEachKind();
    const auto* const championCards = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency;
    const auto* const heroCards = Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency;
    const int goldBefore = Gold();
    const int gemsBefore = Gems();
    const int championCardsBefore = Balance(championCards);
    const int heroCardsBefore = Balance(heroCards);
    Open(Controllers::NewShopOffersState);
    EXPECT_EQ(ListPricesOfDeals(), "100 50 FREE 20");

    // The deals without a chest
    for (size_t deal = 0; deal < 3; ++deal)
    {
        TapDeal(deal);
        ConfirmWithTwoFingers();
        game.WaitForScreen("ShopOffersState");
        TapDeal(deal);
        EXPECT_EQ(Screen(), "ShopOffersState") << "A deal that is sold out cannot be opened.";
    }
    EXPECT_EQ(ListPricesOfDeals(), "Sold Sold Sold 20");
    EXPECT_TRUE(ShowsAll(*game.Find<Views::ShopDailyDealUiView>(), {"sprites/rewards/Check.svg"}))
        << "A check mark covers the deal.";
    EXPECT_EQ(Gold(), goldBefore - 100 - 50 + 70);
    EXPECT_EQ(Gems(), gemsBefore);
    EXPECT_EQ(Balance(championCards), championCardsBefore + 5);
    EXPECT_EQ(Balance(heroCards), heroCardsBefore + 2);

    // The chest
    TapDeal(3);
    ConfirmWithTwoFingers();
    game.WaitForScreen("ChestState");
    game.PressBack();
    TapThroughRewards();
    game.WaitForScreen("ShopOffersState");
    EXPECT_EQ(Gems(), gemsBefore - 20);
    EXPECT_EQ(ChestsOpened("SilverChest"), 1);

    for (const auto& deal : Player().DailyDeals)
        EXPECT_TRUE(deal->Purchased);
}

TEST_F(GoodsTest, EachDealAndItsPopupShowTheGoods)
{
    AddDealOfEachKind();
    Open(Controllers::NewShopOffersState);
    const std::vector<std::string> textsAndPictures[] = {
        {"Sunhold Knight", "x5", "sprites/characters/EmpireKnightFull.svg", "sprites/symbols/Knight.svg"},
        {"Marshal Aldric", "x2", "sprites/characters/EmpireHeroFull.svg"},
        {"A handful of gold", "sprites/currencies/GoldHandful.svg"},
        {"Silver chest", "sprites/chests/Silver.svg"},
    };
    for (size_t deal = 0; deal < std::size(textsAndPictures); ++deal)
    {
        EXPECT_TRUE(ShowsAll(*game.FindAll<Views::ShopDailyDealUiView>().at(deal), textsAndPictures[deal]));
        TapDeal(deal);
        EXPECT_TRUE(ShowsAll(game.WaitFor<Views::ShopPopupUiView>(), textsAndPictures[deal]));
        game.PressBack();
        game.WaitForScreen("ShopOffersState");
    }
}

TEST_F(GoodsTest, AChestAndItsPopupShowContentAndPrice)
{
    Logic::SetChampionLevel(Player(), "IceKnight", 1); // With this rare champion, chests can contain rare cards.
    Open(Controllers::NewShopChestState);
    // At least 200 gold and 4 cards, for 90 gems. At least one of the cards is rare.
    const std::vector<std::string> textsAndPictures = {"Golden chest", "sprites/chests/Gold.svg", "200+", "4+",
        "Rare or better: 1+", "sprites/rarities/Rare.svg", "90 <sprite name=currency-diamond-sprite>"};
    auto& chest = *game.FindAll<Views::ChestShopOfferUiView>().at(1);
    EXPECT_TRUE(ShowsAll(chest, textsAndPictures));
    TapOffer(chest);
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::ShopPopupUiView>(), textsAndPictures));
}

TEST_F(GoodsTest, PagesShowWhenTheirOffersEnd)
{
    // The countdowns do not show the 30 seconds and the 30 minutes. So their texts stay the same during the test.
    Player().NextDailyRewardResetTime = DateTime::UtcNow() + TimeSpan(/*hours=*/5, /*minutes=*/20, /*seconds=*/30);
    Cycle()->EndDate = DateTime::UtcNow() + TimeSpan(/*hours=*/2 * 24 + 7, /*minutes=*/30, /*seconds=*/0);
    Open(Controllers::NewShopOffersState);
    EXPECT_TRUE(game.Shows("New deals in 5h 20m"));

    OpenTokenShop(/*tokens=*/0);
    EXPECT_TRUE(game.Shows("Shop closes in 2d 7h"));
}

// Impatient players tap the same point until they have seen all cards of a chest. Back in the shop, these taps open the
// popup of another chest, but must not buy this chest.
TEST_F(GoodsTest, QuickTapsDoNotBuyAnotherChest)
{
    Give(Currencies().premiumCurrency, 10000);
    for (const double pause : {0.13, 0.25, 0.45}) // seconds between two taps
    {
        SCOPED_TRACE(pause);
        const int before = Logic::GetTotalNumberOfChestsOpened(Player());
        Open(Controllers::NewShopChestState);
        TapOffer(*game.FindAll<Views::ChestShopOfferUiView>().back());
        const auto& popup = game.WaitFor<Views::ShopPopupUiView>();
        const QPoint point = game.WaitForPoint(*popup.property("buyOfferButton").value<QQuickItem*>());

        TapUntilPopupChanges(point, pause); // buys the chest
        ASSERT_FALSE(IsPopupOpen());
        TapUntilPopupChanges(point, pause); // shows the cards, and then opens the popup of another chest
        ASSERT_TRUE(IsPopupOpen());

        TapBeforePopupIsNoticed(point, pause);
        EXPECT_TRUE(IsPopupOpen());
        EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), before + 1)
            << "The new popup must not sell anything yet.";
    }
}

TEST_F(GoodsTest, AnOpenShopShowsNewDailyDeals)
{
    Open(Controllers::NewShopOffersState);
    const auto yesterday = Player().DailyDeals;
    game.PassTime(TimeSpan::FromDays(1));
    Pass(3); // time for the shop to notice the new day
    ASSERT_FALSE(Player().DailyDeals.empty());
    EXPECT_NE(Player().DailyDeals[0], yesterday[0]);
    EXPECT_EQ(game.FindAll<Views::ShopDailyDealsCellUiView>().size(), 1u) << "The new deals replace the old ones.";

    TapDeal(0);
    game.WaitFor<Views::ShopPopupUiView>(); // offers the new deal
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
    game.PressBack();                   // returns to the popup of the deal
    EXPECT_TRUE(game.WaitFor<Views::ShopPopupUiView>().property("canAfford").toBool())
        << "The price must no longer be red.";
    Confirm();
    game.WaitForScreen("ShopOffersState");
    EXPECT_EQ(Gold(), 0);
    EXPECT_EQ(deal->Reward->Amount, 5) << "The deal must not change while the currency shop is open.";
}

TEST_F(GoodsTest, ADailyDealCannotBeBoughtAfterItsDay)
{
    AddDeal<Data::CurrencyDailyDealData>(Currencies().premiumCurrency, 1)->Reward =
        New<CurrencyData>(Currencies().softCurrency, 70);
    Open(Controllers::NewShopOffersState);
    TapDeal(0);
    const int gems = Gems();
    auto& deal = game.WaitFor<Views::ShopPopupUiView>();
    game.WaitUntilAtRest();
    const QPoint buy = game.WaitForPoint(*deal.property("buyOfferButton").value<QQuickItem*>());

    // The day ends just before the player taps the button. `Tap` would first wait for some time.
    game.PassTime(TimeSpan::FromDays(1));
    game.test.Press(buy);
    game.test.Release(buy);
    game.Tap("OK"); // closes the message that the offer has ended
    EXPECT_EQ(Screen(), "ShopOffersState");
    EXPECT_EQ(Gems(), gems);
    EXPECT_GT(game.FindAll<Views::ShopDailyDealUiView>().size(), 1u) << "The shop shows the deals of today.";
}

TEST_F(GoodsTest, ATokenOfferCannotBeBoughtAfterItsCycle)
{
    OpenTokenShop(1000);
    game.Tap(game.WaitFor<Views::FeaturedItemShopOfferUiView>().OfferButton());
    game.WaitFor<Views::ShopPopupUiView>();
    game.PassTime(*Cycle()->EndDate - DateTime::UtcNow()); // The cycle ends while the popup is open.
    game.Tap("OK"); // The popup has closed by itself, and a message says that the offer has ended.
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_EQ(Tokens(), 1000);
}

TEST_F(GoodsTest, ABoughtBattlePassLeavesTheShop)
{
    IntroduceQuests();
    Open(Controllers::NewShopOffersState);
    auto& offer = game.WaitFor<Views::ShopBattlePassOfferUiView>();
    EXPECT_TRUE(ShowsAll(offer, {"+100% quest points", "$4.99"})) << "an advantage of the pass, and its price";
    TapOffer(offer);
    game.Tap(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(), "confirmButton");
    AnswerStore("buyButton");
    game.WaitForScreen("BattlePassState");
    EXPECT_TRUE(Player().BattlePass->HasPremium);

    Open(Controllers::NewShopOffersState);
    EXPECT_FALSE(game.Find<Views::ShopBattlePassOfferUiView>());
}

TEST_F(GoodsTest, AFullBattleChestOpensAndCoolsDown)
{
    constexpr int PointsOfFullChest = 20;
    Open(Controllers::NewShopChestState);
    Give(Currencies().dailyChestCurrency, PointsOfFullChest - 1);
    Open(Controllers::NewShopChestState);
    EXPECT_EQ(ShownStateOfBattleChest(), "inProgressObject") << "One point is missing.";
    const auto& chest = game.WaitFor<Views::ShopBattleChestUiView>();
    EXPECT_EQ(chest.property("collectedPoints").toInt(), PointsOfFullChest - 1);
    EXPECT_EQ(chest.property("requiredPoints").toInt(), PointsOfFullChest);

    Give(Currencies().dailyChestCurrency, 1);
    Open(Controllers::NewShopChestState);
    EXPECT_EQ(ShownStateOfBattleChest(), "claimableObject");
    TapOffer(game.WaitFor<Views::ShopBattleChestUiView>());
    game.WaitForScreen("ChestState");
    TapThroughRewards();
    EXPECT_EQ(ChestsOpened("DailyChest"), 1);
    EXPECT_EQ(Balance(Currencies().dailyChestCurrency), 0);
    EXPECT_EQ(ShownStateOfBattleChest(), "cooldownObject");

    game.PassTime(TimeSpan::FromHours(24));
    Pass(1);
    EXPECT_EQ(ShownStateOfBattleChest(), "inProgressObject") << "After a day, the chest can be filled again.";
}

TEST_F(GoodsTest, TokensBuyEverythingInTheTokenShop)
{
    OpenTokenShop(1000);

    // Cards of a certain character
    const auto featured = Logic::TryGetFeaturedItem(*Cycle(), Player(), Context().Application).value();
    const int cards = Balance(featured.Character->upgradeCurrency);
    TapOffer(game.WaitFor<Views::FeaturedItemShopOfferUiView>());
    EXPECT_EQ(PayWithTokens(), featured.Price);
    EXPECT_EQ(Balance(featured.Character->upgradeCurrency), cards + featured.DuplicateCount);

    // Cards of a random champion, and of a random hero
    auto& mystery = game.WaitFor<Views::MysteryItemShopOfferUiView>();
    game.Tap(mystery.ChampionPanel());
    EXPECT_EQ(PayWithTokens(), Cycle()->ChampionMysteryItem->Price);
    game.Tap(mystery.HeroPanel());
    EXPECT_EQ(PayWithTokens(), Cycle()->LegendMysteryItem->Price);

    // A chest
    TapOffer(game.WaitFor<Views::ChestShopOfferUiView>());
    EXPECT_EQ(PayWithTokens(), Cycle()->FeaturedChests[0]->Price);
    EXPECT_EQ(ChestsOpened("SilverChest"), 1);

    // Gold
    const int gold = Gold();
    TapOffer(game.WaitFor<Views::ShopCurrencyUiView>());
    EXPECT_EQ(PayWithTokens(), Cycle()->CoinPacks[0]->Price);
    EXPECT_EQ(Gold(), gold + 300) << "The first pack contains 300 gold.";
}

TEST_F(GoodsTest, TheTokenShopShowsGoodsAndPrices)
{
    // The server chooses the goods and prices of each cycle.
    Cycle()->FeaturedItem->Price = 120;
    Cycle()->ChampionMysteryItem->Amount = 10;
    Cycle()->ChampionMysteryItem->Price = 60;
    Cycle()->LegendMysteryItem->Amount = 6;
    Cycle()->LegendMysteryItem->Price = 90;
    Cycle()->FeaturedChests[0]->Price = 75;
    Cycle()->CoinPacks[0]->Rewards[0]->Amount = 300;
    Cycle()->CoinPacks[0]->Price = 95;

    OpenTokenShop(/*tokens=*/0);
    EXPECT_TRUE(
        ShowsAll(game.WaitFor<Views::FeaturedItemShopOfferUiView>(), {"120 <sprite name=currency-token-sprite>"}));
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::ChestShopOfferUiView>(),
        {"Silver chest", "sprites/chests/Silver.svg", "75 <sprite name=currency-token-sprite>"}));
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::ShopCurrencyUiView>(),
        {"A handful of gold", "300 <sprite name=currency-gold-sprite>", "sprites/currencies/GoldHandful.svg",
            "95 <sprite name=currency-token-sprite>"}));

    // Cards of a random champion or hero
    const auto& mystery = game.WaitFor<Views::MysteryItemShopOfferUiView>();
    EXPECT_TRUE(ShowsAll(mystery.ChampionPanel(), {"x10", "60 <sprite name=currency-token-sprite>"}));
    EXPECT_TRUE(ShowsAll(mystery.HeroPanel(), {"x6", "90 <sprite name=currency-token-sprite>"}));
    game.Tap(mystery.HeroPanel());
    EXPECT_TRUE(ShowsAll(
        game.WaitFor<Views::ShopPopupUiView>(), {"Mystery hero", "x6", "90 <sprite name=currency-token-sprite>"}));
}

TEST_F(GoodsTest, DetailsScreensSellFeaturedCardsForUnknownTokens)
{
    Cycle()->TokenCreativeId = "of_a_newer_version"; // This version has no pictures for these tokens.
    const int price = Cycle()->FeaturedItem->Price;
    const int paidForChampion =
        BuyFromDetails<Views::ChampionDetailsStateUiView>(BackendRewardType::Champion, "IceSorcerer");
    EXPECT_EQ(paidForChampion, price);
    const int paidForHero = BuyFromDetails<Views::HeroDetailsStateUiView>(BackendRewardType::Hero, "IceHero");
    EXPECT_EQ(paidForHero, price);
}

TEST_F(GoodsTest, ANewCycleTurnsOldTokensIntoGold)
{
    constexpr int OldTokens = 7;
    constexpr int GoldForOldTokens = 21; // 3 gold for each token
    UnlockEvents();

    // The player got these tokens in an earlier cycle.
    Give(Currencies().tokensEntry, OldTokens);
    Player().TokenShopData->Id = "last week";
    Player().TokenShopData->TokenCreativeId = Cycle()->TokenCreativeId;
    const int gold = Gold();

    game.Present(Controllers::NewHomeState);
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::TokenPopupStateUiView>(), {std::to_string(OldTokens)}));
    TapOkay("TokenExpiredPopupState");
    EXPECT_FALSE(Player().TokenShopData->NewTokensAvailable) << "The tokens have expired.";
    game.WaitForScreen("TokenMeltdownPopupState");
    EXPECT_TRUE(ShowsAll(
        game.WaitFor<Views::TokenPopupStateUiView>(), {std::to_string(OldTokens), std::to_string(GoldForOldTokens)}));
    TapOkay("TokenMeltdownPopupState");
    TapOkay("TokenShopRefreshedPopupState");
    TapOkay("TokenOfTheWeekPopupState");
    game.WaitForScreen("TokenShopState");
    game.PressBack();
    game.WaitForScreen("HomeState");
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState") << "The popups appear only once.";
    EXPECT_EQ(Gold(), gold + GoldForOldTokens);
    EXPECT_EQ(Tokens(), 0);
}

TEST_F(GoodsTest, NewTokensHaveABadgeUntilTheShopOpens)
{
    UnlockEvents();
    Player().TokenShopData->WasNewTokenPopupShown = true; // Otherwise, this popup would cover the shop.
    game.Present(Controllers::NewHomeState);
    game.WaitForScreen("HomeState");
    EXPECT_FALSE(HasTokenBadge());

    Give(Currencies().tokensEntry, 1);
    game.Present(Controllers::NewHomeState);
    game.WaitForScreen("HomeState");
    EXPECT_TRUE(HasTokenBadge());

    game.Tap(game.WaitFor<Views::TokenShopEntryPointUiView>(), "redirectButton");
    game.WaitUntilAtRest();
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_FALSE(Player().TokenShopData->NewTokensAvailable)
        << "This must be stored at once, because the game may be killed here.";

    game.PressBack();
    game.WaitForScreen("HomeState");
    EXPECT_FALSE(HasTokenBadge());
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
    game.WaitForScreen("TokenOfTheWeekPopupState"); // The token shop introduces the tokens of the new cycle.
}

// The server names the current cycle in the answer to each request for the configuration.
class LateServerTest : public GoodsTest
{
protected:
    enum class Server
    {
        OnTime,
        Absent,
        Late, // still answers that the old cycle is the current one
    };

    LateServerTest()
    {
        game.Server().tellsTime = false; // The time in an old answer would set the game's clock back.
        game.Http().onSent = [this](const std::string& path, LocalServer::Trouble& trouble)
        {
            if (!path.ends_with("v3/config"))
                return;
            trouble.isAbsent = server == Server::Absent;
            trouble.changesBody = [this](std::string& answer)
            {
                if (server == Server::Late)
                    answer = oldAnswer;
                else
                    oldAnswer = answer;
            };
        };
        const auto loaded = Context().BackendConfigurationsProvider.LoadBackendConfigsAsync();
        game.WaitUntil([&] { return loaded.IsComplete(); }, "the old answer");
    }

    int CountRequests() { return game.Http().CountRequests("v3/config"); }

    Server server = Server::OnTime;
    std::string oldAnswer;
};

// The player stays on the home screen and does not touch anything.
TEST_F(LateServerTest, ANewCycleAppearsDespiteALateServer)
{
    UnlockEvents();
    Player().TokenShopData->Id = Cycle()->Id;
    game.Present(Controllers::NewHomeState);
    game.WaitForScreen("HomeState");

    game.PassTime(*Cycle()->EndDate - DateTime::UtcNow());
    for (const auto& [name, trouble] : {std::pair{"absent", Server::Absent}, {"late", Server::Late}})
    {
        server = trouble;
        const int requests = CountRequests();
        game.Pass(150); // seconds
        EXPECT_EQ(Screen(), "HomeState") << name;
        EXPECT_NEAR(CountRequests(), requests + 2, 1) << name << ": The game asks again, but at most once a minute.";
    }

    server = Server::OnTime;
    game.PassTime(TimeSpan::FromHours(1)); // After several old answers, the game waits up to an hour.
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
        << "The home screen becomes idle when it has checked all popups. Only then can later popups open.";
}

}

}
