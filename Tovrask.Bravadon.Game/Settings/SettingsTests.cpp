#include "Host/Quality.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class SettingsTest : public testing::Test
{
protected:
    ~SettingsTest() override { Host::SetQuality(Host::Quality::Medium); }

    void OpenFromHome()
    {
        game->WaitFor<Views::HomeStateUiView>();
        game->Tap(game->WaitFor<Views::CurrencyStatusUiView>(), "optionsButton");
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
    ASSERT_EQ(switches.size(), 2u);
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
    game->WaitFor<Views::HomeStateUiView>();

    const Host::Testing::MemoryFiles files = game->Files(); // The game is killed.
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
}

// A screen of the navigation bar.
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
    game->WaitFor<Views::HomeStateUiView>();
    leave();
    game->StartTournament();
    leave();
    game->WaitFor<Views::TournamentStateUiView>();
}

TEST_F(SettingsTest, TheBoardLeadsToTheLegalTextsAndBack)
{
    game->StartTournament();
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "optionsButton");
    game->WaitFor<Views::SettingsStateUiView>();
    game->Tap("Legal");
    auto& legal = game->WaitFor<Views::SettingsLegalStateUiView>();
    game->Tap("Licences");
    EXPECT_NE(legal.NoticeText().find("Nunito"), std::string::npos);
    game->PressBack();
    game->PressBack();
    game->WaitUntilGone<Views::SettingsStateUiView>();
    game->StartBattle();
}

}

}
