#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/BaseNavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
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

TEST_F(BarsTest, AmountsCountUpOrAppearAtOnce)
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

    Context().CurrencyStatusController->SimulateCurrencyStatus({{"SoftCurrency", 7}, {"Unknown", 1}});
    EXPECT_EQ(Amount("SoftCurrency"), "7") << "Simulated amounts appear at once.";
    EXPECT_EQ(Amount("PremiumCurrency"), std::to_string(Gems())) << "Other currencies keep their balance.";
}

TEST_F(BarsTest, CollectedCurrenciesFlyToTheTopBar)
{
    int landed = 0;
    const Subscription landings = TopBar().OnCollectAnimationCompleted.Subscribe([&] { ++landed; });
    for (const char* id : {"SoftCurrency", "SoftCurrency", "PremiumCurrency", "DailyChestCurrency"})
        TopBar().TriggerCurrencyAnimation({360, 640}, id);
    Pass(1);
    EXPECT_EQ(landed, 3) << "The bar does not show DailyChestCurrency, so only the other three icons fly.";
}

TEST_F(BarsTest, NewInterestOfTheVaultIsShownOnce)
{
    int ends = 0;
    const Subscription ended = TopBar().VaultPanel().OnShowRewardsEnded.Subscribe([&] { ++ends; });
    Player().Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 2000;
    Context().CurrencyStatusController->ShowVaultProgressUpdatedAnimation();
    Pass(0.6);
    EXPECT_EQ(ends, 0) << "The animation takes 2.4 seconds.";
    game.test.Press({360, 36});
    game.test.Release({360, 36});
    Pass(0.8);
    EXPECT_EQ(ends, 1) << "After a touch, the animation is three times as fast.";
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
    std::optional<PlayedGame> game(std::in_place);
    game->WaitForHome();
    ReachGuilds(*game);
    game->Context().Application.OnboardingContext.CompletePvpTournament();
    const Host::Testing::MemoryFiles files = game->Close();
    // The game sends these three requests when it starts. The answer to one of them takes ten seconds.
    for (const char* slowRequest : {"/friends", "/data", "/membership"})
    {
        game.reset();
        game.emplace(files);
        game->Http().onSent = [slowRequest](const std::string& path, LocalServer::Trouble& trouble)
        { trouble.delay = TimeSpan::FromSeconds(path.ends_with(slowRequest) ? 10 : 0); };
        game->Screen();
        game->Present(Controllers::NewHomeState);
        const auto& bar = game->Context().NavigationController->UiView();
        game->Pass(5);
        EXPECT_FALSE(bar.IsButtonInteractable(Guild)) << slowRequest;
        game->Pass(8);
        EXPECT_TRUE(bar.IsButtonInteractable(Guild)) << slowRequest;
    }
}

TEST_F(BarsTest, ButtonsAndAmountsOpenTheirScreens)
{
    const auto expectScreen = [&](const char* id)
    { game.WaitUntil([&] { return game.IsReady() && Machine().CurrentState()->Id() == id; }, id); };
    const auto tap = [&](Data::NavigationButtonType button) { game.Tap(Navigation().UiView().GetButton(button)); };
    Context().Application.OnboardingContext.UnlockQuestsEntryPoint();
    Context().Resetter->QuestsResetter.TrySetupQuests();
    Navigation().ResetButtonLockedState();

    tap(Quest);
    expectScreen("QuestState");
    const Host::ScenePointer<Views::NavigationBarUiView> tabs = game.Find<Views::NavigationBarUiView>();
    tap(Quest);
    expectScreen("RewardTrackState");
    EXPECT_TRUE(tabs) << "The tabs move to the next screen of the same group.";
    tap(Battle);
    expectScreen("HomeState");
    EXPECT_FALSE(tabs) << "The home screen has no tabs.";

    game.Tap(TopBar(), "progressionHolder");
    expectScreen("LeaguesMapState");
}

TEST_F(BarsTest, TheDailyChestIsAnnouncedOnce)
{
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Navigation().UpdateNotifications();
    Give(Currencies().dailyChestCurrency, 20); // enough for a chest
    Navigation().TryShowTooltipNotifications();
    game.Tap("Your daily chest is ready!");
    Navigation().TryShowTooltipNotifications();
    EXPECT_FALSE(Shows("Your daily chest is ready!"));
}

