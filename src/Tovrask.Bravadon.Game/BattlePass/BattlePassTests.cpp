#include "Base/TestTimeZone.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassStateUiView.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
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
    void ReachTier(int tier) const
    {
        Give(Currencies().battlePointsCurrency, tier * Season().AmountPerRank - Points());
    }

    Screen& Open()
    {
        Machine().PresentState(Controllers::NewBattlePassState(Context(), Data::BattlePassEnterState::Hub));
        return game.WaitFor<Screen>();
    }

    void TapReward(int milestone, bool isPremium)
    {
        Screen& screen = game.WaitFor<Screen>();
        screen.ScrollToMilestone(milestone, 0);
        game.Tap(Need(screen.FindCell(milestone, isPremium)), "claimButton");
    }

    template<class Popup>
    void Confirm()
    {
        game.Tap(game.WaitFor<Popup>(), "confirmButton");
    }

    void AnswerStore(const char* button) { game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), button); }
};

TEST_F(BattlePassTest, OnlyWhatIsReachedAndUnlockedIsGivenAndOnlyOnce)
{
    ReachTier(2);
    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitFor<Views::BattlePassProgressBarButtonUiView>());
    const int gold = Gold();

    for (const auto& [milestone, isPremium] : {std::pair{0, false}, {0, false}, {1, true}, {2, false}})
        TapReward(milestone, isPremium);
    EXPECT_EQ(Gold(), gold + Season().FreeRewards[0]->Amount());

    TapReward(1, false);
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    game.WaitFor<Screen>();
    EXPECT_TRUE(Logic::GetAllUnclaimedRewards(&Season(), Points()).empty());
}

TEST_F(BattlePassTest, TheLastTierRepeatsForThePointsOfOne)
{
    const int last = Season().AmountOfRanks() - 1;
    ReachTier(last + 2);
    Open();
    const int before = Gold() + Gems();

    for (int tap = 0; tap < 3; ++tap)
        TapReward(last, false);

    EXPECT_EQ(Gold() + Gems(), before + 2 * Season().FreeRewards[last]->Amount());
    EXPECT_EQ(Points(), last * Season().AmountPerRank);
}

TEST_F(BattlePassTest, PremiumIsBoughtAfterACancelledTryAndHandsOverAllThatWasReached)
{
    Season().EndTime = DateTime::UtcNow().AddHours(5);
    ReachTier(3);
    Open();
    TapReward(4, true);
    Confirm<Views::BattlePassChestPopupStateUiView>();
    for (const char* answer : {"cancelButton", "buyButton"})
    {
        EXPECT_FALSE(Season().HasPremium);
        Confirm<Views::BattlePassPurchasePopupStateUiView>();
        game.Tap("Buy anyway");
        AnswerStore(answer);
    }

    const int gems = Gems();
    Confirm<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    game.WaitFor<Views::RewardGridStateUiView>();
    game.PressBack();
    Screen& screen = game.WaitFor<Screen>();
    EXPECT_EQ(Gems(), gems + Season().PremiumRewards[2]->Amount());
    EXPECT_TRUE(Logic::GetAllUnclaimedRewards(&Season(), Points()).empty());

    game.Tap(screen, "buyNextTierButton");
    Confirm<Views::BattlePassUnlockTierPopupStateUiView>();
    game.WaitUntilGone<Views::BattlePassUnlockTierPopupStateUiView>();
    EXPECT_EQ(Gems(), gems + Season().PremiumRewards[2]->Amount() - Season().PremiumUnlockTierPrice);
    EXPECT_EQ(Points(), 4 * Season().AmountPerRank);
}

TEST_F(BattlePassTest, TheCatchUpBannerInTheOfferBuysThePass)
{
    Season().EndTime = DateTime::UtcNow().AddHours(60);
    game.Tap(Open(), "buyBattlePassButton");
    game.WaitFor<Views::BattlePassPurchasePopupStateUiView>();
    game.Tap(*game.FindAll<Views::BattlePassCatchUpBannerUiView>().back(), "activateButton");
    AnswerStore("buyButton");

    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_TRUE(Season().HasPremium);
}

TEST_F(BattlePassTest, RepeatsThatWereHandedOverAreNotOwedAgain)
{
    ReachTier(Season().AmountOfRanks() + 2);
    Logic::ClaimUnclaimedBattlePassRewards(Player(), Context().Application);

    EXPECT_TRUE(Logic::GetAllUnclaimedRewards(&Season(), Points()).empty());
    EXPECT_FALSE(Season().FreeRewards.back()->Claimed) << "The last reward can be won again.";
}

