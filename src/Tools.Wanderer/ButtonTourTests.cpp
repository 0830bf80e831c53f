#include "Tools.Wanderer/ButtonTour.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Visits.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Wandering
{

using Tovrask::Bravadon::Game::PlayedGame;

namespace
{

// Presses all new buttons of the current screen, until one of them opens another screen. Returns false if there is no
// new button.
bool TryPressButtonsOfScreen(PlayedGame& game, ButtonTour& tour)
{
    const std::string screen = game.Screen();
    bool hasPressed = false;
    while (game.Screen() == screen && tour.TryPressNew(game))
        hasPressed = true;
    return hasPressed;
}

// Presses the buttons of all screens that `visitAll` opens. Destinations are left out, because the test
// EveryButtonHasAnEffect covers them. Opens the screens again and again, because many buttons close their screen.
void PressButtonsOf(void (&visitAll)(PlayedGame&, const Visit&), PlayedGame& game, ButtonTour& tour)
{
    bool hasNewButtons = true;
    while (hasNewButtons)
    {
        hasNewButtons = false;
        visitAll(game,
            [&](const std::string& name, const std::function<void()>& open)
            {
                if (name == "PushReviveState") // The button of this popup only works in a dungeon.
                    return;

                game.WaitUntilReady();
                open();
                game.WaitUntilReady();
                const bool isDestination = Tovrask::Bravadon::Controllers::IsDestination(game.Screen());
                if (!isDestination && TryPressButtonsOfScreen(game, tour))
                    hasNewButtons = true;
            });
    }
}

TEST(ButtonTour, EveryButtonHasAnEffect)
{
    constexpr int LateInSeason = 16; // a day on which the battle pass has other offers
    ButtonTour tour;
    // The second game has other buttons, because its player has no guild and begins on another day.
    for (const bool isInGuild : {true, false})
    {
        Wanderer wanderer({.makesTrouble = false, .player = "Everything", .firstDay = isInGuild ? 0 : LateInSeason});
        wanderer.Walk(/*steps=*/1); // loads the player
        if (isInGuild)
            LocalServer::Testing::PutIntoGuild(wanderer.Game().Server(), Tovrask::Nimbrel::AppPlugin::Uid());
        tour.PressEverything(wanderer.Game());
    }
    EXPECT_EQ(tour.WithoutEffect(), std::vector<std::string>())
        << "Nothing happens when a player presses these buttons.";
    EXPECT_GT(tour.PressedCount(), 300u) << "The tour has reached only a part of the game.";
}

TEST(ButtonTour, EveryButtonOfAPopupHasAnEffect)
{
    Wanderer wanderer({.makesTrouble = false, .player = "Everything"});
    wanderer.Walk(/*steps=*/1); // loads the player
    ButtonTour tour;
    PressButtonsOf(VisitPopups, wanderer.Game(), tour);
    // The player cannot interrupt the loading, and must choose one of the saved players.
    const std::vector<std::string> intended = {"LoadingState: the Back key", "RestoreState: the Back key"};
    EXPECT_EQ(tour.WithoutEffect(), intended) << "Nothing happens when a player presses one of the other buttons.";
    EXPECT_GT(tour.PressedCount(), 70u) << "The tour has reached only a part of the popups.";
}

TEST(ButtonTour, EveryButtonOfAGuildHasAnEffect)
{
    Wanderer wanderer({.makesTrouble = false, .player = "Everything"});
    wanderer.Walk(/*steps=*/1); // loads the player
    LocalServer::Testing::PutIntoGuild(wanderer.Game().Server(), Tovrask::Nimbrel::AppPlugin::Uid());
    ButtonTour tour;
    PressButtonsOf(VisitGuild, wanderer.Game(), tour);
    EXPECT_EQ(tour.WithoutEffect(), std::vector<std::string>())
        << "Nothing happens when a player presses these buttons.";
    EXPECT_GT(tour.PressedCount(), 50u) << "The tour has reached only a part of the guild.";
}

TEST(ButtonTour, EveryButtonOfATournamentHasAnEffect)
{
    PlayedGame game;
    game.StartTournament();
    Tovrask::Bravadon::Game::Beginner beginner(game);
    ButtonTour tour;
    while (game.Screen() != "HomeState")
    {
        if (game.Screen() == "BattleRewardState") // Two battles show all screens of a tournament.
            Tovrask::Bravadon::Game::MakeNextBattleTheLast(game);
        if (!TryPressButtonsOfScreen(game, tour) && !TryGoBack(game))
            beginner.GoOn();
    }
    const std::vector<std::string> intended = {
        // The player must see each result and take each reward.
        "BattleRewardState: the Back key",
        "ChestState: the Back key",
        "HeroDetailsState: HeroSelectionPanel.qml list.area", // The only hero is already chosen.
        "RewardTrackState: the Back key",
        "TournamentLeaderboardState: the Back key",
        "TournamentRewardState: the Back key",
    };
    EXPECT_EQ(tour.WithoutEffect(), intended) << "Nothing happens when a player presses one of the other buttons.";
    EXPECT_GT(tour.PressedCount(), 60u) << "The tour has reached only a part of the tournament.";
}

}

}
