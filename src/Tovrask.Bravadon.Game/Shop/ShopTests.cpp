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
constexpr int SmallestGoldPack = GemPacks + GoldPacks - 1;

class GoldGemShopTest : public ShopTest
{
protected:
    void TapPack(int index) { TapOffer(*At(game.FindAll<Views::ShopCurrencyUiView>(), index)); }
    int CountPacks() const { return static_cast<int>(game.FindAll<Views::ShopCurrencyUiView>().size()); }

    // Without an unlocked event, the shop does not announce the tokens of gem packs.
    void UnlockAnEvent()
    {
        Logic::EventsUnlockModel events(Context().User, Catalogs(), Context().Application.Configurations);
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

TEST_F(GoldGemShopTest, MissingGemsLeadToTheGemPacks)
{
    constexpr int GemsInPack = 3000;
    constexpr int GoldInPack = 8000;
    constexpr int PriceOfGold = 500; // gems
    const Views::ShopListUiView& list = Open(NewShopGoldGemState);
    const int gold = Gold();
    const int gems = Gems();

    TapPack(LargestGoldPack);
    EXPECT_FALSE(game.WaitFor<Views::ShopPopupUiView>().property("canAfford").toBool());
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    Pass(1);
    EXPECT_EQ(list.ScrollView().Position(), 0) << "The gem packs are at the top of the page.";
    EXPECT_EQ(Gold(), gold);

    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gems(), gems + GemsInPack);

    TapPack(LargestGoldPack);
    auto* const buy =
        game.WaitFor<Views::ShopPopupUiView>().property("buyOfferButton").value<Views::ButtonComponent*>();
    buy->OnClick();
    buy->OnClick(); // Two fingers tap in the same frame.
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gold(), gold + GoldInPack);
    EXPECT_EQ(Gems(), gems + GemsInPack - PriceOfGold);
    EXPECT_TRUE(Player().HubRewardQueue.empty()) << "Otherwise, the home screen would show the gems again.";
}

TEST_F(GoldGemShopTest, OffersAndTabsFillAResizedWindow)
{
    // Returns the gap between the last item of a row and the end of its parent.
    const auto getGap = [](const auto& items)
    {
        double gap = items.front()->parentItem()->width();
        for (const QQuickItem* item : items)
            gap = std::min(gap, item->parentItem()->width() - item->x() - item->width());
        return gap;
    };
    game.test.Resize({1280, 1280});
    const Views::ShopListUiView& list = Open(NewShopGoldGemState);
    const std::vector<Views::NavigationTabUiView*> tabs = game.FindAll<Views::NavigationTabUiView>();
    ASSERT_FALSE(tabs.empty());
    for (const QSize window : {QSize(720, 1280), QSize(1280, 1280)})
    {
        game.test.Resize(window);
        EXPECT_NEAR(getGap(list.Cells()), 0, 3) << window.width();
        EXPECT_NEAR(getGap(tabs), 0, 1) << window.width();
    }
}

TEST_F(GoldGemShopTest, CancelledPurchasesChangeNothing)
{
    Open(NewShopGoldGemState);
    const int gold = Gold();
    const int gems = Gems();

    TapPack(SmallestGemPack);
    AnswerStore("cancelButton");
    game.WaitForScreen("ShopGoldGemState");
    TapPack(SmallestGoldPack);
    game.WaitForScreen("ShopCurrencyPopupState");
    game.PressBack();
    game.WaitForScreen("ShopGoldGemState");

    EXPECT_EQ(Gold(), gold);
    EXPECT_EQ(Gems(), gems);
}

TEST_F(GoldGemShopTest, TokenPopupAppearsAfterAnInterruption)
{
    UnlockAnEvent();
    Open(NewShopGoldGemState);
    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    game.WaitUntil([&] { return Machine().CurrentState()->Id() == "ShopGoldGemState"; });
    Pass(0.7); // The gems are flying to the currency bar. After that, a popup will show the tokens.

    game.Push(Controllers::NewChestInfoMessage);
    game.PressBack();

    game.WaitForScreen("IapTokensReceivedPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), 220) << "The largest gem pack contains 220 tokens.";
}

TEST_F(GoldGemShopTest, PopupOpensAtTheGoldPacks)
{
    Controllers::PushCurrencyShop(Context(), *Machine().CurrentState(), Data::ShopSectionType::SoftCurrencies);
    auto& page = game.WaitFor<Views::ShopStateUiView>();
    const Host::ScrollArea& area = page.OfferList().ScrollView();
    EXPECT_GT(area.Position(), 0);
    EXPECT_EQ(area.Position(), area.LastPosition()) << "The gold packs are at the end of the page.";

    game.Tap(page, "closeButton");
    game.WaitForScreen("HomeState");
}

TEST_F(GoldGemShopTest, HeroScreenLeadsToMissingCardsAndGold)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Context().Application.Banker.TakeAllCurrency(Currencies().softCurrency->id);
    const auto showHero = [](Controllers::Context& context)
    { return NewHeroDetailsState(context, {.HeroId = "EmpireHero"}); };

    // Without enough cards, a tap on their number opens the shop.
    game.Push(showHero);
    game.Tap(game.WaitFor<Views::HeroDetailsStateUiView>().HeroInfo().ProgressBar(), "progressBarButton");
    game.WaitFor<Views::ShopStateUiView>();
    game.PressBack();

    // Without enough gold, the upgrade button opens the gold packs.
    Give(Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency, 100);
    game.PressBack();
    game.Push(showHero);
    const Views::ButtonComponent& upgrade =
        game.WaitFor<Views::HeroDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton();
    game.Tap(upgrade);
    game.WaitForScreen("ShopGoldGemState");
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

    EXPECT_EQ(CountPacks(), packs - 1);
    EXPECT_NE(game.TakeReport(), "");
}

TEST_F(GoldGemShopTest, EachVisibleOfferIsReportedOnce)
{
    Views::ShopListUiView& list = Open(NewShopGoldGemState);
    std::vector<int> seenGold;
    const auto watch = list.SeenDetector.OnOfferSeen.Subscribe(
        [&](const auto& offer)
        {
            if (const auto* pack = dynamic_cast<const Data::ShopSoftCurrencyData*>(offer.get()))
                seenGold.push_back(pack->RewardCurrency->Amount);
        });

    for (const double position : {10'000., 0., 10'000.}) // to the end, back to the start, and to the end again
    {
        Pass(1.5);
        list.ScrollView().SetPosition(position);
    }

    EXPECT_EQ(seenGold, (std::vector{200, 600, 2500, 8000}))
        << "Offers that appear together are reported from the last to the first.";
}

}

}
