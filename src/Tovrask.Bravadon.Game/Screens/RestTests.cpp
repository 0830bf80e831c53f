#include "Tovrask.Bravadon.Controllers/Album/AlbumScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PictureCount.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// The hero of the home screen is animated below the page. This animation must not cause new drawings.
TEST(Rest, AStillPageIsNotDrawnAgain)
{
    PlayedGame game({}, {.draws = true});
    const auto countPictures = [&game](int frames) { return CountPictures(game, frames, /*frameSeconds=*/0.1); };
    game.WaitForHome();
    game.WaitUntilAtRest();
    EXPECT_EQ(countPictures(20), 20) << "On the home screen, the hero moves in each frame.";

    for (const auto newPage : {&Controllers::NewSettingsState, &Controllers::NewAlbumState})
    {
        game.Push(newPage);
        game.WaitUntilAtRest();
        game.Pass(1); // Without this pause, the album is still drawn a few times.
        EXPECT_EQ(countPictures(100), 0) << "Nothing moves on " << game.Screen() << ", which covers the hero.";
        game.PressBack();
        game.WaitForHome();
        EXPECT_EQ(countPictures(20), 20) << "The hero is visible again.";
    }
}

}

}
