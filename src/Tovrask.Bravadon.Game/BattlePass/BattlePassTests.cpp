#include "Base/Format.h"
#include "Base/TestTimeZone.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersPopupProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassStateUiView.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardStateUiView.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Screen = Views::BattlePassStateUiView;

class BattlePassTest : public RewardsTest
{
protected:
    BattlePassTest() { IntroduceQuests(); }

    Data::BattlePassData& Season() const { return *Player().BattlePass; }
    int Points() const { return Balance(Currencies().battlePointsCurrency); }

    // The number of a tier starts at 1, and its place in the lists of rewards at 0.
    int FreeReward(int tier) const { return Season().FreeRewards[tier - 1]->Amount(); }
    int PremiumReward(int tier) const { return Season().PremiumRewards[tier - 1]->Amount(); }
    void TapFreeReward(int tier) { TapReward(tier, /*isPremium=*/false); }
    void TapPremiumReward(int tier) { TapReward(tier, /*isPremium=*/true); }
    bool FreeRewardShows(const char* part, int tier)
    {
        return GetCell(tier, /*isPremium=*/false).property(part).value<QQuickItem*>()->isVisible();
    }

    void ReachTier(int tier) const
    {
        Give(Currencies().battlePointsCurrency, tier * Season().AmountPerRank - Points());
    }

    Screen& Open()
    {
        Machine().PresentState(Controllers::NewBattlePassState(Context(), Data::BattlePassEnterState::Hub));
        return game.WaitFor<Screen>();
    }

    // The catch-up runs in the last five days of a season. Its popup waits for the first quest of the day.
    void StartCatchUp()
    {
        Season().EndTime = DateTime::UtcNow().AddHours(60);
        Player().Quests->DailyQuests[0]->WasCollected = true;
    }

    void StartFourthSession()
    {
        for (int session = 0; session < 3; ++session)
            Context().ManagerFactory.AppSession.DbgForceNewSession();
    }

    template<class Popup>
    void Confirm()
    {
        const auto& button =
            Need(game.WaitFor<Popup>().property("confirmButton").template value<Views::ButtonComponent*>());
        EXPECT_NE(button.Text(), "") << "The button must say what it does.";
        game.Tap(button);
    }

    void AnswerStore(const char* button) { game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), button); }

    int CountUnclaimedRewards() const
    {
        return static_cast<int>(Logic::GetAllUnclaimedRewards(&Season(), Points()).size());
    }

    // Scrolls to the cell first.
    Views::BattlePassCellUiView& GetCell(int tier, bool isPremium)
    {
        const int milestone = tier - 1;
        Screen& screen = game.WaitFor<Screen>();
        screen.ScrollToMilestone(milestone, /*seconds=*/0);
        return Need(screen.FindCell(milestone, isPremium));
    }

private:
    void TapReward(int tier, bool isPremium) { game.Tap(GetCell(tier, isPremium), "claimButton"); }
};

TEST_F(BattlePassTest, ReachedRewardsAreGivenOnce)
{
    ReachTier(2);
    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitFor<Views::BattlePassProgressBarButtonUiView>()); // opens the battle pass
    const int goldBefore = Gold();

    TapFreeReward(1);
    EXPECT_TRUE(FreeRewardShows("claimedPanel", 1));
    TapFreeReward(1);    // already claimed
    TapPremiumReward(2); // The player has no premium pass.
    TapFreeReward(3);    // not reached yet
    EXPECT_EQ(Gold(), goldBefore + FreeReward(1)) << "Only the first of these taps gives gold.";

    TapFreeReward(2);
    game.WaitFor<Views::RewardGridStateUiView>(); // The reward is champion cards, which have their own screen.
    TapThroughRewards();
    game.WaitFor<Screen>();
    EXPECT_EQ(CountUnclaimedRewards(), 0);
}

TEST_F(BattlePassTest, NewCardsFlyToTheCollectionAtHome)
{
    ReachTier(2);
    Open();
    TapFreeReward(2); // cards of a champion
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    game.WaitFor<Screen>();

    game.Present(Controllers::NewHomeState);
    game.WaitUntil([this] { return game.Find<Views::HubRewardStateUiView>(); }, "the flight of the new cards");
}

TEST_F(BattlePassTest, TheScreenShowsWhenTheSeasonEnds)
{
    Season().EndTime = DateTime::UtcNow().AddHours(2 * 24 + 5.5);
    EXPECT_TRUE(ShowsAll(Open(), {"2d 5h"}));
}

