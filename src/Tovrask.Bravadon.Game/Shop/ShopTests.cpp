/*
 * Tests the shop page that sells gems and gold: which packs it shows, what a purchase or a
 * cancellation changes, and how other screens lead to it. A typical test opens the page, taps a
 * pack by its place, answers the store for gems or confirms the popup for gold, and waits for the
 * page to return before it reads the balances. Gem and gold packs share one sequence of places, so
 * the tests depend on the order and the counts in the constants. A test that changes store data or
 * configuration opens the page afterwards, so that the page is built from the changed data.
 */
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Controllers::NewShopGoldGemState;

// The page shows all gem packs before the gold packs. Both begin with the largest pack.
constexpr int GemPacks = 6;
constexpr int GoldPacks = 4;
constexpr int LargestGemPack = 0;
constexpr int SmallestGemPack = GemPacks - 1;
constexpr int LargestGoldPack = GemPacks;
// The last place on the page: 6 + 4 - 1 = 9.
constexpr int SmallestGoldPack = GemPacks + GoldPacks - 1;

constexpr int TokensInLargestGemPack = 220;

// Adds to the general shop test what this page needs. Packs are looked up anew at each call, so a
// place refers to the page that is shown at that moment.
class GoldGemShopTest : public ShopTest
{
protected:
    void TapPack(int index) { TapOffer(*At(game.FindAll<Views::ShopCurrencyUiView>(), index)); }
    int CountPacks() const { return static_cast<int>(game.FindAll<Views::ShopCurrencyUiView>().size()); }

    // Returns the places of the offers with this label. The first offer on the page has the place 0.
    std::vector<int> FindOffersWith(const char* label) const
    {
        std::vector<int> places;
        const auto labels = game.FindAll<Views::ShopLabelsUiView>(); // Each offer has such a view.
        for (int place = 0; place < std::ssize(labels); ++place)
        {
            // An offer with several labels still adds its place once, and the places come out in
            // ascending order, so tests can compare the whole list.
            if (ShowsAll(*labels[place], {label}))
                places.push_back(place);
        }
        return places;
    }

    // Returns the gap between the last item of a row and the end of its parent.
    template<class Item>
    static double GapAfter(const std::vector<Item*>& items)
    {
        // Starts with the full width and keeps the smallest gap, so the item furthest to the right
        // decides and a last row with fewer items does no harm. In a parent 720 wide, an item at
        // 480 with a width of 240 gives 0. An item that sticks out gives a negative gap. The list
        // must not be empty, because its first item is read.
        double gap = items.front()->parentItem()->width();
        for (const QQuickItem* item : items)
            gap = std::min(gap, item->parentItem()->width() - item->x() - item->width());
        return gap;
    }

    Views::HeroDetailsStateUiView& OpenHero()
    {
        game.Push([](Controllers::Context& context) { return NewHeroDetailsState(context, {.HeroId = "EmpireHero"}); });
        return game.WaitFor<Views::HeroDetailsStateUiView>();
    }

    // Without an unlocked event, the shop does not announce the tokens of gem packs.
    void UnlockAnEvent()
    {
        Logic::EventsUnlockModel events(Context().User, Catalogs(), Context().Application.Configurations);
        // Needs at least three events in the configuration, because at(2) throws otherwise.
        events.SetEventUnlockAnimationAsSeen({events.GetEvents().at(2)}, Player());
    }
};

TEST_F(GoldGemShopTest, SellsGoldEvenIfTheStoreIsEmpty)
{
    Open(NewShopGoldGemState);
    EXPECT_EQ(CountPacks(), GemPacks + GoldPacks);

    Context().Application.StoreInfo.StoreIapPacks.clear();
    Open(NewShopGoldGemState);
    EXPECT_EQ(CountPacks(), GoldPacks) << "Gold costs gems, so it does not need the store.";
}

