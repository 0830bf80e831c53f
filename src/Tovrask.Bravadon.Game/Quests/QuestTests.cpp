#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"
#include "Tovrask.Bravadon.Views/Quests/QuestStateUiView.h"
#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

class QuestTest : public RewardsTest
{
protected:
    QuestTest() { IntroduceQuests(); }

    int Points() const { return Balance(Currencies().battlePointsCurrency); }
    int PointsAtSeasonStart() const { return Player().BattlePass->AmountPerRank; } // The first tier is free.
    int PointsOfAQuest() const
    {
        return Logic::QuestRewardAmountProvider(Player(), Context().Application).GetDailyQuestRewardAmount();
    }

    // Adds a daily quest that is half done.
    template<class Quest>
    Ref<Quest> AddQuest(const char* id)
    {
        const auto quest = New<Quest>();
        quest->Id = id;
        quest->Amount = 2;
        quest->SetCount(1);
        Player().Quests->DailyQuests.Add(quest);
        return quest;
    }

    Ref<Data::GameTaskData> FinishLastQuest() const
    {
        const Ref<Data::GameTaskData> quest = Player().Quests->DailyQuests.back();
        quest->SetCount(quest->Amount);
        return quest;
    }

    bool IsQuestBadgeVisible() const
    {
        return IsShown(
            Context().NavigationController->UiView().GetButton(Data::NavigationButtonType::Quest), "notification");
    }

    bool HasTabBadge() const
    {
        return std::ranges::any_of(game.FindAll<Views::NavigationTabUiView>(),
            [](const auto* tab) { return IsShown(*tab, "notificationIcon"); });
    }

    void EndSeason() const { Player().BattlePass->EndTime = DateTime::UtcNow().AddSeconds(-1); }

    Views::QuestStateUiView& Open()
    {
        Machine().PresentState(Controllers::NewQuestState(Context()));
        return game.WaitFor<Views::QuestStateUiView>();
    }
};

TEST_F(QuestTest, FinishedQuestPaysOnceAndMovesToTheEnd)
{
    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    const int points = Points();
    Player().BattlePass->FreeRewards[0]->Claimed = true; // Otherwise, the battle pass would hide its progress.
    const Views::QuestStateUiView& screen = Open();
    game.WaitUntilAtRest();
    EXPECT_TRUE(IsQuestBadgeVisible()) << "The player can claim the points of a quest.";
    EXPECT_TRUE(HasTabBadge()) << "The tab \"Daily\" has the same badge.";

    Views::QuestCellUiView& cell = *screen.Cells().front(); // Finished quests are first.
    game.Tap(cell, "claimButton");
    cell.OnClaimButtonClicked().Raise(); // a second click, which must have no effect
    game.WaitUntilAtRest();
    EXPECT_TRUE(quest->WasCollected);
    EXPECT_TRUE(IsShown(cell, "collectedLook"));
    EXPECT_FALSE(IsShown(cell, "rewardHolder")) << "The points are claimed, so the quest no longer offers them.";
    EXPECT_FALSE(IsQuestBadgeVisible()) << "There is nothing more to claim.";
    EXPECT_FALSE(HasTabBadge());
    EXPECT_EQ(Points(), points + PointsOfAQuest());
    EXPECT_EQ(cell.parentItem()->childItems().back(), &cell);
    EXPECT_TRUE(game.Shows(Format("{0}/{1}", PointsOfAQuest(), Player().BattlePass->AmountPerRank)))
        << "The points have reached the battle pass.";
}

TEST_F(QuestTest, QuestsAreOrderedAndMarkedByTheirState)
{
    const auto& quests = Player().Quests->DailyQuests;
    for (const auto& quest : quests)
        quest->Amount = 3;
    // The first quest is not finished yet. The points of the last quest have already been claimed.
    quests[0]->SetCount(1);
    quests[1]->SetCount(3);
    quests[2]->SetCount(3);
    quests[2]->WasCollected = true;

    const Views::QuestStateUiView& screen = Open();
    game.WaitUntilAtRest();
    std::vector<std::string> shown; // the progress of each quest and the visible parts of its cell
    for (const Views::QuestCellUiView* cell : screen.Cells())
    {
        std::string& quest = shown.emplace_back(TextOf(*cell, "progressText"));
        for (const char* part : {"claimButton", "claimableLook", "collectedLook"})
            if (IsShown(*cell, part))
                quest += std::string(", ") + part;
    }
    EXPECT_EQ(shown,
        (std::vector<std::string>{"3 / 3, claimButton, claimableLook", "1 / 3, claimButton", "3 / 3, collectedLook"}))
        << "The quest that can be claimed comes first, and the claimed quest comes last.";
}

