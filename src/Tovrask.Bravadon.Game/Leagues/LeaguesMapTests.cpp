#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedMusic.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Leagues/LeagueCollectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Leagues/LeaguesMapStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

struct LeaguesMapTest : RewardsTest
{
    static constexpr int PointsForUndeadLeague = 50;
    static constexpr int PointsForForestLeague = 250;
    static constexpr int PointsForHighestLeague = 7700;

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

    Views::CurrencyStatusUiView& TopBar() const { return Context().CurrencyStatusController->UiView(); }
    Views::LeaguesMapPanelUiView& Panel() { return game.WaitFor<Views::LeaguesMapStateUiView>().Panel(); }

    // Opens the page with the heroes, champions and artifacts of a league.
    const Views::LeagueCollectionStateUiView& OpenPage(const std::string& leagueId)
    {
        OpenMap();
        Panel().Scroll(leagueId, /*animate=*/false);
        game.Tap(Panel().GetMap(leagueId), "arenaClickableArea");
        return game.WaitFor<Views::LeagueCollectionStateUiView>();
    }

    Views::LeagueMilestoneUiView* Milestone(const std::string& leagueId, const std::string& rewardId)
    {
        for (auto* milestone : Panel().GetMap(leagueId).FindAll<Views::LeagueMilestoneUiView>())
            if (milestone->Data().RewardData.RewardId == rewardId)
                return milestone;
        return nullptr;
    }

    // Returns whether the player has this champion, hero or artifact of a league.
    static bool HasCheckMark(const QObject* card) { return card->property("isObtained").toBool(); }

    // Returns "" if the text is hidden.
    static std::string ShownText(const QObject& view, const char* part)
    {
        const auto& label = *view.property(part).value<Host::TextComponent*>();
        return label.isVisible() ? label.Text() : "";
    }
};

TEST_F(LeaguesMapTest, NewPointsOpenRewardsAndTheNextLeague)
{
    HavePoints(44);
    OpenMap(/*pointsWon=*/30);

    // The map presents the hero, the characters and the new champion one after the other.
    const auto isCardTurning = [&]
    {
        const auto* presentation = game.Find<Views::NewHeroCardPresentationUiView>();
        return presentation && presentation->property("revealTimeline").value<Host::Director*>()->IsPlaying();
    };
    game.WaitUntil(isCardTurning, "the turning card of the new hero");
    game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(Player().League->ActiveLeagueId, "UndeadLeague") << "This league begins at 50 points.";
    EXPECT_TRUE(Logic::IsHeroObtained(Player(), "UndeadHero"));
    game.WaitUntil(
        [&]
        {
            TapTheFoot(game); // ends the introduction of the hero
            Pass(1);
            return game.Find<Views::LeagueCollectionStateUiView>() != nullptr;
        },
        "the characters of the league");
    game.Tap(game.WaitFor<Views::LeagueCollectionStateUiView>(), "closeButton");
    const QObject& card = game.WaitFor<Views::NewCardPresentationStateUiView>();
    EXPECT_TRUE(IsShown(card, "newCardBadge"));
    TapThroughRewards();
    EXPECT_TRUE(Logic::IsChampionObtained(Player(), "ShadowSorcerer")) << "This champion needs 45 points.";

    // After that, the map shows the new league.
    EXPECT_TRUE(TopBar().isVisible()) << "The bar is hidden only during the animation of the new points.";
    EXPECT_EQ(Panel().GetVisibleLeague(), "UndeadLeague");
    EXPECT_TRUE(Panel().GetMap("UndeadLeague").PlayerIconUiView().IsActive());
    EXPECT_EQ(ShownText(Panel().GetMap("UndeadLeague").PlayerIconUiView(), "prestigeAmount"), "74") << "44 + 30 points";
    EXPECT_FALSE(Panel().GetMap("EmpireLeague").PlayerIconUiView().IsActive());
    EXPECT_TRUE(Milestone("UndeadLeague", "SoftCurrency")->Data().Unlocked) << "The gold needs 50 points.";
    EXPECT_FALSE(Milestone("UndeadLeague", "WoodenChest")->Data().Unlocked) << "The chest needs 100 points.";
}

