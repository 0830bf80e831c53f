#include "Host/Testing/HostTest.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/BaseNavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using enum Data::NavigationButtonType;

class BarsTest : public RewardsTest
{
protected:
    Controllers::NavigationController& Navigation() const { return *Context().NavigationController; }
    Views::CurrencyStatusUiView& TopBar() const { return Context().CurrencyStatusController->UiView(); }
    std::string Amount(const char* currencyId) const
    {
        return TopBar().GetCurrencyHolderById(currencyId)->Find<Host::TextComponent>()->Text();
    }

    bool Shows(const std::string& text) const
    {
        return std::ranges::any_of(game.FindAll<Host::TextComponent>(),
            [&](const auto* label) { return label->isVisible() && label->Text() == text; });
    }
};

TEST_F(BarsTest, NewAmountsCountUp)
{
    Give(Currencies().softCurrency, 734);
    const std::string balance = std::to_string(Gold());
    Context().CurrencyStatusController->UpdateCurrencyStatus();
    constexpr double LongFrame = 0.23; // Counting takes 0.6 seconds, so it ends between two frames.
    game.Step(LongFrame);
    EXPECT_NE(Amount("SoftCurrency"), balance) << "The amount still counts up.";
    for (int frame = 0; frame < 10; frame++)
        game.Step(LongFrame);
    EXPECT_EQ(Amount("SoftCurrency"), balance);
}

TEST_F(BarsTest, SimulatedAmountsAppearAtOnce)
{
    // An unknown currency has no effect.
    Context().CurrencyStatusController->SimulateCurrencyStatus({{"SoftCurrency", 7}, {"Unknown", 1}});
    EXPECT_EQ(Amount("SoftCurrency"), "7");
    EXPECT_EQ(Amount("PremiumCurrency"), std::to_string(Gems())) << "Other currencies keep their balance.";
}

TEST_F(BarsTest, CollectedCurrenciesFlyToTheTopBar)
{
    const Host::Vector2 middleOfScreen{360, 640};

    int landed = 0;
    const Subscription landings = TopBar().OnCollectAnimationCompleted.Subscribe([&] { ++landed; });
    for (const char* id : {"SoftCurrency", "SoftCurrency", "PremiumCurrency", "DailyChestCurrency"})
        TopBar().TriggerCurrencyAnimation(middleOfScreen, id);
    Pass(1);
    EXPECT_EQ(landed, 3) << "The bar does not show DailyChestCurrency, so only the other three icons fly.";
}

TEST_F(BarsTest, NewInterestIsShownOnceAndFasterAfterATouch)
{
    int ends = 0;
    const Subscription ended = TopBar().VaultPanel().OnShowRewardsEnded.Subscribe([&] { ++ends; });
    Player().Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 2000;
    Context().CurrencyStatusController->ShowVaultProgressUpdatedAnimation();
    Pass(0.6);
    EXPECT_EQ(ends, 0) << "The animation takes 2.4 seconds.";

    // After a touch, the animation is three times as fast. The other 1.8 seconds pass in 0.6 seconds.
    const QPoint topBar(360, 36);
    game.test.Press(topBar);
    game.test.Release(topBar);
    Pass(0.8);
    EXPECT_EQ(ends, 1);
    EXPECT_GT(Player().Vault->LastShownVaultCurrencyBarProgress->SoftCurrency, 0);

    Context().CurrencyStatusController->ShowVaultProgressUpdatedAnimation();
    EXPECT_EQ(ends, 2) << "There is no new interest, so the animation ends at once.";
}

TEST_F(BarsTest, ShopButtonIsLockedUntilAllConditionsHold)
{
    const auto isOpen = [&]
    {
        Navigation().ResetButtonLockedState();
        return Navigation().UiView().IsButtonInteractable(Shop);
    };
    EXPECT_FALSE(isOpen()) << "The shop has not been introduced yet.";
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    EXPECT_TRUE(isOpen());

    auto condition = Navigation().AddButtonActiveCondition(Shop, [] { return false; });
    EXPECT_FALSE(isOpen());
    condition = nullptr; // removes the condition
    EXPECT_TRUE(isOpen());

    Player().Onboarding->CurrentPrologueStep = static_cast<int>(Data::PrologueTutorialStep::FinishTournament);
    EXPECT_FALSE(isOpen()) << "The first tutorial is not complete.";
}

