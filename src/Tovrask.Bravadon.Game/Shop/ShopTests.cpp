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

constexpr int LargestGemPack = 0;
constexpr int SmallestGemPack = 5;
constexpr int LargestGoldPack = 6;
constexpr int SmallestGoldPack = 9;

class GoldGemShopTest : public ShopTest
{
protected:
    void TapPack(int index) { TapOffer(*At(game.FindAll<Views::ShopCurrencyUiView>(), index)); }
    void UnlockAnEvent()
    {
        Logic::EventsUnlockModel events(Context().User, Catalogs(), Context().Application.Configurations);
        events.SetEventUnlockAnimationAsSeen({events.GetEvents().at(2)}, Player());
    }
};

TEST_F(GoldGemShopTest, SellsGoldAlsoWhenTheStoreOffersNothing)
{
    Open(NewShopGoldGemState);
    const size_t packs = game.FindAll<Views::ShopCurrencyUiView>().size();
    Context().Application.StoreInfo.StoreIapPacks.clear();
    Open(NewShopGoldGemState);
    EXPECT_EQ(game.FindAll<Views::ShopCurrencyUiView>().size(), packs - 6);
}

TEST_F(GoldGemShopTest, WhoLacksGemsForGoldIsLedToThemAndCanPayAfterwards)
{
    const Views::ShopListUiView& list = Open(NewShopGoldGemState);
    const int gold = Gold();
    const int gems = Gems();

    TapPack(LargestGoldPack);
    EXPECT_FALSE(game.WaitFor<Views::ShopPopupUiView>().property("canAfford").toBool());
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    Pass(1);
    EXPECT_EQ(list.ScrollView().Position(), 0);
    EXPECT_EQ(Gold(), gold);

    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gems(), gems + 3000);

    TapPack(LargestGoldPack);
    auto* const buy =
        game.WaitFor<Views::ShopPopupUiView>().property("buyOfferButton").value<Views::ButtonComponent*>();
    buy->OnClick();
    buy->OnClick(); // Two fingers tap in the same frame.
    game.WaitForScreen("ShopGoldGemState");
    EXPECT_EQ(Gold(), gold + 8000);
    EXPECT_EQ(Gems(), gems + 2500);
    EXPECT_TRUE(Player().HubRewardQueue.empty()) << "Otherwise, the home screen would show the gems again.";
}

TEST_F(GoldGemShopTest, OffersAndTabsKeepFillingAWindowThatChangesItsShape)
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

TEST_F(GoldGemShopTest, WhatIsCancelledCostsAndGivesNothing)
{
    Open(NewShopGoldGemState);
    const auto before = std::pair(Gold(), Gems());

    TapPack(SmallestGemPack);
    AnswerStore("cancelButton");
    game.WaitForScreen("ShopGoldGemState");
    TapPack(SmallestGoldPack);
    game.WaitForScreen("ShopCurrencyPopupState");
    game.PressBack();
    game.WaitForScreen("ShopGoldGemState");

    EXPECT_EQ(std::pair(Gold(), Gems()), before);
}

TEST_F(GoldGemShopTest, TokensThatCameWithGemsAreShownEvenWhenAnotherScreenComesBetween)
{
    UnlockAnEvent();
    Open(NewShopGoldGemState);
    TapPack(LargestGemPack);
    AnswerStore("buyButton");
    game.WaitUntil([&] { return Machine().CurrentState()->Id() == "ShopGoldGemState"; });
    Pass(0.7);

    game.Push(Controllers::NewChestInfoMessage);
    game.PressBack();

    game.WaitForScreen("IapTokensReceivedPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), 220);
}

TEST_F(GoldGemShopTest, AsAPopupItShowsWhatThePlayerCameForAndLeadsBack)
{
    Controllers::PushCurrencyShop(Context(), *Machine().CurrentState(), Data::ShopSectionType::SoftCurrencies);
    auto& page = game.WaitFor<Views::ShopStateUiView>();
    const Host::ScrollArea& area = page.OfferList().ScrollView();
    EXPECT_GT(area.Position(), 0);
    EXPECT_EQ(area.Position(), area.LastPosition());

    game.Tap(page, "closeButton");
    game.WaitForScreen("HomeState");
}

TEST_F(GoldGemShopTest, WhoCannotUpgradeHisHeroIsLedToWhatHeLacksAndBack)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Context().Application.Banker.TakeAllCurrency(Currencies().softCurrency->id);
    const auto showHero = [](Controllers::Context& context)
    { return NewHeroDetailsState(context, {.HeroId = "EmpireHero"}); };
    game.Push(showHero);
    game.Tap(game.WaitFor<Views::HeroDetailsStateUiView>().HeroInfo().ProgressBar(), "progressBarButton");
    game.WaitFor<Views::ShopStateUiView>();
    game.PressBack();

    Give(Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency, 100);
    game.PressBack();
    game.Push(showHero);
    const Views::ButtonComponent& upgrade =
        game.WaitFor<Views::HeroDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton();
    game.Tap(upgrade);
    game.WaitForScreen("ShopGoldGemState");
    TapPack(SmallestGoldPack - 1);
    Confirm();
    game.WaitForScreen("ShopGoldGemState");
    game.PressBack();
    game.Tap(upgrade);

    EXPECT_EQ(Logic::GetHeroLevel(Player(), "EmpireHero"), 2);
}

TEST_F(GoldGemShopTest, APackWithoutAPictureIsLeftOutAndReported)
{
    const size_t packs = (Open(NewShopGoldGemState), game.FindAll<Views::ShopCurrencyUiView>().size());
    auto& shop = *Context().Application.Configurations.InitializationConfig;
    shop.BonusPacks[0]->Rewards[0]->Id = Currencies().battlePointsCurrency->backendId;

    Open(NewShopGoldGemState);

    EXPECT_EQ(game.FindAll<Views::ShopCurrencyUiView>().size(), packs - 1);
    EXPECT_NE(game.TakeReport(), "");
}

TEST_F(GoldGemShopTest, AnOfferIsReportedOnceWhenItComesIntoView)
{
    Views::ShopListUiView& list = Open(NewShopGoldGemState);
    std::vector<int> seenGold;
    const auto watch = list.SeenDetector.OnOfferSeen.Subscribe(
        [&](const auto& offer)
        {
            if (const auto* pack = dynamic_cast<const Data::ShopSoftCurrencyData*>(offer.get()))
                seenGold.push_back(pack->RewardCurrency->Amount);
        });

    for (const double position : {10'000., 0., 10'000.})
    {
        Pass(1.5);
        list.ScrollView().SetPosition(position);
    }

    EXPECT_EQ(seenGold, (std::vector{200, 600, 2500, 8000}));
}

}

}