TEST_F(LeaguesMapTest, TheHighestLeagueOpensTheAreaBeyond)
{
    const auto isAreaLocked = [this] { return Panel().property("isTeaserLocked").toBool(); };
    HavePoints(PointsForHighestLeague - 1);
    OpenMap();
    EXPECT_TRUE(isAreaLocked());

    OpenMap(/*pointsWon=*/1);
    game.WaitFor<Views::HeroDetailsStateUiView>(); // presents the hero of the highest league
    EXPECT_FALSE(isAreaLocked());
    OpenMap();
    EXPECT_FALSE(isAreaLocked()) << "The area stays open.";
}

TEST_F(LeaguesMapTest, TheMainThemeReturnsAfterTheProgressBarHasMoved)
{
    HavePoints(PointsForUndeadLeague - 1);
    // While the progress bar moves, the map plays other music. After that, the new hero's screen opens.
    OpenMap(/*pointsWon=*/1);
    game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_TRUE(WasPlaying(Context().MusicController, "audio/music/Home")) << "This is the main theme.";
}

TEST_F(LeaguesMapTest, AHeroWithEarlierCardsIsNotCalledNew)
{
    const auto isNextHeroCalledNew = [this]
    {
        OpenMap(/*pointsWon=*/1); // This point opens the next league.
        return IsShown(game.WaitFor<Views::NewHeroCardPresentationUiView>(), "title");
    };
    HavePoints(PointsForUndeadLeague - 1);
    EXPECT_TRUE(isNextHeroCalledNew());

    HavePoints(PointsForForestLeague - 1);
    Give(Catalogs().HeroesCatalog->GetEntry("ForestHero")->upgradeCurrency, 1); // a card of this hero
    EXPECT_FALSE(isNextHeroCalledNew());
}

TEST_F(LeaguesMapTest, ANewHeroSpeaksBelowItsPicture)
{
    HavePoints(PointsForUndeadLeague - 1);
    OpenMap(/*pointsWon=*/1); // This point opens the league of Countess Morwen.
    const auto& speech = game.WaitFor<Views::SpeechDialogStateUiView>();
    game.WaitUntilAtRest();

    const auto areaOf = [](const QObject& view, const char* part)
    {
        const auto& item = Need(view.property(part).value<QQuickItem*>());
        return item.mapRectToScene(item.boundingRect());
    };
    const QRectF speaker = areaOf(Need(speech.property("subject").value<QObject*>()), "icon");
    const QRectF picture = areaOf(game.Find<Views::HeroDetailsStateUiView>()->HeroInfo(), "hero");
    EXPECT_GT(speaker.top(), picture.bottom()) << "The speaker must not cover the same hero on the card.";
}

// At the start, the player chooses the hero of the Empire or the hero of the forest. The Forest League has both heroes.
TEST_F(LeaguesMapTest, TheForestLeagueGivesTheHeroThatWasNotChosen)
{
    ASSERT_EQ(Player().Tutorial->StartingHero, "EmpireHero");
    OpenMap();
    EXPECT_TRUE(Milestone("ForestLeague", "ForestHero"));
    EXPECT_FALSE(Milestone("ForestLeague", "EmpireHero"));

    // If the player has chosen the hero of the forest, this league presents the hero of the Empire.
    Player().Tutorial->StartingHero = "ForestHero";
    Player().UnlockedHeroLevels.Clear(); // takes away the hero of the Empire
    HavePoints(PointsForForestLeague - 1);
    OpenMap(/*pointsWon=*/1);
    game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(As<Controllers::HeroDetailsStateController>(Machine().CurrentState())->StateArgs.HeroId, "EmpireHero");
    EXPECT_TRUE(Logic::IsHeroObtained(Player(), "EmpireHero"));
}

TEST_F(LeaguesMapTest, OnlyReachedRewardsCanBeClaimedAndOnlyOnce)
{
    constexpr int GoldOfMilestone = 150;

    HavePoints(199);
    OpenMap();
    const int gold = Gold();
    const int gems = Gems();
    Views::LeagueMilestoneUiView& milestone = *Milestone("UndeadLeague", "SoftCurrency");
    const auto looksClaimable = [&] { return milestone.property("isClaimable").toBool(); };
    EXPECT_TRUE(looksClaimable());
    EXPECT_EQ(ShownText(milestone, "amountText"), std::to_string(GoldOfMilestone));
    game.Tap(milestone, "button");
    EXPECT_FALSE(looksClaimable()) << "The player has taken this reward.";
    game.Tap(milestone, "button");
    EXPECT_EQ(Gold(), gold + GoldOfMilestone) << "The second tap gives nothing.";
    EXPECT_EQ(TopBar().GetCurrencyHolderById("SoftCurrency")->CurrentAmountValue(), Gold());
    game.Tap(*Milestone("UndeadLeague", "PremiumCurrency"), "button");
    EXPECT_EQ(Gems(), gems) << "The gems need 200 points.";
}