TEST(GuildButton, IsLockedUntilTheLastAnswer)
{
    constexpr double SecondsOfSlowAnswer = 10;

    std::optional<PlayedGame> game(std::in_place);
    game->WaitForHome();
    ReachGuilds(*game);
    game->Context().Application.OnboardingContext.CompletePvpTournament();
    const Host::Testing::MemoryFiles files = game->Close();

    // The game sends these three requests when it starts. The button needs all three answers.
    for (const char* slowRequest : {"/friends", "/data", "/membership"})
    {
        game.reset();
        game.emplace(files);
        game->Http().onSent = [slowRequest](const std::string& path, LocalServer::Trouble& trouble)
        { trouble.delay = TimeSpan::FromSeconds(path.ends_with(slowRequest) ? SecondsOfSlowAnswer : 0); };
        game->Screen(); // waits until the game has started
        game->Present(Controllers::NewHomeState);
        const auto& bar = game->Context().NavigationController->UiView();
        game->Pass(SecondsOfSlowAnswer / 2);
        EXPECT_FALSE(bar.IsButtonInteractable(Guild)) << slowRequest;
        game->Pass(SecondsOfSlowAnswer);
        EXPECT_TRUE(bar.IsButtonInteractable(Guild)) << slowRequest;
    }
}

TEST_F(BarsTest, ButtonsAndAmountsOpenTheirScreens)
{
    const auto expectScreen = [&](const char* id)
    { game.WaitUntil([&] { return game.IsReady() && Machine().CurrentState()->Id() == id; }, id); };
    const auto tap = [&](Data::NavigationButtonType button) { game.Tap(Navigation().UiView().GetButton(button)); };
    IntroduceQuests();
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    ASSERT_TRUE(Navigation().UiView().IsButtonInteractable(Quest))
        << "After quests are introduced, the next screen unlocks their button.";

    tap(Quest);
    expectScreen("QuestState");
    const Host::ScenePointer<Views::NavigationBarUiView> tabs = game.Find<Views::NavigationBarUiView>();
    tap(Quest); // leads to the next screen of the group
    expectScreen("RewardTrackState");
    EXPECT_TRUE(tabs) << "The tabs move to the next screen.";

    tap(Battle);
    expectScreen("HomeState");
    EXPECT_FALSE(tabs) << "The home screen has no tabs.";

    game.Tap(TopBar(), "progressionHolder");
    expectScreen("LeaguesMapState");

    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    for (const char* amount : {"softCurrencyHolder", "premiumCurrencyHolder"})
    {
        tap(Battle);
        expectScreen("HomeState");
        game.Tap(TopBar(), amount);
        expectScreen("ShopGoldGemState");
        EXPECT_FALSE(TopBar().property(amount).value<QQuickItem*>()->isEnabled()) << "This page is already open.";
    }
}

TEST_F(BarsTest, OnlyTheButtonOfTheOpenScreenIsHighlighted)
{
    const auto highlighted = [this]
    {
        std::vector<Data::NavigationButtonType> types;
        for (const auto* button : game.FindAll<Views::NavigationButton>())
            if (button->property("isSelected").toBool())
                types.push_back(button->ButtonType());
        return types;
    };
    EXPECT_EQ(highlighted(), std::vector{Battle});
    game.Tap(TopBar(), "progressionHolder");
    game.WaitForScreen("LeaguesMapState");
    EXPECT_EQ(highlighted(), std::vector{Leagues});
}

TEST_F(BarsTest, TheNavigationBarStaysWhileTheScreenChanges)
{
    game.WaitUntilAtRest(); // At the start of the game, the bar slides in.
    const auto& button = Navigation().UiView().GetButton(Shop);
    const QPoint place = Host::Testing::TestStage::CenterOf(button);

    game.Tap(TopBar(), "progressionHolder");
    bool hasMoved = false;
    game.WaitUntil(
        [&]
        {
            hasMoved |= Host::Testing::TestStage::CenterOf(button) != place;
            return game.IsReady() && Machine().CurrentState()->Id() == "LeaguesMapState";
        },
        "the map");
    EXPECT_FALSE(hasMoved) << "The bar is already visible, so it must not move.";
}

