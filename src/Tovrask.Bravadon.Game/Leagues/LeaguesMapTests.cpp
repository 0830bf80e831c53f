#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Leagues/LeagueCollectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Leagues/LeaguesMapStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

struct LeaguesMapTest : RewardsTest
{
    LeaguesMapTest() { Player().LastNewRecruitSeen = INT32_MAX; }

    void HavePoints(int points) const
    {
        Give(Currencies().prestigePointsEntry, points - Balance(Currencies().prestigePointsEntry));
        Logic::UnlockPendingLeagues(Context().Application, Player());
    }

    void OpenMap(int pointsWon = 0) const
    {
        Give(Currencies().prestigePointsEntry, pointsWon);
        Machine().PresentState(Controllers::NewLeaguesMapState(Context(), {pointsWon}));
    }

    Views::LeaguesMapPanelUiView& Panel() { return game.WaitFor<Views::LeaguesMapStateUiView>().Panel(); }

    Views::LeagueMilestoneUiView* Milestone(const std::string& leagueId, const std::string& rewardId)
    {
        for (auto* milestone : Panel().GetMap(leagueId).FindAll<Views::LeagueMilestoneUiView>())
            if (milestone->Data().RewardData.RewardId == rewardId)
                return milestone;
        return nullptr;
    }
};

TEST_F(LeaguesMapTest, TheHeroWalksIntoTheNextLeagueAndMeetsAllThatIsNew)
{
    HavePoints(44);
    OpenMap(30);
    game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(Player().League->ActiveLeagueId, "UndeadLeague");
    EXPECT_TRUE(Logic::IsHeroObtained(Player(), "UndeadHero"));
    EXPECT_TRUE(Context().MusicController.IsPlaying());

    game.WaitUntil([&] { return TapTheFoot(game), Pass(1), game.Find<Views::LeagueCollectionStateUiView>(); });
    game.Tap(game.WaitFor<Views::LeagueCollectionStateUiView>(), "closeButton");
    game.WaitFor<Views::NewCardPresentationStateUiView>();
    TapThroughRewards();

    EXPECT_TRUE(Logic::IsChampionObtained(Player(), "ShadowSorcerer"));
    EXPECT_EQ(Panel().GetVisibleLeague(), "UndeadLeague");
    EXPECT_TRUE(Panel().GetMap("UndeadLeague").PlayerIconUiView().IsActive());
    EXPECT_FALSE(Panel().GetMap("EmpireLeague").PlayerIconUiView().IsActive());
    EXPECT_TRUE(Milestone("UndeadLeague", "SoftCurrency")->Data().Unlocked);
    EXPECT_FALSE(Milestone("UndeadLeague", "WoodenChest")->Data().Unlocked);
}

TEST_F(LeaguesMapTest, AHeroWhoseCardsThePlayerHadBeforeIsNotCalledNew)
{
    const auto isCalledNew = [this]
    {
        OpenMap(10);
        const auto& presentation = game.WaitFor<Views::NewHeroCardPresentationUiView>();
        return presentation.property("title").value<Host::SceneObject*>()->IsActive();
    };
    HavePoints(44);
    EXPECT_TRUE(isCalledNew());
    HavePoints(244);
    Give(Catalogs().HeroesCatalog->GetEntry("ForestHero")->upgradeCurrency, 1);
    EXPECT_FALSE(isCalledNew());
}

TEST_F(LeaguesMapTest, WhoBeganWithTheForestHeroMeetsTheOtherOneInItsLeague)
{
    Player().Tutorial->StartingHero = "ForestHero";
    Player().UnlockedHeroLevels.Clear();
    HavePoints(244);
    OpenMap(10);
    game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(As<Controllers::HeroDetailsStateController>(Machine().CurrentState())->StateArgs.HeroId, "EmpireHero");
    EXPECT_TRUE(Logic::IsHeroObtained(Player(), "EmpireHero"));
}

TEST_F(LeaguesMapTest, OfTwoHeroesWhoseCardsComeWithALeagueItShowsTheNewOne)
{
    HavePoints(150);
    OpenMap();
    EXPECT_TRUE(Milestone("ForestLeague", "ForestHero"));
    EXPECT_FALSE(Milestone("ForestLeague", "EmpireHero"));
}

TEST_F(LeaguesMapTest, OnlyWhatIsReachedCanBeClaimedAndOnlyOnce)
{
    HavePoints(150);
    Controllers::GoTo(Context(), Machine(), {"LeaguesMapState"});
    const int gold = Balance(Currencies().softCurrency);
    const int gems = Balance(Currencies().premiumCurrency);
    for (const char* reward : {"SoftCurrency", "SoftCurrency", "PremiumCurrency"})
        game.Tap(*Milestone("UndeadLeague", reward), "button");
    EXPECT_EQ(Balance(Currencies().softCurrency), gold + 150);
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);

    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    OpenMap(); // This cancels the chest's screen.
    EXPECT_FALSE(Milestone("UndeadLeague", "SilverChest")->Data().Claimed);

    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards();
    EXPECT_TRUE(Milestone("UndeadLeague", "SilverChest")->Data().Claimed)
        << "After the chest, the map is open again for the next reward.";
}

TEST_F(LeaguesMapTest, TheMapStaysWhereAChestWasOpened)
{
    HavePoints(400);
    OpenMap();
    Panel().Scroll("UndeadLeague", false);
    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards();
    EXPECT_EQ(Panel().GetVisibleLeague(), "UndeadLeague");
    EXPECT_NE(Player().League->ActiveLeagueId, "UndeadLeague");
}

TEST_F(LeaguesMapTest, AScreenThatInterruptsTheOpeningOfALeagueLeavesNothingLocked)
{
    HavePoints(49);
    OpenMap(1);
    game.WaitUntil([&] { return Player().League->ActiveLeagueId == "UndeadLeague"; });
    Machine().CurrentState()->PushState(Controllers::NewRewardTrackState(Context()));
    game.WaitUntil([&] { return game.IsReady() && Machine().CurrentState()->Id() == "RewardTrackState"; });
    Machine().PopToRoot();
    game.Tap(game.WaitFor<Views::LeagueCollectionStateUiView>(), "closeButton");
    game.Tap(*Milestone("UndeadLeague", "SoftCurrency"), "button");
    EXPECT_TRUE(Milestone("UndeadLeague", "SoftCurrency")->Data().Claimed);
}

TEST_F(LeaguesMapTest, OpensWithoutTheMilestonesThatThisVersionDoesNotKnow)
{
    const auto& table =
        Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList);
    for (const auto& milestone : table.front()->IntermediateRewards)
        if (milestone->Reward->Id == "SoftCurrency" || milestone->Reward->Id == "army-size-5")
            milestone->Reward->Id += "OfTomorrow";
    game.AllowReports("OfTomorrow");

    OpenMap();
    EXPECT_TRUE(Milestone("EmpireLeague", "WoodenChest"));
    EXPECT_FALSE(Milestone("EmpireLeague", "army-size-5OfTomorrow"));
}

}

}