TEST_F(QuestTest, TabsLeadToWeeklyQuestsAndRewards)
{
    Open(); // shows the daily quests, because no weekly quest is finished yet
    const Ref<Data::GameTaskData> weeklyQuest = Player().Quests->WeeklyQuests.back();
    weeklyQuest->SetCount(weeklyQuest->Amount);
    game.Tap("Weekly");
    game.Tap(*game.WaitFor<Views::QuestStateUiView>().Cells().front(), "claimButton");
    EXPECT_TRUE(weeklyQuest->WasCollected);

    game.Tap("Rewards");
    game.WaitFor<Views::RewardTrackStateUiView>();
}

TEST_F(QuestTest, EachTabCountsDownToItsNewQuests)
{
    // The countdowns do not show the 30 seconds and the 30 minutes. So their texts stay the same during the test.
    Player().NextDailyRewardResetTime = DateTime::UtcNow() + TimeSpan(/*hours=*/5, /*minutes=*/20, /*seconds=*/30);
    Player().NextWeeklyResetTime = DateTime::UtcNow() + TimeSpan(/*hours=*/3 * 24 + 7, /*minutes=*/30, /*seconds=*/0);
    Open();
    EXPECT_TRUE(game.Shows("5h 20m")) << "the time until the next day";

    game.Tap("Weekly");
    game.WaitUntilAtRest();
    EXPECT_TRUE(game.Shows("3d 7h")) << "the time until the next week";
}

TEST_F(QuestTest, EachQuestShowsItsTaskPointsAndProgress)
{
    Player().Quests->DailyQuests.Clear();
    AddQuest<Data::DealDamageGameTaskData>("DealDamage")->ChampionCondition = "EmpireKnight";
    AddQuest<Data::DealDamageGameTaskData>("DealDamage")->HeroCondition = "EmpireHero";
    AddQuest<Data::DealDamageGameTaskData>("DealDamage")->OriginCondition = "Ice";
    AddQuest<Data::DealDamageGameTaskData>("DealDamage")->ClassCondition = "Priest";
    AddQuest<Data::ReachNextRankGameTaskData>("ReachRank")->RankToReach = "RankBronze1";
    AddQuest<Data::OpenChestGameTaskData>("OpenChests");

    const std::vector<std::string> textsAndPictures[] = {
        {"Win 2 battles with Sunhold Knight still standing", "sprites/portraits/EmpireKnight.svg"},
        {"Win 2 battles with Marshal Aldric still standing", "sprites/portraits/EmpireHero.svg"},
        {"Win 2 battles with any Ice champion still standing", "sprites/symbols/Ice.svg"},
        {"Win 2 battles with any Priest still standing", "sprites/symbols/Priest.svg"},
        {"Reach Bronze I", "sprites/ranks/Bronze1.svg"},
        {"Open 2 chests", "sprites/chests/Gold.svg"},
    };
    const auto& cells = Open().Cells();
    ASSERT_EQ(cells.size(), std::size(textsAndPictures));
    for (size_t quest = 0; quest < cells.size(); ++quest)
    {
        EXPECT_TRUE(ShowsAll(*cells[quest], textsAndPictures[quest]));
        EXPECT_TRUE(ShowsAll(*cells[quest], {"20 <sprite name=battle-point>"})) << "Each daily quest gives 20 points.";
        EXPECT_EQ(cells[quest]->property("progressFill").value<Host::ImageComponent*>()->FillAmount(), 0.5)
            << "Each quest is half done.";
    }
}

TEST_F(QuestTest, QuestsFinishedOnAnotherScreenCanBeClaimed)
{
    const Views::QuestStateUiView& screen = Open();
    game.Push(Controllers::NewRedeemCodeState); // any screen above the quests
    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    game.PressBack();
    game.WaitUntilAtRest();

    game.Tap(*screen.Cells().back(), "claimButton");
    EXPECT_TRUE(quest->WasCollected);
}