TEST_F(BattlePassTest, EachTierShowsItsNumberAndState)
{
    ReachTier(2);
    Open().ScrollToMilestone(/*milestone=*/1, /*seconds=*/0); // Only tiers in view have a row.
    const std::tuple<int, bool, bool> cases[] = {
        // tier, is reached, is the next tier
        {1, true, false},
        {2, true, false},
        {3, false, true},
        {4, false, false},
    };
    for (const auto& [tier, isReached, isNext] : cases)
    {
        const auto rows = game.FindAll<Views::BattlePassMilestoneUiView>();
        const auto found = std::ranges::find(rows, tier - 1, &Views::BattlePassMilestoneUiView::MilestoneIndex);
        ASSERT_NE(found, rows.end()) << tier;
        Views::BattlePassMilestoneUiView& row = **found;
        EXPECT_TRUE(ShowsAll(row, {std::to_string(tier)}));
        EXPECT_EQ(IsShown(row, "reachedLook"), isReached) << tier;
        EXPECT_EQ(IsShown(row, "currentLook"), isNext) << tier;
        EXPECT_TRUE(IsShown(row.Cell(/*isPremium=*/true), "lockIcon")) << tier << ": The player has no premium pass.";
    }
}

TEST_F(BattlePassTest, EachCellShowsItsReward)
{
    Open();
    const std::tuple<int, bool, std::vector<std::string>> cases[] = {
        // tier, is premium, amount and picture
        {1, false, {std::to_string(FreeReward(1)), "sprites/currencies/GoldPile.svg"}},
        {3, true, {std::to_string(PremiumReward(3)), "sprites/currencies/GemsPile.svg"}},
        {5, false, {"sprites/chests/Silver.svg"}},
        {5, true, {"sprites/chests/Gold.svg"}},
    };
    for (const auto& [tier, isPremium, reward] : cases)
        EXPECT_TRUE(ShowsAll(GetCell(tier, isPremium), reward)) << "Tier " << tier;
}

TEST_F(BattlePassTest, ATapOnALockedRewardSaysWhatIsMissing)
{
    Screen& screen = Open(); // The player has reached only the first tier.
    TapFreeReward(2);
    EXPECT_TRUE(ShowsAll(screen, {"Reach the next tier to claim this."}));
    TapFreeReward(3);
    EXPECT_TRUE(ShowsAll(screen, {"Complete more tiers to claim this."}));
    TapPremiumReward(2);
    EXPECT_TRUE(ShowsAll(screen, {"You need the premium pass for this."}));
}

TEST_F(BattlePassTest, PremiumRewardsCanBeClaimedWithThePass)
{
    Season().HasPremium = true;
    ReachTier(5);
    Open();
    const int gemsBefore = Gems();

    TapPremiumReward(3);
    EXPECT_EQ(Gems(), gemsBefore + PremiumReward(3)) << "The third reward is gems.";

    TapPremiumReward(5);
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards();
    game.WaitFor<Screen>();
    EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), 1) << "The fifth reward is a chest.";
    EXPECT_TRUE(ShowsAll(GetCell(/*tier=*/5, /*isPremium=*/true), {"sprites/chests/GoldOpen.svg"}))
        << "The claimed chest is open.";
}

TEST_F(BattlePassTest, TheLastRewardCanBeClaimedAgain)
{
    const int lastTier = Season().AmountOfRanks();
    ReachTier(lastTier + 1); // There is no such tier, but the points are enough for the last reward twice.
    Open();
    const int goldBefore = Gold();

    for (int tap = 0; tap < 3; ++tap)
        TapFreeReward(lastTier);

    EXPECT_EQ(Gold(), goldBefore + 2 * FreeReward(lastTier)) << "The third tap gives nothing.";
    EXPECT_EQ(Points(), (lastTier - 1) * Season().AmountPerRank) << "Each last reward takes the points of one tier.";

    // The game can also claim all rewards at once. Now the points are enough for the last reward three times.
    ReachTier(lastTier + 2);
    Logic::ClaimUnclaimedBattlePassRewards(Player(), Context().Application);
    EXPECT_EQ(CountUnclaimedRewards(), 0);
    EXPECT_FALSE(Season().FreeRewards.back()->Claimed) << "The last reward can be won again.";
}

TEST_F(BattlePassTest, ThePurchasePopupShowsBenefitsAndPrice)
{
    // In the last five days, a banner replaces the countdown and the bonus for quests.
    Season().EndTime = DateTime::UtcNow().AddHours(9 * 24 + 5.5);
    game.Tap(Open(), "buyBattlePassButton");
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(),
        {"Premium pass", /*value*/ "500%", "A second reward on every tier", "+100% quest points",
            "The fastest battle speed", "Two more saved armies", "Free reward re-rolls after battles", "Ends in 9d 5h",
            "$4.99"}));
}