TEST_F(LeaguesMapTest, TheMapHasABadgeUntilAllRewardsAreTaken)
{
    const auto hasBadgeAtHome = [this]
    {
        game.Present(Controllers::NewHomeState);
        game.WaitUntilAtRest();
        const auto& button = Context().NavigationController->UiView().GetButton(Data::NavigationButtonType::Leagues);
        return IsShown(button, "notification");
    };
    HavePoints(20); // enough for some gold and a larger army
    EXPECT_TRUE(hasBadgeAtHome());

    OpenMap();
    game.Tap(*Milestone("EmpireLeague", "SoftCurrency"), "button");
    EXPECT_FALSE(hasBadgeAtHome()) << "The larger army needs no tap.";
}

TEST_F(LeaguesMapTest, ATappedMilestoneShowsItsModeAndPoints)
{
    OpenMap();
    Panel().Scroll("ForestLeague", /*animate=*/false);
    const Views::LeagueMilestoneUiView& milestone = *Milestone("ForestLeague", "ranked-mode");
    game.Tap(milestone, "button");
    Pass(0.1); // until the texts appear
    EXPECT_EQ(ShownText(milestone, "tooltipTitle"), "Ranked");
    EXPECT_EQ(ShownText(milestone, "unlockAmountText"), "500") << "Ranked battles need 500 points.";
}

TEST_F(LeaguesMapTest, OnlyALockedLeagueShowsThePointsThatItNeeds)
{
    HavePoints(PointsForUndeadLeague);
    EXPECT_EQ(ShownText(OpenPage("UndeadLeague"), "prestigeRequiredText"), "") << "The player has reached this league.";
    EXPECT_EQ(ShownText(OpenPage("ForestLeague"), "prestigeRequiredText"), std::to_string(PointsForForestLeague));
}

TEST_F(LeaguesMapTest, ThePageOfALeagueShowsAllItsChampions)
{
    constexpr int ChampionsOfNewPlayer = 4;
    const QObject& page = OpenPage("EmpireLeague");
    EXPECT_EQ(ShownText(page, "titleText"), "SUNHOLD") << "the name of this league";
    auto& champions = *page.property("champions").value<Views::LeagueCollectionSectionUiView*>();
    const auto showsAll = [&]
    {
        const size_t shown = champions.FindAll<Views::LeagueCollectionEntryInstanceUiView>().size();
        // For example, "3/12" means that the player has 3 of 12 champions.
        return ShownText(champions, "countText").ends_with("/" + std::to_string(shown));
    };
    game.WaitUntil(showsAll, "all rows of champions");
    EXPECT_TRUE(ShownText(champions, "countText").starts_with(std::to_string(ChampionsOfNewPlayer) + "/"));
    const auto cards = champions.FindAll<Views::LeagueCollectionEntryInstanceUiView>();
    EXPECT_EQ(std::ranges::count_if(cards, HasCheckMark), ChampionsOfNewPlayer);
}

TEST_F(LeaguesMapTest, OnlyDetailsOfMissingChampionsShowALock)
{
    auto& champions = *OpenPage("EmpireLeague").property("champions").value<Views::LeagueCollectionSectionUiView*>();
    Pass(1); // until all rows are built
    const auto cards = champions.FindAll<Views::LeagueCollectionEntryInstanceUiView>();
    const auto detailsShowALock = [&](const QObject* card)
    {
        game.Tap(*card, "entryButton");
        const bool isLocked = game.WaitFor<Views::ChampionDetailsStateUiView>().property("isLocked").toBool();
        game.PressBack();
        game.WaitUntilGone<Views::ChampionDetailsStateUiView>();
        return isLocked;
    };
    EXPECT_FALSE(detailsShowALock(*std::ranges::find_if(cards, HasCheckMark))) << "The player has this champion.";
    EXPECT_TRUE(detailsShowALock(*std::ranges::find_if_not(cards, HasCheckMark))) << "This champion is missing.";
}