TEST_F(BarsTest, ShopButtonGoesThroughTheIntroducedScreens)
{
    Logic::NavigationModel model(Context().User, Context().Application);
    const auto tapFourTimes = [&]
    {
        std::vector<std::string> ids{model.TakeNextShopScreen("HomeState")};
        while (ids.size() < 4)
            ids.push_back(model.TakeNextShopScreen(ids.back()));
        return ids;
    };
    using Ids = std::vector<std::string>;
    EXPECT_EQ(tapFourTimes(), (Ids{"ShopOffersState", "ShopChestState", "ShopOffersState", "ShopChestState"}));

    Context().Application.OnboardingContext.UnlockRotationalOffers();
    Context().Application.OnboardingContext.UnlockVaultEntryPoint();
    const Ids all{"ShopOffersState", "ShopChestState", "ShopPacksState", "VaultState"};
    EXPECT_EQ(tapFourTimes(), all);

    Data::VaultInterestData& stored = *Player().Vault->StoredVaultInterest;
    stored.SoftCurrency = stored.PremiumCurrency = stored.HeroDuplicates = stored.ChampionDuplicates = 1'000'000;
    EXPECT_EQ(tapFourTimes().front(), "VaultState") << "A full vault comes first.";
    EXPECT_EQ(tapFourTimes(), all) << "The full vault comes first only once.";
}

TEST_F(BarsTest, TabsCanBeGroupedLockedOrHidden)
{
    AssetBundles::AssetLoaderFactory assets;
    Controllers::BaseNavigationController tabs(
        assets.Load<AssetBundles::ViewTemplate>(AssetReference("views/Navigation/NavigationBar")));
    std::string opened;
    bool hasHoard = false;
    const auto add = [&](const std::string& id, const char* key, Data::NavigationData* parent = nullptr) -> auto&
    {
        return tabs.Model.AddTab(
            id, key, [&opened, id] { opened = id; }, parent);
    };
    add("offers", "shop.offers");
    auto& group = add("group", "events.events");
    add("chests", "iap.gems_chests", &group);
    add("gold", "shop.gold_and_gems_tab", &group);
    add("packs", "shop.packs").IsLocked = [] { return true; };
    add("hoard", "vault.hoard").ShowCondition = [&] { return hasHoard; };
    const auto open = [&](const std::string& id)
    { tabs.CreateOrReparentNavigationBar(*game.Find<Views::HomeStateUiView>(), id); };

    open("gold"); // The bar also shows "Chests", the other tab of this group.
    game.Tap("Gold and gems");
    EXPECT_EQ(opened, "") << "This tab is open already.";
    game.Tap("Packs");
    EXPECT_EQ(opened, "") << "This tab is locked.";
    game.Step(0.05);
    EXPECT_TRUE(std::ranges::any_of(game.FindAll<Views::NavigationTabUiView>(),
        [](auto* tab) { return tab->template Find<Views::ButtonComponent>()->rotation() != 0; }))
        << "A locked tab shakes after a tap.";
    game.Tap("Chests");
    EXPECT_EQ(opened, "chests");

    open("hoard"); // The tab of this screen is hidden.
    EXPECT_FALSE(Shows("Chests")) << "The group is closed.";
    EXPECT_FALSE(Shows("Hoard"));
    hasHoard = true;
    open("offers");
    EXPECT_TRUE(Shows("Hoard"));
    EXPECT_EQ(game.FindAll<Views::NavigationBarUiView>().size(), 1u) << "The new tabs replace the old ones.";
}

TEST_F(BarsTest, ToastsAppearInTurnDuringAPause)
{
    Context().PopupNotificationsController->EnqueueMessage("First", 1);
    Context().PopupNotificationsController->EnqueueMessage("Second", 1);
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

TEST_F(BarsTest, TutorialTooltipLiftsItsSourceUntilItCloses)
{
    Host::SceneObject& source = TopBar().OptionsButton();
    const QQuickItem* const usualParent = source.parentItem();
    int closed = 0;
    Controllers::TooltipCreator tooltips(Context(), Machine(), *Machine().CurrentState());
    tooltips.PresentDescriptionTooltip(
        {&source}, "Look here", [&] { ++closed; }, /*isTutorialTooltip=*/true);
    game.WaitFor<Views::TooltipStateUiView>();
    tooltips.PresentLockedHpTooltip({&source}); // has no effect, because a tooltip is open already
    EXPECT_NE(source.parentItem(), usualParent) << "The source must be above the dark background.";

    TapTheFoot(game);
    game.WaitUntilGone<Views::TooltipStateUiView>();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(source.parentItem(), usualParent);
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(BarsTest, MarkupInAPlayersNameHasNoEffect)
{
    Machine().CurrentState()->PushState(
        Controllers::MessageBoxFactory::CreatePlayerIsBusyMessage(Context(), "<size=400>Tom"));
    for (const auto* text : game.WaitFor<Views::MessageBoxStateUiView>().FindAll<Host::TextComponent>())
        EXPECT_LT(text->height(), 200) << text->Text();
}

}

}
