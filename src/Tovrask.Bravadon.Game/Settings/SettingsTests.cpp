#include "Host/Http.h"
#include "Host/Quality.h"
#include "Host/Testing/FakeDevice.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
#include "Tovrask.Bravadon.Views/Settings/RedeemCodeStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class SettingsTest : public testing::Test
{
protected:
    ~SettingsTest() override { Host::SetQuality(Host::Quality::Medium); }

    void OpenLegal()
    {
        game->WaitUntilAtRest();
        game->test.Drag({10, 800}, {10, 300});
        game->Tap("Legal");
    }

    void OpenFromHome()
    {
        game->WaitForHome();
        game->Tap(game->WaitFor<Views::CurrencyStatusUiView>(), "optionsButton");
        game->Tap("Settings");
        game->WaitFor<Views::SettingsStateUiView>();
    }

    void ExpectVolumes(float music, float sounds)
    {
        EXPECT_EQ(game->test.platform.audio.Volume("Music"), music);
        EXPECT_EQ(game->test.platform.audio.Volume("SFX"), sounds);
    }

    std::optional<PlayedGame> game{std::in_place};
};

TEST_F(SettingsTest, WhatThePlayerSetsHoldsAtOnceAndAfterARestart)
{
    OpenFromHome();
    ExpectVolumes(0, 0);
    const auto switches = game->FindAll<Views::ToggleComponent>();
    ASSERT_EQ(switches.size(), 4u);
    game->Tap(*switches[2]);
    game->Tap(*switches[0]);
    ExpectVolumes(-80, 0);
    game->Tap(*switches[1]);
    ExpectVolumes(-80, -80);
    game->WaitUntilAtRest();
    game->Tap(*switches[1]);
    ExpectVolumes(-80, 0);
    game->Tap("Few");
    const double few = Host::ParticleShare();
    EXPECT_LT(few, 1);
    game->PressBack();
    game->WaitForHome();

    // Simulates that the game is killed: only these files remain.
    const Host::Testing::MemoryFiles files = game->Files();
    game.reset();
    Host::SetQuality(Host::Quality::Medium);
    game.emplace(files);
    OpenFromHome();
    ExpectVolumes(-80, 0);
    EXPECT_EQ(Host::ParticleShare(), few);
    EXPECT_TRUE(game->Player().Settings->Quality->ForcedQuality);
    const auto shown = game->FindAll<Views::ToggleComponent>();
    EXPECT_FALSE(shown[0]->State());
    EXPECT_TRUE(shown[1]->State());
    EXPECT_FALSE(shown[2]->State());
}

TEST_F(SettingsTest, FriendRequestsAreSwitchedOnlyWhileTheServerHearsIt)
{
    game->WaitForHome();
    Logic::SocialContext& social = *game->Context().Application.Social;
    game->WaitUntil([&] { return social.IsSocialAvailable(); });
    OpenFromHome();
    const Views::ToggleComponent& toggle = *game->FindAll<Views::ToggleComponent>().at(3);
    ASSERT_TRUE(toggle.State());
    game->Tap(toggle);
    game->WaitUntilAtRest();
    EXPECT_FALSE(social.SocialUser.AreFriendsRequestsEnabled());

    social.MessageHandler.CloseConnection();
    game->Tap(toggle);
    game->Tap("Okay");
    game->WaitUntilAtRest();
    EXPECT_FALSE(toggle.State());
    EXPECT_FALSE(social.SocialUser.AreFriendsRequestsEnabled());
}

// A settings screen that behaves like a screen of the navigation bar.
struct RootScreen : Controllers::SettingsStateController
{
    using SettingsStateController::SettingsStateController;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::NavigationalSettings{}; }
};

TEST_F(SettingsTest, FromAScreenOfTheBarTheBackKeyLeadsHomeOrToTheTournament)
{
    const auto leave = [&]
    {
        game->Present(
            [](Controllers::Context& context) -> Controllers::State { return std::make_shared<RootScreen>(context); });
        game->WaitFor<Views::SettingsStateUiView>();
        game->PressBack();
    };
    game->WaitForHome();
    leave();
    game->StartTournament();
    leave();
    game->WaitForBoard();
}

TEST_F(SettingsTest, TheBoardLeadsToTheLegalTextsAndBack)
{
    game->StartTournament();
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "optionsButton");
    game->Tap("Settings");
    game->WaitFor<Views::SettingsStateUiView>();
    OpenLegal();
    game->Tap("Terms of use");
    const auto& links = static_cast<Host::Testing::FakeDevice&>(*game->test.platform.device).openedLinks;
    ASSERT_EQ(links.size(), 1u);
    EXPECT_EQ(game->Server().AnswerTo({.url = links[0]}).status, 200);
    game->Tap("Licences");
    EXPECT_TRUE(std::ranges::any_of(game->FindAll<Host::TextComponent>(),
        [](auto* text) { return text->Text().find("Nunito") != std::string::npos; }));
    game->PressBack();
    game->PressBack();
    game->PressBack();
    game->WaitUntilGone<Views::SettingsStateUiView>();
    game->StartBattle();
}

TEST_F(SettingsTest, AnotherCountryLoadsTheConfigurationAgain)
{
    OpenFromHome();
    OpenLegal();
    auto& legal = game->WaitFor<Views::SettingsLegalStateUiView>();
    game->Tap(legal, "countrySelectorButton");
    game->Tap("Albania");
    EXPECT_EQ(game->Context().ManagerFactory.CountryCodeOverrideManager.CountryCode(), "AL");
    game->PressBack();
    game->PressBack();
    game->WaitUntil([this] { return game->Machine().CurrentState()->Id() == "LoadingState"; });
    OpenLegal();
}

TEST_F(SettingsTest, AGiftCodeGivesItsGoodsAndAWrongOneIsRefused)
{
    OpenFromHome();
    game->Tap("Gift code");
    auto& redeem = game->WaitFor<Views::RedeemCodeStateUiView>();
    const int gems = Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency");
    game->Type("DULL");
    game->Tap("Claim");
    game->WaitUntil([&] { return !redeem.property("tooltipErrorText").value<Host::TextComponent*>()->Text().empty(); });

    game->Type("Shi ny!");
    game->Tap("Claim");
    game->WaitUntil([this] { return game->Machine().CurrentState()->Id() == "RewardGridState"; });
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems + 40);
}

}

}