TEST_F(BattlePassTest, AnExpiredPassPaysWhatItOwesBeforeItsPopupCanBeLeft)
{
    const int owed = Season().FreeRewards[0]->Amount();
    const int gold = Gold();
    Season().Id = "old";
    Season().EndTime = DateTime::UtcNow().AddHours(-1);

    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_EQ(Gold(), gold + owed);
    EXPECT_NE(Season().Id, "old");

    game.PressBack();
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    game.WaitForHome();
    EXPECT_EQ(Gold(), gold + owed);
}

TEST_F(BattlePassTest, NothingIsSoldForASeasonThatIsOver)
{
    Season().EndTime = DateTime::UtcNow().AddHours(5);
    Season().HasPremium = true;
    game.Tap(Open(), "buyNextTierButton");
    game.WaitFor<Views::BattlePassUnlockTierPopupStateUiView>();
    Season().HasPremium = false;
    const int gems = Gems();
    game.PassTime(TimeSpan::FromHours(6));
    game.Tap("Okay"); // The popup was replaced by a message that the offer has ended.

    game.Tap(game.WaitFor<Screen>(), "buyBattlePassButton");
    game.Tap("Okay");
    game.WaitUntilAtRest();
    EXPECT_EQ(Machine().CurrentState()->Id(), "BattlePassState");
    EXPECT_FALSE(game.Find<Views::PurchaseDialogUiView>());
    EXPECT_EQ(Gems(), gems);
}

TEST_F(BattlePassTest, LeadsBackToWhereItWasOpened)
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

TEST_F(BattlePassTest, APassThatIsPaidForLateShowsWhatItHasUnlocked)
{
    ReachTier(1);
    Open();
    Context().NativeFactory.Store.OnBuyComplete.Raise(
        R"({"id": "com.fennickworks.glimmerfall.battle_pass.pass_010", "transactionId": "late"})");
    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
}

TEST_F(BattlePassTest, TheNextSeasonBeginsWhileHomeIsOpen)
{
    Season().Id = "old";
    Season().EndTime = DateTime::UtcNow().AddSeconds(30);
    Season().LastTimeCatchUpSeen = DateTime::UtcNow();
    game.Present(Controllers::NewHomeState);
    game.WaitFor<Views::BattlePassCatchUpBannerUiView>();
    game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>();
    EXPECT_NE(Season().Id, "old");
    EXPECT_FALSE(game.Find<Views::BattlePassCatchUpBannerUiView>());
}

TEST_F(BattlePassTest, TheCatchUpIsAnnouncedOnceADayAndNoOfferFollowsAtOnce)
{
    const TestTimeZone newYork("EST5EDT,M3.2.0,M11.1.0");
    Season().EndTime = DateTime::UtcNow().AddHours(60);
    Player().Quests->DailyQuests[0]->WasCollected = true;
    Pass(10);
    game.Present(Controllers::NewHomeState);
    game.WaitUntilAtRest();
    EXPECT_EQ(game.Screen(), "HomeState") << "On the first evening, no player can be behind.";

    for (int session = 0; session < 3; ++session)
        Context().ManagerFactory.AppSession.DbgForceNewSession();
    Player().SetNumberOfTournamentsPlayed(3); // After three tournaments, the home screen can also show an offer.
    Pass(10);
    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitFor<Views::BattlePassCatchUpPopupStateUiView>(), "closeButton");
    game.Tap(game.WaitFor<Views::BattlePassCatchUpBannerUiView>(), "infoButton");
    Confirm<Views::BattlePassCatchUpBoosterPopupStateUiView>();

    const Logic::BattlePassCatchUpModel model(Context().User, Context().Application);
    EXPECT_EQ(model.GetMultiplierPercentage(), 200);
    EXPECT_FALSE(model.ShouldShowPopup());
    Season().LastTimeCatchUpSeen = Season().LastTimeCatchUpSeen->WithKind(DateTimeKind::Utc);
    EXPECT_FALSE(model.ShouldShowPopup()) << "This is still true after a restart.";
    game.PassTime(TimeSpan::FromDays(1));
    EXPECT_TRUE(model.ShouldShowPopup());
}

}

}
