#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(CurrencyBar, CountsToTheEndHoweverLongAFrameTakes)
{
    PlayedGame game;
    for (int frame = 0; frame < 60; frame++)
        game.Step(0.23);

    const auto holders = game.WaitFor<Views::CurrencyStatusUiView>().CurrencyHolders();
    EXPECT_EQ(holders[1]->Find<Host::TextComponent>()->Text(), "500");
    EXPECT_EQ(holders[2]->Find<Host::TextComponent>()->Text(), "50");
}

}
