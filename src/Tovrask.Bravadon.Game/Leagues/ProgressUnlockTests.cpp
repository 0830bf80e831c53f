#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

struct ProgressUnlockTest : testing::Test
{
    ProgressUnlockTest() { game.WaitForHome(); }

    Logic::ApplicationContext& Application() const { return game.Context().Application; }

    void GivePrestige(int points) const
    {
        Application().Banker.GiveCurrency({Application().Catalogs.CurrenciesCatalog->prestigePointsEntry, points});
        Logic::UnlockPendingLeagues(Application(), game.Player());
        game.Player().LastNewRecruitSeen = INT32_MAX;
    }

    void ComeHome()
    {
        game.Present(Controllers::NewHomeState);
        game.WaitForHome();
    }

    PlayedGame game;
};

TEST_F(ProgressUnlockTest, QuestsBeginAfterTheFirstTournamentAndOnlyOnce)
{
    EXPECT_TRUE(game.Player().Quests->DailyQuests.empty());
    Logic::GetGameModeStatisticsData(game.Player(), Application().Catalogs.TournamentsCatalog->casualTournament->id)
        .GeneralStatistics->TournamentsPlayed = 1;
    ComeHome();
    EXPECT_TRUE(Application().OnboardingContext.WasShopIntroduced());
    EXPECT_FALSE(Application().OnboardingContext.WasVaultIntroduced());
    EXPECT_FALSE(game.Player().Quests->WeeklyQuests.empty());
    ASSERT_FALSE(game.Player().Quests->DailyQuests.empty());

    const auto first = game.Player().Quests->DailyQuests.front();
    ComeHome();
    EXPECT_EQ(game.Player().Quests->DailyQuests.front(), first);
}

TEST_F(ProgressUnlockTest, PrestigeBringsChampionsAndTodaysEvents)
{
    GivePrestige(650);
    game.Present(Controllers::NewHomeState);
    game.WaitUntil([&] { return !game.Player().Events->DailyEvents.empty(); }, "the events to unlock");
    EXPECT_TRUE(Logic::IsChampionObtained(game.Player(), "ForestAssassin"));
    EXPECT_TRUE(game.Player().Events->DungeonEvent);
    ASSERT_EQ(game.Player().Events->LimitedTimeModeEvents.size(), 1u);
    EXPECT_EQ(game.Player().Events->LimitedTimeModeEvents.front()->State, Data::EventState::Active);
}

TEST_F(ProgressUnlockTest, ARestoredPlayerWithTheSamePrestigeGetsItsChampions)
{
    GivePrestige(30);
    ComeHome();
    const size_t milestones = game.Player().League->ObtainedHashRewards.size();
    const std::string last = game.Player().League->ObtainedHashRewards.back();
    game.Player().League->ObtainedHashRewards.RemoveIf([&](const auto& hash) { return hash == last; });
    game.Context().User.SetCurrentPlayer(game.Context().User.CurrentPlayer());
    ComeHome();
    EXPECT_EQ(game.Player().League->ObtainedHashRewards.size(), milestones);
}

TEST_F(ProgressUnlockTest, HomeGivesAPassAndReplacesItWhenItHasExpired)
{
    const Ref<Data::BattlePassData> first = game.Player().BattlePass;
    ASSERT_TRUE(first);
    first->EndTime = DateTime::UtcNow().AddDays(-1);
    ComeHome();
    game.WaitUntil([&] { return game.Player().BattlePass != first; }, "the next pass");
    EXPECT_TRUE(game.Player().BattlePass);
}

}

}
