#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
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
    int Reward() const
    {
        return Logic::QuestRewardAmountProvider(Player(), Context().Application).GetDailyQuestRewardAmount();
    }

    Ref<Data::GameTaskData> FinishLastQuest() const
    {
        const Ref<Data::GameTaskData> quest = Player().Quests->DailyQuests.back();
        quest->SetCount(quest->Amount);
        return quest;
    }

    Views::QuestStateUiView& Open()
    {
        Machine().PresentState(Controllers::NewQuestState(Context()));
        return game.WaitFor<Views::QuestStateUiView>();
    }
};

TEST_F(QuestTest, AFinishedQuestStandsFirstPaysOnceAndGoesToTheEnd)
{
    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    const int points = Points();
    const Views::QuestStateUiView& screen = Open();
    game.WaitUntilAtRest();

    Views::QuestCellUiView& cell = *screen.Cells().front();
    game.Tap(cell, "claimButton");
    cell.OnClaimButtonClicked().Raise();
    game.WaitUntilAtRest();
    EXPECT_TRUE(quest->WasCollected);
    EXPECT_EQ(Points(), points + Reward());
    EXPECT_EQ(cell.parentItem()->childItems().back(), &cell);

    game.Tap("Weekly");
    game.Tap("Rewards");
    game.WaitFor<Views::RewardTrackStateUiView>();
}

TEST_F(QuestTest, AQuestThatWasDoneOnAScreenAboveItCanBeClaimed)
{
    const Views::QuestStateUiView& screen = Open();
    game.Push(Controllers::NewRedeemCodeState);
    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    game.PressBack();
    game.WaitUntilAtRest();

    game.Tap(*screen.Cells().back(), "claimButton");
    EXPECT_TRUE(quest->WasCollected);
}

TEST_F(QuestTest, AResetBeforeThePlayersEyesPaysAFinishedQuestOnce)
{
    FinishLastQuest();
    const int points = Points();
    const Views::QuestStateUiView& screen = Open();

    Context().Resetter->QuestsResetter.ResetDailyQuests();
    screen.Cells().front()->OnClaimButtonClicked().Raise();
    EXPECT_EQ(Points(), points);

    game.Tap(game.WaitFor<Views::QuestRewardsClaimStateUiView>(), "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    EXPECT_EQ(Points(), points + Reward());
    EXPECT_EQ(Player().Quests->UnclaimedDailyQuestRewards, 0);
    EXPECT_EQ(screen.Cells().size(), Player().Quests->DailyQuests.size());
}

TEST_F(QuestTest, ANightAsleepBringsTheNewDaysQuestsAtOnce)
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

// At the start of a new season, the player already has enough points for one tier.
TEST_F(QuestTest, PointsThatAreClaimedAfterASeasonCountForTheNewOne)
{
    FinishLastQuest();
    const Views::QuestStateUiView& screen = Open();
    game.WaitUntilAtRest();
    const auto endSeason = [this] { Player().BattlePass->EndTime = DateTime::UtcNow().AddSeconds(-1); };

    endSeason(); // while a reward is still unclaimed
    game.Tap(*screen.Cells().front(), "claimButton");
    game.Tap(game.WaitFor<Views::BattlePassUnclaimedRewardsPopupStateUiView>(), "confirmButton");
    game.WaitUntilReady();
    EXPECT_EQ(Points(), Player().BattlePass->AmountPerRank + Reward());

    Player().BattlePass->FreeRewards[0]->Claimed = true;
    Player().Quests->UnclaimedWeeklyQuestRewards = 7;
    endSeason();
    Open();
    game.Tap(game.WaitFor<Views::QuestRewardsClaimStateUiView>(), "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    EXPECT_EQ(Points(), Player().BattlePass->AmountPerRank + 7);
    EXPECT_EQ(Player().Quests->UnclaimedWeeklyQuestRewards, 0);
}

TEST_F(QuestTest, ASeasonThatEndsBehindTheQuestionForYesterdaysPointsTakesNeitherThemNorItsRewards)
{
    Player().Quests->UnclaimedDailyQuestRewards = 7;
    const int gold = Gold() + Player().BattlePass->FreeRewards[0]->Amount();
    Open();
    auto& question = game.WaitFor<Views::QuestRewardsClaimStateUiView>();
    Player().BattlePass->EndTime = DateTime::UtcNow().AddSeconds(-1);
    game.Tap(question, "claimButton");
    game.WaitUntilGone<Views::QuestRewardsClaimStateUiView>();
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    EXPECT_EQ(Points(), Player().BattlePass->AmountPerRank + 7);
    EXPECT_EQ(Gold(), gold);
}

TEST_F(QuestTest, TheCatchUpQuestRepeatsOnlyWhileThePlayerIsBehind)
{
    Player().BattlePass->EndTime = DateTime::UtcNow().AddHours(60);
    Player().BattlePass->HasPremium = true;
    Logic::QuestStateModel model(Context().User, Context().Application, Logic::QuestsState::Daily);
    model.GenerateQuestData();

    const Ref<Data::GameTaskData> quest = FinishLastQuest();
    ASSERT_TRUE(quest->IsRepeatable);
    EXPECT_TRUE(model.TryClaimQuest(quest));
    EXPECT_EQ(quest->Count, 0);

    Give(Currencies().battlePointsCurrency, 25 * Player().BattlePass->AmountPerRank);
    EXPECT_NE(model.GetCellData(quest).LocalizedInfoTooltipDescription, "") << "The tooltip still explains the rule.";
    EXPECT_TRUE(model.TryClaimQuest(FinishLastQuest()));
    EXPECT_TRUE(quest->WasCollected);
}

}

}
