#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Effects/BezierLineComponent.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

Data::PlayerUserData& PlayerOf(const PlayedGame& game) { return game.Player(); }

TEST(Lessons, TheFormationAfterTwoDefeatsWinsTheStage)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil([&] { return game.Player().Onboarding->PrologueStage == 2; });
    beginner.PlayUntil("TournamentState");
    game.WaitUntilAtRest();

    // The player loses with this formation.
    BoardOf(game).Model().ClearPlayerFormation();
    beginner.Place("EmpireKnight", 1, 1);
    beginner.Place("EmpireBlademaster", 3, 1);
    beginner.Place("EmpireRanger", 1, 3);
    beginner.Place("ForestPriest", 2, 3);
    beginner.heedsHints = false;
    beginner.PlayUntil("BattleOverState");

    // After the first defeat, the game must not lead the player into the same battle again.
    const auto tap = [&]
    {
        TapTheFoot(game);
        game.Pass(0.5);
    };
    while (game.Screen() != "TournamentState")
        tap();
    tap();
    EXPECT_EQ(game.Screen(), "TournamentState") << "That tap was meant for \"Continue\", not for \"Battle\".";
    EXPECT_EQ(game.Player().Army->Champions.size(), 4u) << "After the first defeat, the champions keep their places.";
    const auto hand = [&] { return game.Find<Views::TutorialHandUiView>(); };
    game.Pass(10);
    EXPECT_EQ(game.Screen(), "TournamentState");
    EXPECT_FALSE(hand() && hand()->Visible()) << "The hand would ask the player to repeat the same battle.";
    beginner.PlayUntil("BattleOverState");
    ASSERT_EQ(game.Player().Onboarding->NumberOfLosses, 2);

    // After the second defeat, the game changes the formation.
    beginner.PlayUntil("TournamentState");
    EXPECT_EQ(game.Player().Army->Champions.size(), 4u);
    beginner.PlayUntil("BattleOverState");
    EXPECT_EQ(game.Player().Onboarding->PrologueStage, 3) << "The player has won the stage.";
}

TEST(Lessons, SynergiesAreExplainedInTheThirdLeague)
{
    PlayedGame game;
    game.WaitForHome();
    PlayerOf(game).Onboarding->DoneOnboardingSteps.Remove("onboarding_synergies");
    for (const char* league : {"UndeadLeague", "ForestLeague"})
        PlayerOf(game).League->UnlockedLeagues.Add(league);
    game.Tap("Battle");

    Beginner beginner(game);
    beginner.PlayUntil("SynergyTutorialState");
    game.PressBack();
    EXPECT_EQ(game.Screen(), "SynergyTutorialState") << "The last page has not been seen.";
    beginner.PlayUntil("TournamentState");
    EXPECT_TRUE(game.Context().Application.OnboardingContext.WasSynergyIntroduced());
    beginner.PlayUntil("BattleState");
}

TEST(Lessons, AnAssassinOverTheBoardShowsWhereItWillLand)
{
    PlayedGame game;
    game.WaitForHome();
    const Config::Catalogs& catalogs = game.Context().Application.Catalogs;
    for (const char* assassin : {"ForestAssassin", "ShadowAssassin"}) // Assassins jump only if there are two of them.
        Logic::ObtainChampion(PlayerOf(game), Need(catalogs.ChampionsCatalog->GetEntry(assassin)));
    game.Tap("Battle");
    Beginner(game).PlayUntil("TournamentState");
    game.WaitUntilAtRest();
    Beginner(game).Place("ShadowAssassin", 2, 0);

    const auto& board = *As<Controllers::TournamentStateController>(game.Machine().CurrentState());
    const QPoint card =
        game.test.CenterOf(Need(board.ArmyPlacement().ChampionPanel().GetChampionCard("ForestAssassin")));
    const QPoint tile = PointOfTile(game, 3, 3);
    const int firstRowOfTheEnemy = PointOfTile(game, 3, 4).y();
    const auto leadsToTheEnemy = [&](const Views::BezierLineComponent* line)
    { return line->endPoint && game.test.CenterOf(*line->endPoint).y() <= firstRowOfTheEnemy; };
    const auto isArcShown = [&]
    { return std::ranges::any_of(game.FindAll<Views::BezierLineComponent>(), leadsToTheEnemy); };

    // The player drags the card of an assassin to a tile.
    game.test.Press(card);
    game.test.Move(tile);
    game.WaitUntil(isArcShown, "the arc of the jump");
    game.test.Release(tile);
    EXPECT_FALSE(isArcShown());

    // Then the player drags this assassin from its tile to the other one, so that they change places.
    game.Pass(0.5);
    game.test.Press(tile);
    game.test.Move(PointOfTile(game, 2, 0));
    game.WaitUntil(isArcShown, "the arc from the other assassin's tile");
}

}

}
