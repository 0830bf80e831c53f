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

// Each step has one dialog.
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
            catalog.entries.push_back(&step);
        }
        catalogs.OnboardingStepsCatalog = &catalog;
        catalogs.tournaments.casualTournament = &catalogs.classic;
        user.SetCurrentPlayer(player);
    }

    Config::OnboardingStepCatalogEntry& GetStep(std::string_view id)
    {
        return *std::ranges::find(steps, id, &Config::OnboardingStepCatalogEntry::id);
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
    EXPECT_EQ(player->SpeechDialogQueue.size(), 1u) << "The step has one dialog.";
}

TEST_F(OnboardingContextTest, AFinishedStepDoesNotReturn)
{
    const std::string& currentStep = player->Onboarding->CurrentOnboardingStep;
    onboarding.SetChampionAbilityUpgradeDone(); // starts the next step
    EXPECT_EQ(currentStep, "intro_champion_ability_card");
    onboarding.SetChampionAbilityCardStep(); // finishes this step
    EXPECT_EQ(currentStep, "");

    onboarding.SetChampionAbilityUpgradeDone();
    EXPECT_EQ(currentStep, "") << "The next step is already finished.";
}

TEST_F(OnboardingContextTest, AStepContinuesWhenAnotherStepEnds)
{
    onboarding.SetChampionAbilityUpgradeDone(); // starts "intro_champion_ability_card"
    onboarding.SetSynergiesIntroAsDone();       // ends another step
    EXPECT_EQ(player->Onboarding->CurrentOnboardingStep, "intro_champion_ability_card");
}

TEST_F(OnboardingContextTest, TheShopNeedsTournamentsAndALeague)
{
    GetStep("onboarding_shop").unlockAtTournament = 2;
    GetStep("onboarding_shop").unlockAtLeague = &catalogs.undead;

    GameModeStatisticsData& casual = GetGameModeStatisticsData(*player, catalogs.tournaments.casualTournament->id);
    casual.GeneralStatistics->TournamentsPlayed = 2;
    EXPECT_FALSE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop")) << "The league is still locked.";

    player->League->UnlockedLeagues.Add(catalogs.undead.id);
    EXPECT_TRUE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop"));

    casual.GeneralStatistics->TournamentsPlayed = 1;
    EXPECT_FALSE(onboarding.HasPlayedEnoughToUnlock("onboarding_shop")) << "One more tournament is needed.";
}

}