TEST_F(BattlePassTest, BuyingThePassGivesReachedRewards)
{
    ReachTier(3);
    game.Tap(Open(), "buyBattlePassButton");
    Confirm<Views::BattlePassPurchasePopupStateUiView>();
    AnswerStore("buyButton");

    // The player gets the premium rewards of the three tiers. Only the third reward is gems.
    const int gemsBefore = Gems();
    auto& popup = game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_EQ(popup.FindAll<Views::RewardIconUiView>().size(), 6u)
        << "Each of the three tiers has a free and a premium reward.";
    Confirm<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    game.WaitFor<Views::RewardGridStateUiView>();
    game.PressBack();
    game.WaitFor<Screen>();
    EXPECT_EQ(Gems(), gemsBefore + PremiumReward(3));
    EXPECT_EQ(CountUnclaimedRewards(), 0);
}

TEST_F(BattlePassTest, AnOwnedPassIsNotOfferedAgain)
{
    Season().HasPremium = true;
    const Screen& screen = Open();
    EXPECT_FALSE(screen.property("buyBattlePassButton").value<QQuickItem*>()->isVisible());

    game.Tap(screen, "showBattlePassBoughtButton");
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(), {"Premium pass activated!", "OK"}));
    Confirm<Views::BattlePassPurchasePopupStateUiView>(); // closes the popup, which only shows the benefits now
    game.WaitForScreen("BattlePassState");
}

TEST_F(BattlePassTest, AChestShowsThatItNeedsThePass)
{
    Open();
    TapPremiumReward(5); // a chest
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassChestPopupStateUiView>(),
        {"Golden chest", "You need the premium pass for this.", "Get premium"}));
}

TEST_F(BattlePassTest, OnTheLastDayTheGameWarnsBeforeEachPayment)
{
    Season().EndTime = DateTime::UtcNow().AddHours(5);
    Open();
    TapPremiumReward(5); // This reward is a chest. Its popup offers the pass.
    Confirm<Views::BattlePassChestPopupStateUiView>();

    Confirm<Views::BattlePassPurchasePopupStateUiView>();
    game.Tap("Buy anyway"); // answers the warning
    AnswerStore("cancelButton");
    game.WaitFor<Views::BattlePassPurchasePopupStateUiView>();
    EXPECT_FALSE(Season().HasPremium);

    Confirm<Views::BattlePassPurchasePopupStateUiView>();
    game.Tap("Buy anyway");
    AnswerStore("buyButton");
    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_TRUE(Season().HasPremium);
}

TEST_F(BattlePassTest, TheNextTierIsSoldOnlyDuringTheSeason)
{
    const int price = Season().PremiumUnlockTierPrice;
    Season().EndTime = DateTime::UtcNow().AddHours(5);
    Season().HasPremium = true; // Only players with the premium pass can buy tiers.
    ReachTier(3);
    Give(Currencies().premiumCurrency, 2 * price);
    const int gemsBefore = Gems();

    const Screen& screen = Open();
    const std::string shownPrice = screen.property("nextTierButtonPriceText").value<Host::TextComponent*>()->Text();
    EXPECT_TRUE(shownPrice.starts_with(std::to_string(price) + " "))
        << "The button must show the price of " << price << " gems, and not: " << shownPrice;
    game.Tap(screen, "buyNextTierButton");
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassUnlockTierPopupStateUiView>(), {/*tier*/ "4", shownPrice}));
    Confirm<Views::BattlePassUnlockTierPopupStateUiView>();
    game.WaitUntilGone<Views::BattlePassUnlockTierPopupStateUiView>();
    EXPECT_EQ(Gems(), gemsBefore - price);
    EXPECT_EQ(Points(), 4 * Season().AmountPerRank) << "These points are needed for the fourth tier.";
    EXPECT_TRUE(FreeRewardShows("claimablePanel", 4));

    // The season ends while the player looks at the offer of the fifth tier.
    game.Tap(game.WaitFor<Screen>(), "buyNextTierButton");
    game.WaitFor<Views::BattlePassUnlockTierPopupStateUiView>();
    game.PassTime(TimeSpan::FromHours(6));
    game.Tap("OK"); // The popup was replaced by a message that the offer has ended.
    game.WaitFor<Screen>();
    EXPECT_EQ(Gems(), gemsBefore - price);
}