TEST_F(LeaguesMapTest, AHeroOfALeagueOpensTheDetails)
{
    auto& heroes = *OpenPage("UndeadLeague").property("heroes").value<Views::LeagueCollectionSectionUiView*>();
    game.Tap(*heroes.Find<Views::LeagueCollectionEntryInstanceUiView>(), "entryButton");
    EXPECT_TRUE(game.WaitFor<Views::HeroDetailsStateUiView>().property("isLocked").toBool())
        << "The player does not have this hero yet.";
}

TEST_F(LeaguesMapTest, AChestWhoseScreenWasCancelledIsNotLost)
{
    HavePoints(150); // The silver chest needs 150 points.
    OpenMap();
    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    OpenMap(); // This cancels the chest's screen.
    EXPECT_FALSE(Milestone("UndeadLeague", "SilverChest")->Data().Claimed);

    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards(); // leads back to the map
    EXPECT_TRUE(Milestone("UndeadLeague", "SilverChest")->Data().Claimed);
}

TEST_F(LeaguesMapTest, TheMapStaysWhereAChestWasOpened)
{
    HavePoints(PointsForForestLeague);
    OpenMap();
    ASSERT_EQ(Player().League->ActiveLeagueId, "ForestLeague") << "The map opens at this league.";
    Panel().Scroll("UndeadLeague", /*animate=*/false);
    game.Tap(*Milestone("UndeadLeague", "SilverChest"), "button");
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards();
    EXPECT_EQ(Panel().GetVisibleLeague(), "UndeadLeague");
}

TEST_F(LeaguesMapTest, AButtonLeadsBackToTheCurrentLeague)
{
    OpenMap();
    const auto& map = game.WaitFor<Views::LeaguesMapStateUiView>();
    const auto showsCurrentLeague = [&] { return map.Panel().GetVisibleLeague() == "EmpireLeague"; };
    game.test.Drag({360, 300}, {360, 1100}); // to a higher league
    game.WaitUntilAtRest();
    ASSERT_FALSE(showsCurrentLeague());

    game.Tap(map, "currentLeagueButton");
    game.WaitUntil(showsCurrentLeague, "the current league");
    EXPECT_FALSE(map.property("currentLeagueButton").value<QQuickItem*>()->isVisible());
}

TEST_F(LeaguesMapTest, AnInterruptedAnimationLocksNoScreen)
{
    HavePoints(PointsForUndeadLeague - 1);
    OpenMap(/*pointsWon=*/1);
    game.WaitUntil([&] { return Player().League->ActiveLeagueId == "UndeadLeague"; }, "the animation of the league");

    // Another screen opens during the animation.
    Machine().CurrentState()->PushState(Controllers::NewRewardTrackState(Context()));
    game.WaitUntil([&]
        { return Machine().PendingTransitions().empty() && Machine().CurrentState()->Id() == "RewardTrackState"; },
        "the other screen");
    EXPECT_FALSE(game.test.input.IsTouchLocked()) << "The animation locks touch only while its map is in front.";
    game.WaitUntilReady();

    // After the return to the map, the player can close the presentation of the league and use the map.
    Machine().PopToRoot();
    game.Tap(game.WaitFor<Views::LeagueCollectionStateUiView>(), "closeButton");
    game.Tap(*Milestone("UndeadLeague", "SoftCurrency"), "button");
    EXPECT_TRUE(Milestone("UndeadLeague", "SoftCurrency")->Data().Claimed);
}

TEST_F(LeaguesMapTest, UnknownMilestonesAreLeftOut)
{
    const std::string future = "OfALaterVersion";
    const auto& table =
        Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList);
    for (const auto& milestone : table.front()->IntermediateRewards)
        if (milestone->Reward->Id == "SoftCurrency" || milestone->Reward->Id == "army-size-5")
            milestone->Reward->Id += future;
    game.AllowReports(future);

    OpenMap();
    EXPECT_TRUE(Milestone("EmpireLeague", "WoodenChest"));
    EXPECT_FALSE(Milestone("EmpireLeague", "SoftCurrency" + future));
    EXPECT_FALSE(Milestone("EmpireLeague", "army-size-5" + future));
}

}

}