TEST_F(GoldGemShopTest, PacksShowTheirContentAndPrice)
{
    Open(NewShopGoldGemState);
    const auto packs = game.FindAll<Views::ShopCurrencyUiView>();

    // This pack contains 40 gems and costs real money.
    EXPECT_TRUE(ShowsAll(*At(packs, SmallestGemPack),
        {"A few gems", "40 <sprite name=currency-diamond-sprite>", "sprites/currencies/GemsFew.svg", "$0.99"}));

    // 200 gold for 20 gems
    const std::vector<std::string> gold = {"A handful of gold", "200 <sprite name=currency-gold-sprite>",
        "sprites/currencies/GoldHandful.svg", "20 <sprite name=currency-diamond-sprite>"};
    EXPECT_TRUE(ShowsAll(*At(packs, SmallestGoldPack), gold));
    TapPack(SmallestGoldPack);
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::ShopPopupUiView>(), gold)) << "The popup shows the same offer.";
}

TEST_F(GoldGemShopTest, LabelsRecommendAFewOffers)
{
    Open(NewShopGoldGemState);
    // The expected places are 0 and 6, and below 2 and 8. The parentheses keep the macro from
    // taking the comma inside the braces as the end of an argument.
    EXPECT_EQ(FindOffersWith("Best value"), (std::vector{LargestGemPack, LargestGoldPack}));
    EXPECT_EQ(FindOffersWith("Popular"), (std::vector{LargestGemPack + 2, LargestGoldPack + 2}))
        << "These packs have a medium size.";

    Open(Controllers::NewShopChestState);
    // Places start at 0, so the second chest has the place 1. The braces make a list that contains
    // the number 1, not a list of length 1.
    EXPECT_EQ(FindOffersWith("Popular"), std::vector{1}) << "The golden chest is the second chest on the page.";
}

TEST_F(GoldGemShopTest, PagesExplainThatTheStoreIsMissing)
{
    Context().Application.StoreInfo.StoreIapPacks.clear(); // as without a connection
    const std::pair<NewPage, const char*> notices[] = {
        {NewShopGoldGemState, "shop.no_store"},
        {Controllers::NewShopOffersState, "shop.no_store"},
        {Controllers::NewShopPacksState, "shop.no_packs"},
    };
    for (const auto& [newPage, notice] : notices)
    {
        Open(newPage);
        // The text is looked up by its key, so a new wording does not break the test.
        EXPECT_TRUE(game.Shows(Localizer::Instance().GetText(notice))) << Screen();
        EXPECT_FALSE(game.Shows("Hoard")) << "Without the store, nobody can buy the hoard, so its tab is hidden.";
    }
}

TEST_F(GoldGemShopTest, MissingGemsLeadToTheGemPacks)
{
    const Views::ShopListUiView& list = Open(NewShopGoldGemState);
    const int gold = Gold();

    TapPack(LargestGoldPack);
    // The later check for position 0 proves something only if the page has moved away from the top
    // here, so the test stops if it has not.
    ASSERT_GT(list.ScrollView().Position(), 0) << "The gold packs are further down.";
    EXPECT_FALSE(game.WaitFor<Views::ShopPopupUiView>().property("canAfford").toBool());
    // The popup is confirmed although the gems do not suffice. That must lead back to the page and
    // leave the gold as it was.
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    Pass(1); // The page scrolls.

    EXPECT_EQ(list.ScrollView().Position(), 0) << "The gem packs are at the top of the page.";
    EXPECT_EQ(Gold(), gold);
}

TEST_F(GoldGemShopTest, BoughtGemsAndGoldAreNotShownAgainAtHome)
{
    constexpr int GemsInPack = 3000;
    constexpr int GoldInPack = 8000;
    constexpr int PriceOfGold = 500; // gems
    Open(NewShopGoldGemState);
    const int gold = Gold();
    const int gems = Gems();

    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gems(), gems + GemsInPack);
    // Compared with the bare amount and not with an earlier balance, so the player must start
    // without tokens.
    EXPECT_EQ(Balance(Currencies().tokensEntry), TokensInLargestGemPack);

    TapPack(LargestGoldPack);
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gold(), gold + GoldInPack);
    // The gems from the first purchase help to pay for the gold, so the order matters: 3000 - 500
    // leaves 2500 more than at the start.
    EXPECT_EQ(Gems(), gems + GemsInPack - PriceOfGold);

    EXPECT_TRUE(Player().HubRewardQueue.empty()) << "The home screen shows the rewards in this queue.";
}

