#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"

#include <gtest/gtest.h>

#include <deque>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// Each step has one dialog. The steps are unlocked after two tournaments, in the second league.
struct OnboardingContextTest : testing::Test
{
    OnboardingContextTest()
    {
        for (const char* id : {"intro_ready_battle", "intro_champion_ability_card", "onboarding_shop"})
        {
            Config::SpeechDialogEntry& dialog = dialogs.emplace_back();
            dialog.id = id;
            Config::OnboardingStepCatalogEntry& step = steps.emplace_back();
            step.id = id;
            step.introDialogs = {&dialog};
            step.unlockAtLeague = &catalogs.undead;
            step.unlockAtTournament = 2;
            catalog.entries.push_back(&step);
        }
        catalogs.OnboardingStepsCatalog = &catalog;
        catalogs.tournaments.casualTournament = &catalogs.classic;
        user.SetCurrentPlayer(player);
    }

    Testing::TestCatalogs catalogs;
    std::deque<Config::SpeechDialogEntry> dialogs;
    std::deque<Config::OnboardingStepCatalogEntry> steps;
    Config::OnboardingStepsCatalog catalog;
    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    UserContext user;
    OnboardingContext onboarding{user, catalogs};
};

}

TEST_F(OnboardingContextTest, AStepIsExplainedOnlyOnce)
{
    onboarding.SetupBattleButtonIntroduction();
    onboarding.SetupBattleButtonIntroduction();
    EXPECT_TRUE(onboarding.WasBattleButtonIntroduced());
    EXPECT_EQ(player->SpeechDialogQueue.size(), 1u);
}

TEST_F(OnboardingContextTest, AFinishedStepDoesNotReturn)
{
    onboarding.SetChampionAbilityUpgradeDone(); // starts the step of the ability card
    EXPECT_EQ(player->Onboarding->CurrentOnboardingStep, "intro_champion_ability_card");
    onboarding.SetSynergiesIntroAsDone();
    EXPECT_EQ(player->Onboarding->CurrentOnboardingStep, "intro_champion_ability_card") << "Another step has ended.";

    onboarding.SetChampionAbilityCardStep(); // finishes the step
    EXPECT_EQ(player->Onboarding->CurrentOnboardingStep, "");
    onboarding.SetChampionAbilityUpgradeDone();
    EXPECT_EQ(player->Onboarding->CurrentOnboardingStep, "");
}

TEST_F(OnboardingContextTest, TheShopNeedsTournamentsAndALeague)
{
    GameModeStatisticsData& casual = GetGameModeStatisticsData(*player, "classic");
    casual.GeneralStatistics->TournamentsPlayed = 2;
    EXPECT_FALSE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop")) << "The league is still locked.";

    player->League->UnlockedLeagues.Add("UndeadLeague");
    EXPECT_TRUE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop"));

    casual.GeneralStatistics->TournamentsPlayed = 1;
    EXPECT_FALSE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop")) << "One more tournament is needed.";
}

}