TEST_F(BarsTest, TheDailyChestIsAnnouncedOnce)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Give(Currencies().dailyChestCurrency, 20); // enough for a chest
    game.Present(Controllers::NewHomeState);
    game.Tap("Your daily chest is ready!");
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    Pass(1); // A second tooltip would open in this time.
    EXPECT_FALSE(Shows("Your daily chest is ready!"));
}

TEST_F(BarsTest, NewQuestsAndAReadyChestHaveBadges)
{
    const auto hasBadge = [this](Data::NavigationButtonType button)
    {
        const QVariant badge = Navigation().UiView().GetButton(button).property("notification");
        return badge.value<Host::SceneObject*>()->IsActiveInHierarchy();
    };
    EXPECT_FALSE(hasBadge(Quest));
    EXPECT_FALSE(hasBadge(Shop));

    IntroduceQuests();
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Give(Currencies().dailyChestCurrency, 20); // enough for a chest
    game.Present(Controllers::NewHomeState);
    game.WaitUntilAtRest();
    EXPECT_TRUE(hasBadge(Quest));
    EXPECT_TRUE(hasBadge(Shop));
}

TEST_F(BarsTest, ThePremiumPassAndAReadyChestHaveSpecialPictures)
{
    const auto showsPictureAtHome = [this](Data::NavigationButtonType button, const char* picture)
    {
        game.Present(Controllers::NewHomeState);
        game.WaitUntilAtRest();
        return ShowsAll(Navigation().UiView().GetButton(button), {picture});
    };
    IntroduceQuests();
    EXPECT_TRUE(showsPictureAtHome(Quest, "sprites/navigation/Quests.svg"));
    Player().BattlePass->HasPremium = true;
    EXPECT_TRUE(showsPictureAtHome(Quest, "sprites/navigation/QuestsSpecial.svg"));

    EXPECT_TRUE(showsPictureAtHome(Shop, "sprites/navigation/Shop.svg"));
    Give(Currencies().dailyChestCurrency, 20); // enough for a chest
    EXPECT_TRUE(showsPictureAtHome(Shop, "sprites/navigation/ShopSpecial.svg"));
}

// The rules of the shop button, without screens. The store sells all packs.
struct ShopButtonTest : Host::Testing::HostTest, Content::Testing::OwnBuildSettings, Content::Testing::AuthoredRules
{
    using Ids = std::vector<std::string>;

    ShopButtonTest() : AuthoredRules(platform)
    {
        AddPlayer();
        for (const auto* pack : application.Catalogs.IapsCatalog->entries)
            application.StoreInfo.StoreIapPacks.push_back({.Id = pack->id});
    }

    void IntroduceAllScreens() const
    {
        application.OnboardingContext.UnlockRotationalOffers();
        application.OnboardingContext.UnlockVaultEntryPoint();
    }

    Ids TapFourTimes()
    {
        Ids ids{model.TakeNextShopScreen("HomeState")};
        while (ids.size() < 4)
            ids.push_back(model.TakeNextShopScreen(ids.back()));
        return ids;
    }

    const Ids all{"ShopOffersState", "ShopChestState", "ShopPacksState", "VaultState"};
    Logic::NavigationModel model{user, application};
};

TEST_F(ShopButtonTest, GoesThroughTheIntroducedScreens)
{
    // At first, the player only knows the offers and the chests.
    EXPECT_EQ(TapFourTimes(), (Ids{"ShopOffersState", "ShopChestState", "ShopOffersState", "ShopChestState"}));
    IntroduceAllScreens();
    EXPECT_EQ(TapFourTimes(), all);
}

TEST_F(ShopButtonTest, OpensAFullVaultFirstButOnlyOnce)
{
    constexpr int MoreThanFits = 1'000'000;

    IntroduceAllScreens();
    Data::VaultInterestData& stored = *player->Vault->StoredVaultInterest;
    stored.SoftCurrency = stored.PremiumCurrency = stored.HeroDuplicates = stored.ChampionDuplicates = MoreThanFits;
    EXPECT_EQ(TapFourTimes().front(), "VaultState");
    EXPECT_EQ(TapFourTimes(), all);
}

// Tabs on the home screen.
class TabsTest : public BarsTest
{
protected:
    Data::NavigationData& Add(const std::string& id, const char* titleKey, Data::NavigationData* group = nullptr)
    {
        return tabs.Model.AddTab(
            id, titleKey, [this, id] { opened = id; }, group);
    }