TEST_F(GoldGemShopTest, OffersAndTabsFillAResizedWindow)
{
    game.test.Resize({1280, 1280});
    // The list and the tabs are fetched once and measured after each change of size, so the views
    // that are already open must adapt. Starting at a width of 1280 makes both passes real
    // changes, first narrower and then wider.
    const Views::ShopListUiView& list = Open(NewShopGoldGemState);
    const std::vector<Views::NavigationTabUiView*> tabs = game.FindAll<Views::NavigationTabUiView>();
    ASSERT_FALSE(tabs.empty());
    for (const QSize window : {QSize(720, 1280), QSize(1280, 1280)})
    {
        game.test.Resize(window);
        // The widths of the three cells in a row are rounded down.
        EXPECT_NEAR(GapAfter(list.Cells()), 0, 3) << window.width();
        EXPECT_NEAR(GapAfter(tabs), 0, 1) << window.width();
    }
}

TEST_F(GoldGemShopTest, CancelledPurchasesChangeNothing)
{
    Open(NewShopGoldGemState);
    const int gold = Gold();
    const int gems = Gems();

    // Gems are paid in the store.
    TapPack(SmallestGemPack);
    AnswerStore("cancelButton");
    game.WaitForScreen("ShopGoldGemState");

    // Gold is paid with gems.
    TapPack(SmallestGoldPack);
    game.WaitForScreen("ShopCurrencyPopupState");
    game.PressBack();
    game.WaitForScreen("ShopGoldGemState");

    // Both balances are compared only after both cancellations, so a failure here can come from
    // either purchase.
    EXPECT_EQ(Gold(), gold);
    EXPECT_EQ(Gems(), gems);
}

TEST_F(GoldGemShopTest, BonusTokensAreShownOnlyIfTheyCanBeSpent)
{
    // The locked case must come first, because the unlocked event stays unlocked for the rest of
    // the test.
    for (const bool canSpendTokens : {false, true})
    {
        if (canSpendTokens)
            UnlockAnEvent(); // This also unlocks the token shop.
        Open(NewShopGoldGemState);
        EXPECT_EQ(game.Shows(Localizer::Instance().GetText("shop.bonus_tokens_notice")), canSpendTokens);
        const auto& pack = *game.FindAll<Views::ShopCurrencyUiView>()[LargestGemPack];
        EXPECT_EQ(pack.property("secondaryReward").value<QQuickItem*>()->isVisible(), canSpendTokens);
    }
    // The page from the last pass is still open, so the tokens are visible here.
    EXPECT_TRUE(ShowsAll(*game.FindAll<Views::ShopCurrencyUiView>()[LargestGemPack],
        {Format("+{0}", TokensInLargestGemPack), "sprites/currencies/TokenPileGiant.svg"}));
}

TEST_F(GoldGemShopTest, TokenPopupAppearsAfterAnInterruption)
{
    UnlockAnEvent();
    Open(NewShopGoldGemState);
    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    // WaitForScreen would wait too long, because touch is locked until the popup with the tokens opens.
    game.WaitUntil([&] { return Machine().CurrentState()->Id() == "ShopGoldGemState"; });
    Pass(0.7); // The gems are flying to the currency bar. After that, a popup will show the tokens.

    // Another message covers the shop for a moment.
    game.Push(Controllers::NewChestInfoMessage);
    game.PressBack();

    game.WaitForScreen("IapTokensReceivedPopupState");
    EXPECT_TRUE(game.Shows(Format("+{0}", TokensInLargestGemPack)));
}

TEST_F(GoldGemShopTest, PopupOpensAtTheGoldPacks)
{
    Controllers::PushCurrencyShop(Context(), *Machine().CurrentState(), Data::ShopSectionType::SoftCurrencies);
    auto& page = game.WaitFor<Views::ShopStateUiView>();
    const Host::ScrollArea& area = page.OfferList().ScrollView();
    // On a page too short to scroll, the position and the last position would both be 0 and the
    // next check would pass without proving anything.
    EXPECT_GT(area.Position(), 0);
    EXPECT_EQ(area.Position(), area.LastPosition()) << "The gold packs are at the end of the page.";

    game.Tap(page, "closeButton");
    game.WaitForScreen("HomeState");
}

