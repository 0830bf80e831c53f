#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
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
#include "Tovrask.Bravadon.Views/Onboarding/ChampionIntroductionTutorialStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/Dimming.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

Data::PlayerUserData& PlayerOf(const PlayedGame& game) { return game.Player(); }

bool IsHandShown(const PlayedGame& game)
{
    const auto* hand = game.Find<Views::TutorialHandUiView>();
    return hand && hand->Visible();
}

// Returns whether an arc shows the jump of an assassin to the enemy's half of the board.
bool IsJumpShown(const PlayedGame& game)
{
    const int firstRowOfTheEnemy = PointOfTile(game, 3, 4).y();
    const auto leadsToTheEnemy = [&](const Views::BezierLineComponent* line)
    { return line->endPoint && game.test.CenterOf(*line->endPoint).y() <= firstRowOfTheEnemy; };
    return std::ranges::any_of(game.FindAll<Views::BezierLineComponent>(), leadsToTheEnemy);
}

// Places the champions in a formation that loses the third stage. From now on, the player ignores the formations that
// the game suggests.
void PlaceLosingArmy(const PlayedGame& game, Beginner& beginner)
{
    BoardOf(game).Model().ClearPlayerFormation();
    beginner.Place("EmpireKnight", 1, 1);
    beginner.Place("EmpireBlademaster", 3, 1);
    beginner.Place("EmpireRanger", 1, 3);
    beginner.Place("ForestPriest", 2, 3);
    beginner.heedsHints = false;
}

TEST(Lessons, TheFirstLessonShowsHowToPlaceAChampion)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil("SpeechDialogState"); // a welcome
    beginner.GoOn();
    EXPECT_TRUE(game.Find<Views::ChampionIntroductionTutorialStateUiView>());
    EXPECT_EQ(game.Screen(), "SpeechDialogState") << "A speech introduces the champions that the screen shows.";

    beginner.PlayUntil("TournamentState");
    game.WaitUntil([&] { return IsHandShown(game); }, "the hand");
    EXPECT_TRUE(game.Find<Views::TutorialOverlayMeshComponent>()) << "The rest of the screen must be dark.";

    // The player follows the hand, which moves from a card to a tile.
    const auto& hand = *game.Find<Views::TutorialHandUiView>();
    const QPoint card = hand.mapToScene(hand.StartPosition()).toPoint();
    const QPoint tile = hand.mapToScene(hand.EndPosition()).toPoint();
    game.test.Press(card);
    game.test.Move(tile);
    game.Step(0.1);
    EXPECT_FALSE(IsHandShown(game)) << "The hand would cover the champion at the player's finger.";
    game.test.Release(tile);
    EXPECT_EQ(game.Player().Army->Champions.size(), 1u) << "The hand has shown how to place a champion.";
}

TEST(Lessons, TheGameHelpsOnlyAfterTheSecondDefeat)
{
    PlayedGame game({}, {.playsPrologue = true});
    Beginner beginner(game);
    beginner.PlayUntil([&] { return game.Player().Onboarding->PrologueStage == 2; });
    beginner.PlayUntil("TournamentState");
    game.WaitUntilAtRest();

    PlaceLosingArmy(game, beginner);
    beginner.PlayUntil("BattleOverState");

    // The player taps "Continue" once too often.
    const auto tap = [&]
    {
        TapTheFoot(game);
        game.Pass(0.5);
    };
    while (game.Screen() != "TournamentState")
        tap();
    tap();
    EXPECT_EQ(game.Screen(), "TournamentState") << "This tap must not start the next battle.";
    EXPECT_EQ(game.Player().Army->Champions.size(), 4u) << "After the first defeat, the champions keep their places.";

    // For 15 seconds, the player can look for a better formation.
    game.Pass(10);
    EXPECT_EQ(game.Screen(), "TournamentState");
    EXPECT_FALSE(IsHandShown(game)) << "The hand would ask the player to repeat the same battle.";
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
    // In most tests, the player has already had this lesson.
    PlayerOf(game).Onboarding->DoneOnboardingSteps.Remove("onboarding_synergies");
    PlayerOf(game).League->UnlockedLeagues.Add("UndeadLeague");
    game.StartTournament();
    EXPECT_FALSE(game.Context().Application.OnboardingContext.ShouldIntroduceSynergies())
        << "The lesson must not begin in the second league.";

    PlayerOf(game).League->UnlockedLeagues.Add("ForestLeague");
    game.Present(Controllers::NewTournamentResumeState); // opens a new board
    Beginner beginner(game);
    beginner.PlayUntil("SynergyTutorialState");
    game.PressBack();
    EXPECT_EQ(game.Screen(), "SynergyTutorialState") << "The player must see all pages first.";
    game.WaitUntil([&] { return IsHandShown(game); }, "the hand at the button for the next page");
    beginner.GoOn();
    game.WaitForScreen("SpeechDialogState"); // A speaker says where the board shows the synergies.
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

    // The player drags the card of the other assassin to a tile.
    const auto& cards = BoardOf(game).ArmyPlacement().ChampionPanel();
    const QPoint tile = PointOfTile(game, 3, 3);
    game.test.Press(game.test.CenterOf(Need(cards.GetChampionCard("ForestAssassin"))));
    game.test.Move(tile);
    game.WaitUntil([&] { return IsJumpShown(game); }, "the arc of the jump");
    game.test.Release(tile);
    EXPECT_FALSE(IsJumpShown(game));

    // Then the player drags this assassin to the tile of the first one, so that they change places.
    game.Pass(0.5);
    game.test.Press(tile);
    game.test.Move(PointOfTile(game, 2, 0));
    game.WaitUntil([&] { return IsJumpShown(game); }, "the arc from the other assassin's tile");
}

}

}