TEST_F(BattlePassTest, AChestOfTheNextTierShowsItsContentAndPrice)
{
    Logic::SetChampionLevel(Player(), "IceKnight", 1); // With this rare champion, chests can contain rare cards.
    Season().HasPremium = true;                        // Only players with the premium pass can buy tiers.
    ReachTier(4);
    Open();
    TapPremiumReward(5);
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassChestPopupStateUiView>(),
        {"Golden chest", "sprites/chests/Gold.svg", /*gold*/ "200+", /*cards*/ "4+", "Rare or better: 1+",
            Format("Unlock tier {0} <sprite name=currency-diamond-sprite>", Season().PremiumUnlockTierPrice)}));
    Confirm<Views::BattlePassChestPopupStateUiView>();
    game.WaitFor<Views::BattlePassUnlockTierPopupStateUiView>();
}

TEST_F(BattlePassTest, TheCatchUpBannerExplainsTheBonusAndSellsThePass)
{
    StartCatchUp();

    // On the home screen, the banner has a button that explains the bonus.
    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitFor<Views::BattlePassCatchUpBannerUiView>(), "infoButton");
    game.WaitFor<Views::BattlePassCatchUpBoosterPopupStateUiView>();
    EXPECT_TRUE(game.Shows("Tiers 10 to 19: +150%")) << "The pass brings 100%, and the catch-up adds 50%.";
    Confirm<Views::BattlePassCatchUpBoosterPopupStateUiView>();
    game.WaitForScreen("HomeState");

    // In the purchase popup, the banner has a button that sells the pass.
    game.Tap(Open(), "buyBattlePassButton");
    game.WaitFor<Views::BattlePassPurchasePopupStateUiView>();
    // The last banner belongs to the popup. The screen below the popup also has a banner.
    game.Tap(*game.FindAll<Views::BattlePassCatchUpBannerUiView>().back(), "activateButton");
    AnswerStore("buyButton");

    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_TRUE(Season().HasPremium);
}

TEST_F(BattlePassTest, FourScreensSellThePassInTheCatchUpBanner)
{
    StartCatchUp();
    const Controllers::State screens[] = {
        Controllers::NewHomeState(Context()),
        Controllers::NewQuestState(Context()),
        Controllers::NewShopOffersState(Context(), {}),
        Controllers::NewBattlePassState(Context(), Data::BattlePassEnterState::Hub),
    };
    for (const Controllers::State& screen : screens)
    {
        Machine().PresentState(screen);
        game.WaitForScreen(screen->Id());
        const auto& banner = game.WaitFor<Views::BattlePassCatchUpBannerUiView>();
        EXPECT_TRUE(game.Shows("Premium: +200% points"))
            << screen->Id() << ": The pass brings 100%, and the catch-up adds 100% in the first tiers.";
        game.Tap(banner, "activateButton");
        game.WaitFor<Views::BattlePassPurchasePopupStateUiView>();
    }
}

TEST_F(BattlePassTest, AnExpiredPassGivesItsRewardsBeforeThePopup)
{
    const int reward = FreeReward(1); // A season starts with the points for the first tier.
    const int goldBefore = Gold();
    Season().Id = "old";
    Season().EndTime = DateTime::UtcNow().AddHours(-1);

    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_TRUE(game.Shows("Your pass has ended"));
    EXPECT_EQ(Gold(), goldBefore + reward) << "The player gets the reward even if the game ends now.";
    EXPECT_NE(Season().Id, "old");

    game.PressBack(); // shows the rewards, as the button does
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    game.WaitForHome();
    EXPECT_EQ(Gold(), goldBefore + reward) << "The popup does not give the reward again.";
}

TEST_F(BattlePassTest, HomeStartsTheNextSeasonIfAllRewardsAreClaimed)
{
    Season().Id = "old";
    Season().EndTime = DateTime::UtcNow().AddHours(-1);
    Season().FreeRewards[0]->Claimed = true; // The player has reached only the first tier.

    game.Present(Controllers::NewHomeState);
    game.WaitUntilAtRest();
    EXPECT_NE(Season().Id, "old");
}

TEST_F(BattlePassTest, AnEndedSeasonSellsNoPass)
{
    Season().EndTime = DateTime::UtcNow().AddHours(5);
    Screen& screen = Open();

    game.PassTime(TimeSpan::FromHours(6));
    game.Tap(screen, "buyBattlePassButton");
    game.Tap("OK"); // closes the message that the offer has ended
    game.WaitUntilAtRest();
    EXPECT_EQ(Machine().CurrentState()->Id(), "BattlePassState");
    EXPECT_FALSE(game.Find<Views::PurchaseDialogUiView>());
}