    // Shows the tabs as on the screen with this id.
    void ShowTabsOf(const std::string& id)
    {
        tabs.CreateOrReparentNavigationBar(*game.Find<Views::HomeStateUiView>(), id);
    }

    ptrdiff_t CountLocks() const
    {
        return std::ranges::count_if(game.FindAll<Views::NavigationTabUiView>(),
            [](auto* tab) { return tab->property("locker").template value<Host::SceneObject*>()->IsActive(); });
    }

    bool IsAnyTabTilted() const
    {
        return std::ranges::any_of(game.FindAll<Views::NavigationTabUiView>(),
            [](auto* tab) { return tab->template Find<Views::ButtonComponent>()->rotation() != 0; });
    }

    AssetBundles::AssetLoaderFactory assets;
    Controllers::BaseNavigationController tabs{
        assets.Load<AssetBundles::ViewTemplate>(AssetReference("views/Navigation/NavigationBar"))};
    std::string opened; // the id of the last screen that was opened with a tab
};

TEST_F(TabsTest, TabsCanBeGroupedLockedOrHidden)
{
    bool hasHoard = false;
    Add("offers", "shop.offers");
    auto& group = Add("group", "events.events");
    Add("chests", "iap.gems_chests", &group);
    Add("gold", "shop.gold_and_gems_tab", &group);
    Add("packs", "shop.packs").IsLocked = [] { return true; };
    Add("hoard", "vault.hoard").ShowCondition = [&] { return hasHoard; };

    ShowTabsOf("gold"); // The group is open, so the bar also shows "Chests".
    game.Tap("Gold and gems");
    EXPECT_EQ(opened, "") << "The screen of this tab is open already.";
    EXPECT_EQ(CountLocks(), 1) << "Only the tab \"Packs\" shows a lock.";
    game.Tap("Packs");
    EXPECT_EQ(opened, "") << "This tab is locked.";
    game.Step(0.05);
    EXPECT_TRUE(IsAnyTabTilted()) << "A locked tab shakes after a tap.";
    game.Tap("Chests");
    EXPECT_EQ(opened, "chests");

    ShowTabsOf("hoard");
    EXPECT_FALSE(Shows("Chests")) << "The group is closed.";
    EXPECT_FALSE(Shows("Hoard")) << "This tab is hidden, even on its own screen.";

    hasHoard = true;
    ShowTabsOf("offers");
    EXPECT_TRUE(Shows("Hoard"));
    EXPECT_EQ(game.FindAll<Views::NavigationBarUiView>().size(), 1u) << "The new tabs replace the old ones.";
}

TEST_F(BarsTest, ToastsAppearInTurnDuringAPause)
{
    constexpr float SecondsOfToast = 1;

    Context().PopupNotificationsController->EnqueueMessage("First", SecondsOfToast);
    Context().PopupNotificationsController->EnqueueMessage("Second", SecondsOfToast);
    game.PressBack(); // Opens the question whether to quit, which pauses the game.
    Pass(0.5);
    EXPECT_TRUE(Shows("First"));
    EXPECT_FALSE(Shows("Second"));
    Pass(1.5);
    EXPECT_FALSE(Shows("First"));
    EXPECT_TRUE(Shows("Second"));
    Pass(1.5);
    EXPECT_FALSE(Shows("Second"));
}

TEST_F(BarsTest, TutorialTooltipLiftsItsSourceAndBlocksOthers)
{
    Host::SceneObject& source = TopBar().OptionsButton();
    const QQuickItem* const usualParent = source.parentItem();
    int closed = 0;
    Controllers::TooltipCreator tooltips(Context(), Machine(), *Machine().CurrentState());
    tooltips.PresentDescriptionTooltip(
        {&source}, "Look here", [&] { ++closed; }, /*isTutorialTooltip=*/true);
    game.WaitFor<Views::TooltipStateUiView>();

    tooltips.PresentLockedHpTooltip({&source}); // has no effect, because a tooltip is already open
    EXPECT_NE(source.parentItem(), usualParent) << "The source must be above the dark background.";

    TapTheFoot(game);
    game.WaitUntilGone<Views::TooltipStateUiView>();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(source.parentItem(), usualParent);
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState") << "No second tooltip has opened.";
}

}

}
