/*
 * Plays the game up to its home screen and checks when the glow on the hero's portrait appears and
 * goes out. Both tests change the player's data directly and then return to the home screen, where
 * the glow is read again. A hero glows once its cards suffice for an upgrade, until the player has
 * opened and closed the hero's details.
 */
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(Heroes, AHeroWithEnoughCardsIsMarkedAtHome)
{
    PlayedGame game;
    const auto& home = game.WaitForHome();
    // The pointer is read again after the details have closed, so it relies on the home screen
    // staying alive beneath them.
    const auto* mark = home.HubUiView().HeroDetailsUiView().property("upgradableGlow").value<Host::SceneObject*>();
    EXPECT_FALSE(mark->IsActive());
    game.Tap(home, "heroButton");
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    const Data::PlayerUserData& player = game.Player();
    const Data::CharacterData& hero = *player.Heroes.At(player.Army->Hero->Id);
    EXPECT_FALSE(hero.BecameUpgradableOn);

    for (const auto& [id, balance] : player.Currencies)
        balance->SetBalance(100); // The hero's cards are one of the currencies.
    // The details were opened before the cards arrived, so this visit does not count as having
    // seen the upgrade.
    game.Tap(details, "exitButton");
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_TRUE(mark->IsActive());
    EXPECT_TRUE(hero.BecameUpgradableOn)
        << "The game compares this date with the player's last look at the hero's details.";
}

TEST(Heroes, AnotherUpgradableHeroIsMarkedUntilThePlayerLooks)
{
    PlayedGame game;
    // Looks up the portrait at each call, because Present puts a new home screen in place of the
    // one seen before.
    const auto isMarked = [&]
    {
        const auto& portrait = game.WaitForHome().HubUiView().HeroDetailsUiView();
        return portrait.property("upgradableGlow").value<Host::SceneObject*>()->IsActive();
    };
    game.WaitForHome();
    Logic::ApplicationContext& application = game.Context().Application;
    Logic::SetHeroLevel(game.Player(), "ForestHero", 1); // The hero of the Empire leads the army.
    application.Banker.GiveCurrency(
        {application.Catalogs.HeroesCatalog->GetEntry("ForestHero")->upgradeCurrency, /*amount=*/100});
    // The cards were given without any screen taking part, so a new home screen has to read them.
    game.Present(Controllers::NewHomeState);
    EXPECT_TRUE(isMarked()) << "The hero of the forest has enough cards for an upgrade.";

    game.Tap(game.WaitForHome(), "heroButton");
    game.Tap(game.WaitFor<Views::HeroDetailsStateUiView>(), "exitButton");
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_FALSE(isMarked()) << "The player has seen the hero's details.";
}

}
