#include "Tools.Wanderer/ButtonTour.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Wandering
{

namespace
{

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

}

}
