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
    const std::string hero = game.Player().Army->Hero->Id;
    game.test.Tap(home); // taps the hero, which stands in the middle of the screen
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    game.Tap(details, "exitButton");
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(game.Player().Army->Hero->Id, hero) << "Looking at the details does not change the army.";
}

TEST(Heroes, AHeroWithEnoughCardsIsMarkedAtHome)
{
    PlayedGame game;
    game.Tap(game.WaitForHome(), "heroButton");
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    const Data::PlayerUserData& player = game.Player();
    const Data::CharacterData& hero = *player.Heroes.At(player.Army->Hero->Id);
    EXPECT_FALSE(hero.BecameUpgradableOn);

    for (const auto& [id, balance] : player.Currencies)
        balance->SetBalance(100); // The hero's cards are one of the currencies.
    game.Tap(details, "exitButton");
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_TRUE(hero.BecameUpgradableOn) << "The home screen marks heroes with this date.";
}

}
