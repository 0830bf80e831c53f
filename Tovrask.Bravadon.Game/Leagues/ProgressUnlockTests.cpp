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
    ProgressUnlockTest() { game.WaitFor<Views::HomeStateUiView>(); }

    Controllers::Context& Context() const { return game.Scene().Context(); }
    Logic::ApplicationContext& Application() const { return Context().Application; }
    Data::PlayerUserData& Player() const { return *Context().User.CurrentPlayer(); }

    void GivePrestige(int points) const
    {
        Application().Banker.GiveCurrency({Application().Catalogs.CurrenciesCatalog->prestigePointsEntry, points});
        Logic::UnlockPendingLeagues(Application(), Player());
        Player().LastNewRecruitSeen = INT32_MAX;
    }

    void ComeHome()
    {
        game.Present(Controllers::NewHomeState);
        game.WaitFor<Views::HomeStateUiView>();
    }

    PlayedGame game;
};

TEST_F(ProgressUnlockTest, QuestsBeginAfterTheFirstTournamentAndOnlyOnce)
{
    EXPECT_TRUE(Player().Quests->DailyQuests.empty());
    Logic::GetGameModeStatisticsData(Player(), Application().Catalogs.TournamentsCatalog->casualTournament->id)
        .GeneralStatistics->TournamentsPlayed = 1;
    ComeHome();
    EXPECT_TRUE(Application().OnboardingContext.WasShopIntroduced());
    EXPECT_FALSE(Application().OnboardingContext.WasVaultIntroduced());
    EXPECT_FALSE(Player().Quests->WeeklyQuests.empty());
    ASSERT_FALSE(Player().Quests->DailyQuests.empty());

    const auto first = Player().Quests->DailyQuests.front();
    ComeHome();
    EXPECT_EQ(Player().Quests->DailyQuests.front(), first);
}

TEST_F(ProgressUnlockTest, PrestigeBringsChampionsAndTodaysEvents)
{
    GivePrestige(650);
    game.Present(Controllers::NewHomeState);
    game.WaitUntil([&] { return !Player().Events->DailyEvents.empty(); }, "the events to unlock");
    EXPECT_TRUE(Logic::IsChampionObtained(Player(), "ForestAssassin"));
    EXPECT_TRUE(Player().Events->DungeonEvent);
    ASSERT_EQ(Player().Events->LimitedTimeModeEvents.size(), 1u);
    EXPECT_EQ(Player().Events->LimitedTimeModeEvents.front()->State, Data::EventState::Active);
}

TEST_F(ProgressUnlockTest, ARestoredPlayerWithTheSamePrestigeGetsItsChampions)
{
    GivePrestige(30);
    ComeHome();
    const size_t milestones = Player().League->ObtainedHashRewards.size();
    const std::string last = Player().League->ObtainedHashRewards.back();
    Player().League->ObtainedHashRewards.RemoveIf([&](const auto& hash) { return hash == last; });
    Context().User.SetCurrentPlayer(Context().User.CurrentPlayer());
    ComeHome();
    EXPECT_EQ(Player().League->ObtainedHashRewards.size(), milestones);
}

TEST_F(ProgressUnlockTest, HomeGivesAPassAndReplacesItWhenItHasExpired)
{
    const Ref<Data::BattlePassData> first = Player().BattlePass;
    ASSERT_TRUE(first);
    first->EndTime = DateTime::UtcNow().AddDays(-1);
    ComeHome();
    game.WaitUntil([&] { return Player().BattlePass != first; }, "the next pass");
    EXPECT_TRUE(Player().BattlePass);
}

}

}