TEST_F(BattlePassTest, TheBackKeyReturnsToThePreviousScreen)
{
    const std::tuple<Data::BattlePassEnterState, const char*> cases[] = {
        {Data::BattlePassEnterState::Hub, "HomeState"},
        {Data::BattlePassEnterState::Quest, "QuestState"},
        {Data::BattlePassEnterState::Shop, "ShopOffersState"},
    };
    for (const auto& [origin, screen] : cases)
    {
        Machine().PresentState(Controllers::NewBattlePassState(Context(), origin));
        game.WaitFor<Screen>();
        game.PressBack();
        game.WaitForScreen(screen);
    }
}

TEST_F(BattlePassTest, ALatePaymentShowsTheUnlockedRewards)
{
    ReachTier(1);
    Open();
    // The store reports the purchase of the pass, but no popup waits for it any more.
    Context().NativeFactory.Store.OnBuyComplete.Raise(
        R"({"id": "com.fennickworks.glimmerfall.battle_pass.pass_010", "transactionId": "late"})");
    game.Tap(game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>(), "closeButton");
    game.WaitForScreen("BattlePassState");
    EXPECT_TRUE(Season().HasPremium);
    EXPECT_GT(CountUnclaimedRewards(), 0) << "The player can claim the rewards later.";
}

TEST_F(BattlePassTest, TheNextSeasonBeginsWhileHomeIsOpen)
{
    Season().Id = "old";
    Season().EndTime = DateTime::UtcNow().AddSeconds(30);
    Season().LastTimeCatchUpSeen = DateTime::UtcNow(); // Otherwise, a popup would cover the banner.
    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::BattlePassCatchUpBannerUiView>();

    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>(); // opens when the old season ends
    EXPECT_NE(Season().Id, "old");
    EXPECT_FALSE(game.Find<Views::BattlePassCatchUpBannerUiView>());
}

TEST_F(BattlePassTest, TheCatchUpPopupOpensOnceADay)
{
    const TestTimeZone kiritimati("<+14>-14"); // The test starts at 2 o'clock here, and at noon in UTC.
    StartCatchUp();
    game.Present(Controllers::NewHomeState);
    game.WaitUntilAtRest();
    EXPECT_EQ(game.Screen(), "HomeState") << "The popup does not open in a player's first three sessions.";

    StartFourthSession();
    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::BattlePassCatchUpPopupStateUiView>();

    const Logic::BattlePassCatchUpModel model(Context().User, Context().Application);
    EXPECT_FALSE(model.ShouldShowPopup()) << "The player has seen the popup on this day.";
    game.PassTime(TimeSpan::FromHours(20));
    EXPECT_FALSE(model.ShouldShowPopup()) << "A new day has begun in UTC, but not for the player.";
    game.PassTime(TimeSpan::FromHours(4));
    EXPECT_TRUE(model.ShouldShowPopup());
}

TEST_F(BattlePassTest, TheCatchUpPopupSellsThePassOnce)
{
    StartCatchUp();
    StartFourthSession();
    game.Present(Controllers::NewHomeState);
    EXPECT_TRUE(ShowsAll(game.WaitFor<Views::BattlePassCatchUpPopupStateUiView>(),
        {"+200%", "Until the season ends, the premium pass gives you up to 200% more quest points."}));
    Confirm<Views::BattlePassCatchUpPopupStateUiView>();
    Confirm<Views::BattlePassPurchasePopupStateUiView>();
    AnswerStore("buyButton");
    game.WaitForScreen("HomeState");
    EXPECT_TRUE(Season().HasPremium);

    // The popup opens again, as on the next day. Now its button only closes it.
    Season().LastTimeCatchUpSeen = std::nullopt;
    game.Present(Controllers::NewHomeState);
    Confirm<Views::BattlePassCatchUpPopupStateUiView>();
    game.WaitForScreen("HomeState");
}

TEST_F(BattlePassTest, NoOfferFollowsTheCatchUpPopupAtOnce)
{
    StartCatchUp();
    StartFourthSession();
    Pass(10); // In the first ten seconds of a session, several popups may follow each other.
    Context().Application.OnboardingContext.UnlockShopEntryPoint();
    Player().SetNumberOfTournamentsPlayed(3);
    Logic::SpecialOffersPopupProvider offers(Context().Application, Player(), Context().ManagerFactory.AppSession);
    ASSERT_TRUE(offers.TryGetPopupOfferToShow()) << "After three tournaments, a popup with an offer is due.";

    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitFor<Views::BattlePassCatchUpPopupStateUiView>(), "closeButton");
    game.WaitUntilAtRest();
    EXPECT_EQ(game.Screen(), "HomeState");
}

}

}
