#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(Heroes, TheHeroInTheArenaOpensItsDetails)
{
    PlayedGame game;
    const auto& home = game.WaitForHome();
    const Data::PlayerUserData& player = game.Player();
    const std::string hero = player.Army->Hero->Id;
    game.test.Tap(home); // taps the hero, which stands in the middle of the screen

    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    for (const auto& [id, balance] : player.Currencies)
        balance->SetBalance(100); // The currencies include the hero's cards, so the hero can be upgraded now.
    game.Tap(details, "exitButton");
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(player.Army->Hero->Id, hero);
    EXPECT_TRUE(player.Heroes.At(hero)->BecameUpgradableOn) << "The hero is marked because he can be upgraded.";
}

}