TEST_F(GoldGemShopTest, OnlyMissingHeroCardsLeadToTheShop)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    // The bar is fetched once and used again after the visit to the shop, so the hero's page must
    // stay alive below the shop.
    const auto& bar = OpenHero().HeroInfo().ProgressBar();
    game.Tap(bar, "progressBarButton");
    game.WaitFor<Views::ShopStateUiView>();

    // The cards arrive while the shop covers the hero's page, so the bar has to notice them on the
    // return.
    Give(Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency, 100); // enough cards for an upgrade
    game.PressBack();
    game.WaitForScreen("HeroDetailsState");
    EXPECT_FALSE(IsShown(bar, "progressBarButton")) << "The player has returned from the shop with enough cards.";
}

TEST_F(GoldGemShopTest, HeroWithoutEnoughGoldLeadsToTheGoldPacks)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    // Without any gold, and with enough cards, gold is the only thing the upgrade lacks.
    Context().Application.Banker.TakeAllCurrency(Currencies().softCurrency->id);
    Give(Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency, 100); // enough cards for an upgrade

    const Views::ButtonComponent& upgrade = OpenHero().UpgradeButtonUiView().UpgradeButton();
    game.Tap(upgrade);
    game.WaitForScreen("ShopGoldGemState");
    // The first tap only opened the shop and must not have raised the level.
    EXPECT_EQ(Logic::GetHeroLevel(Player(), "EmpireHero"), 1);

    // The smallest pack brings 200 gold for 20 gems. The player must own these gems, and the gold
    // must cover the upgrade to level 2.
    TapPack(SmallestGoldPack);
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    game.PressBack();
    game.Tap(upgrade);
    EXPECT_EQ(Logic::GetHeroLevel(Player(), "EmpireHero"), 2);
}

TEST_F(GoldGemShopTest, APackWithoutAPictureIsLeftOutAndReported)
{
    Open(NewShopGoldGemState);
    const int packs = CountPacks();
    auto& shop = *Context().Application.Configurations.InitializationConfig;
    shop.BonusPacks[0]->Rewards[0]->Id = Currencies().battlePointsCurrency->backendId; // has no picture in the shop

    Open(NewShopGoldGemState);

    // Only the changed pack disappears. The others stay, and the report is counted below.
    EXPECT_EQ(CountPacks(), packs - 1);
    EXPECT_EQ(game.TakeReports("picture"), 1);
}

TEST_F(GoldGemShopTest, EachVisibleOfferIsReportedOnce)
{
    Views::ShopListUiView& list = Open(NewShopGoldGemState);
    std::vector<int> seenGold;
    // The callback writes to seenGold by reference. That list is declared first, so it is
    // destroyed after the subscription's handle.
    const auto watch = list.SeenDetector.OnOfferSeen.Subscribe(
        [&](const auto& offer)
        {
            // Offers of other types give null here and are skipped, so the list holds gold amounts
            // only.
            if (const auto* pack = dynamic_cast<const Data::ShopSoftCurrencyData*>(offer.get()))
                seenGold.push_back(pack->RewardCurrency->Amount);
        });

    const double end = list.ScrollView().LastPosition();
    // The end is visited twice. A second report of the same packs would make the list longer than
    // four and fail the comparison.
    for (const double position : {end, 0., end})
    {
        // The pause comes before each move, so that the limit from the last look has run out when
        // the position changes.
        Pass(1.5); // While the page scrolls, it looks for new offers at most once in 40 frames.
        list.ScrollView().SetPosition(position);
    }

    // The gold packs run from the largest at place 6 to the smallest at place 9, so reports from
    // the last to the first give rising amounts.
    EXPECT_EQ(seenGold, (std::vector{200, 600, 2500, 8000}))
        << "Packs that appear together are reported from the last one on the page to the first one.";
}

}

}