TEST_F(QuestTest, ResetOnOpenScreenPaysFinishedQuestsOnce)
{
    FinishLastQuest();
    const int points = Points();
    const Views::QuestStateUiView& screen = Open();

    Context().Resetter->QuestsResetter.ResetDailyQuests();
    screen.Cells().front()->OnClaimButtonClicked().Raise();
    EXPECT_EQ(Points(), points) << "The quest is gone. A popup offers its points.";

    const auto& popup = game.WaitFor<Views::QuestRewardsClaimStateUiView>();
    EXPECT_TRUE(game.Shows(std::to_string(PointsOfAQuest()))) << "The popup shows the points of the finished quest.";
    EXPECT_TRUE(IsShown(popup, "dailyDescription")) << "The popup says that the quest was a daily quest.";
    game.Tap(popup, "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    EXPECT_EQ(Points(), points + PointsOfAQuest());
    EXPECT_EQ(Player().Quests->UnclaimedDailyQuestRewards, 0);
    EXPECT_EQ(screen.Cells().size(), Player().Quests->DailyQuests.size()) << "The screen shows the new quests.";
}

TEST_F(QuestTest, QuestsAreNewAfterANightInTheBackground)
{
    Open();
    const auto yesterday = Player().Quests->DailyQuests;
    game.test.platform.events.SetPaused(true);
    // UntilNextDay() ends at midnight in UTC. In western time zones, midnight is up to 12 hours later.
    game.PassTime(LocalServer::Testing::UntilNextDay() + TimeSpan::FromHours(12));
    game.test.platform.events.SetPaused(false);
    Pass(2);
    EXPECT_NE(Player().Quests->DailyQuests[0], yesterday[0]);
}

TEST_F(QuestTest, AQuestClaimedLateCountsForTheNextSeason)
{
    FinishLastQuest();
    const Views::QuestStateUiView& screen = Open();
    game.WaitUntilAtRest();
    EndSeason();
    game.Tap(*screen.Cells().front(), "claimButton");
    // First, the player must take a reward of the old season.
    game.Tap(game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>(), "confirmButton");
    game.WaitUntilReady();
    EXPECT_EQ(Points(), PointsAtSeasonStart() + PointsOfAQuest());
}

TEST_F(QuestTest, PointsOfLastWeekCountForTheNewSeason)
{
    constexpr int PointsOfLastWeek = 7;
    Player().Quests->UnclaimedWeeklyQuestRewards = PointsOfLastWeek;
    Player().BattlePass->FreeRewards[0]->Claimed = true; // Nothing else is left of the old season.
    EndSeason();
    Open();
    const auto& popup = game.WaitFor<Views::QuestRewardsClaimStateUiView>();
    EXPECT_TRUE(IsShown(popup, "weeklyDescription")) << "The popup says that the quests were weekly quests.";
    game.Tap(popup, "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    EXPECT_EQ(Points(), PointsAtSeasonStart() + PointsOfLastWeek);
    EXPECT_EQ(Player().Quests->UnclaimedWeeklyQuestRewards, 0);
}

TEST_F(QuestTest, SeasonEndDuringAClaimLosesNothing)
{
    constexpr int PointsOfYesterday = 7;
    Player().Quests->UnclaimedDailyQuestRewards = PointsOfYesterday;
    // Each season starts with the points for the first tier. The player has not claimed the gold of this tier yet, so
    // the game pays the gold at the end of the season.
    const int unclaimedGold = Player().BattlePass->FreeRewards[0]->Amount();
    const int gold = Gold();
    Open();
    auto& claim = game.WaitFor<Views::QuestRewardsClaimStateUiView>();
    EndSeason();
    game.Tap(claim, "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    EXPECT_EQ(Points(), PointsAtSeasonStart() + PointsOfYesterday);
    EXPECT_EQ(Gold(), gold + unclaimedGold);
}

// In the last five days of a season, players below tier 20 get a quest that helps them to catch up.
TEST_F(QuestTest, TheCatchUpQuestRepeatsOnlyWhileThePlayerIsBehind)
{
    Player().BattlePass->EndTime = DateTime::UtcNow().AddDays(2);
    Logic::QuestStateModel model(Context().User, Context().Application, Logic::QuestsState::Daily);
    model.GenerateQuestData(); // adds the catch-up quest at the end

    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    ASSERT_TRUE(quest->IsRepeatable);
    EXPECT_TRUE(model.TryClaimQuest(quest));
    EXPECT_EQ(quest->Count, 0) << "Below tier 20, the quest starts again.";
    EXPECT_FALSE(quest->WasCollected);

    constexpr int Tiers = 20;
    Give(Currencies().battlePointsCurrency, Tiers * Player().BattlePass->AmountPerRank);
    FinishLastQuest();
    EXPECT_NE(model.GetCellData(quest).LocalizedInfoTooltipDescription, "") << "The tooltip still explains the rule.";
    EXPECT_TRUE(model.TryClaimQuest(quest));
    EXPECT_TRUE(quest->WasCollected) << "From tier 20 on, the quest does not start again.";
}

}

}
