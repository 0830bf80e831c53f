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
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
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

TEST_F(ProgressUnlockTest, TheFirstTournamentUnlocksQuestsAndTheShop)
{
    EXPECT_TRUE(game.Player().Quests->DailyQuests.empty());
    EXPECT_FALSE(Application().OnboardingContext.WasShopIntroduced());
    Logic::GetGameModeStatisticsData(game.Player(), Application().Catalogs.TournamentsCatalog->casualTournament->id)
        .GeneralStatistics->TournamentsPlayed = 1;
    ComeHome();
    EXPECT_FALSE(game.Player().Quests->WeeklyQuests.empty());
    ASSERT_FALSE(game.Player().Quests->DailyQuests.empty());
    EXPECT_TRUE(Application().OnboardingContext.WasShopIntroduced());
    EXPECT_FALSE(Application().OnboardingContext.WasVaultIntroduced()) << "The vault needs six tournaments.";

    const auto firstQuest = game.Player().Quests->DailyQuests.front();
    ComeHome();
    EXPECT_EQ(game.Player().Quests->DailyQuests.front(), firstQuest) << "The next visit must not replace the quests.";
}

TEST_F(ProgressUnlockTest, PrestigeUnlocksChampionsAndEvents)
{
    GivePrestige(PrestigeForAllEvents);
    game.Present(Controllers::NewHomeState);
    game.WaitUntil([&] { return !game.Player().Events->DailyEvents.empty(); }, "the events to unlock");
    EXPECT_TRUE(Logic::IsChampionObtained(game.Player(), "ForestAssassin"));
    EXPECT_TRUE(game.Player().Events->DungeonEvent);
    ASSERT_EQ(game.Player().Events->LimitedTimeModeEvents.size(), 1u);
    EXPECT_EQ(game.Player().Events->LimitedTimeModeEvents.front()->State, Data::EventState::Active);
}

TEST_F(ProgressUnlockTest, ARestoredPlayerGetsMissingRewards)
{
    GivePrestige(30); // enough for several rewards
    ComeHome();
    List<std::string>& rewards = game.Player().League->ObtainedHashRewards;
    const size_t numberOfRewards = rewards.size();
    const std::string last = rewards.back();

    // The restored player has the same prestige, but has not received the last reward yet.
    rewards.RemoveIf([&](const auto& hash) { return hash == last; });
    game.Context().User.SetCurrentPlayer(game.Context().User.CurrentPlayer()); // as if a backup had been restored
    ComeHome();
    EXPECT_EQ(game.Player().League->ObtainedHashRewards.size(), numberOfRewards);
    EXPECT_TRUE(game.Player().League->ObtainedHashRewards.Contains(last));
}

TEST_F(ProgressUnlockTest, HomeReplacesAnExpiredBattlePass)
{
    const Ref<Data::BattlePassData> first = game.Player().BattlePass;
    ASSERT_TRUE(first) << "The first visit gives a pass.";
    first->EndTime = DateTime::UtcNow().AddDays(-1);
    ComeHome();
    game.WaitUntil([&] { return game.Player().BattlePass != first; }, "the next pass");
    EXPECT_TRUE(game.Player().BattlePass);
}

}

}
