#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(Heroes, TheOneInTheArenaLeadsToAllAlsoToThoseWhoAreToBeWon)
{
    PlayedGame game;
    const auto& home = game.WaitFor<Views::HomeStateUiView>();
    const Data::PlayerUserData& player = game.Player();
    const std::string hero = player.Army->Hero->Id;
    game.test.Step(90);
    game.test.Tap(home); // He stands in the middle.

    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    details.SelectionPanel().OnHeroChanged.Raise("LavaHero");
    game.test.Step(60);
    EXPECT_THROW(game.Tap("Choose"), ArgumentException);
    details.OnUpgradeButtonClicked().Raise();
    EXPECT_FALSE(Logic::IsHeroUnlocked(player, "LavaHero"));

    for (const auto& [id, balance] : player.Currencies)
        balance->SetBalance(100); // also cards
    details.OnScreenExitButtonClicked().Raise();
    game.test.Step(60);
    EXPECT_EQ(player.Army->Hero->Id, hero);
    EXPECT_TRUE(player.Heroes.At(hero)->BecameUpgradableOn) << "he glows";
}

}
