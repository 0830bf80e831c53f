#include "Tools.Wanderer/ButtonTour.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Visits.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Wandering
{

using Tovrask::Bravadon::Game::PlayedGame;

namespace
{

// Presses all buttons of the popup, or until a button closes it. Returns false if there is no new button.
bool TryPressButtonsOfPopup(PlayedGame& game, ButtonTour& tour)
{
    const std::string popup = game.Screen();
    bool hasPressed = false;
    while (game.Screen() == popup && tour.TryPressNew(game))
        hasPressed = true;
    return hasPressed;
}

// Opens each popup again and again, because most buttons close it.
void PressButtonsOfPopups(PlayedGame& game, ButtonTour& tour)
{
    bool hasNewButtons = true;
    while (hasNewButtons)
    {
        hasNewButtons = false;
        VisitPopups(game,
            [&](const std::string& name, const std::function<void()>& open)
            {
                if (name == "PushReviveState") // Its button only works in a dungeon.
                    return;

                game.WaitUntilReady();
                open();
                game.WaitUntilReady();
                // The screens below the popups are destinations.
                const bool isPopup = !Tovrask::Bravadon::Controllers::IsDestination(game.Screen());
                if (isPopup && TryPressButtonsOfPopup(game, tour))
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
    PressButtonsOfPopups(wanderer.Game(), tour);
    // The player cannot interrupt the loading, and must choose one of the saved players.
    const std::vector<std::string> intended = {"LoadingState: the Back key", "RestoreState: the Back key"};
    EXPECT_EQ(tour.WithoutEffect(), intended) << "Nothing happens when a player presses one of the other buttons.";
    EXPECT_GT(tour.PressedCount(), 70u) << "The tour has reached only a part of the popups.";
}

}

}
