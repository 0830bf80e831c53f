#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialOverlayUiView.h"

#include <gtest/gtest.h>

#include <fstream>
#include <set>

namespace Tovrask::Bravadon::Game
{

namespace
{

const std::pair<const char*, std::string> Heroes[] = {{"heroOne", "EmpireHero"}, {"heroTwo", "ForestHero"}};

TEST(FirstHour, LeadsFromTheCinematicThroughSevenStagesAndATournamentHome)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner(game).PlayUntil("HomeState");

    EXPECT_EQ(game.Player().Onboarding->NumberOfLosses, 0);
    EXPECT_TRUE(game.Player().Onboarding->IsInitialTutorialDone());
}

TEST(FirstHour, GoesOnWhereverTheGameWasKilled)
{
    Host::Testing::MemoryFiles files;
    std::set<std::pair<std::string, int>> places;
    for (bool isOver = false; !isOver;)
    {
        PlayedGame game(files, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.heroChoice = "heroTwo";
        beginner.PlayUntil(
            [&]
            {
                isOver = beginner.Screen() == "BattleRewardState";
                return places.emplace(beginner.Screen(), game.Player().Onboarding->CurrentPrologueStep).second;
            });
        files = game.Files();
        EXPECT_EQ(game.Player().Onboarding->NumberOfLosses, 0);
    }
}

TEST(FirstHour, WhoeverHoldsTheSkipButtonIsAtHomeWithTheChosenHero)
{
    for (const auto& [choice, hero] : Heroes)
    {
        PlayedGame game({}, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.heroChoice = choice;
        beginner.PlayUntil(hero == "EmpireHero" ? "TournamentState" : "BattleState");

        const QObject& overlay = game.WaitFor<Views::TutorialOverlayUiView>();
        const QPoint button = game.test.CenterOf(Need(overlay.property("skipTutorialButton").value<QQuickItem*>()));
        game.test.Press(button);
        beginner.Pass(2.5);
        game.test.Release(button);

        EXPECT_EQ(beginner.Screen(), "HomeState");
        EXPECT_EQ(game.Player().Army->Hero->Id, hero);
        EXPECT_TRUE(game.Player().Onboarding->IsInitialTutorialDone());
        game.StartTournament();
    }
}

// Run it in the project's folder whenever the first hour has changed.
TEST(FirstHour, DISABLED_WritesThePlayersOfThoseWhoSkipIt)
{
    for (const auto& [choice, hero] : Heroes)
    {
        PlayedGame game({}, {.playsPrologue = true});
        Beginner beginner(game);
        beginner.heroChoice = choice;
        beginner.PlayUntil("HomeState");
        game.WaitUntilAtRest();
        const auto state =
            Logic::ToUserState(game.Player(), *game.Scene().Context().Application.Catalogs.CurrenciesCatalog);
        std::ofstream("content/players/" + hero + ".player") << WriteJson(state, Storage::BackendDocuments) << '\n';
    }
}

}

}
