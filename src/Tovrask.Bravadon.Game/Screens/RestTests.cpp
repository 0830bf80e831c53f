#include "Tovrask.Bravadon.Controllers/Album/AlbumScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PictureCount.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// The hero of the home screen is animated below the page. This animation must not cause new drawings.
TEST(Rest, APageThatStandsStillIsNotDrawnAgain)
{
    PlayedGame game({}, {.draws = true});
    game.WaitForHome();
    game.WaitUntilAtRest();
    EXPECT_EQ(CountPictures(game, 20, 0.1), 20);

    for (const auto newPage : {&Controllers::NewSettingsState, &Controllers::NewAlbumState})
    {
        game.Push(newPage);
        game.WaitUntilAtRest();
        game.Pass(1);
        EXPECT_EQ(CountPictures(game, 100, 0.1), 0) << game.Screen();
        game.PressBack();
        game.WaitForHome();
        EXPECT_EQ(CountPictures(game, 20, 0.1), 20);
    }
}

}

}
