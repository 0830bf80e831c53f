#include "Host/Http.h"
#include "Host/Quality.h"
#include "Host/Testing/FakeDevice.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleGroupComponent.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
#include "Tovrask.Bravadon.Views/Profile/CountryScrollerUiView.h"
#include "Tovrask.Bravadon.Views/Settings/OptionsMenuStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/RedeemCodeStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// A settings screen that behaves like a screen of the navigation bar.
struct RootScreen : Controllers::SettingsStateController
{
    using SettingsStateController::SettingsStateController;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::NavigationalSettings{}; }
};

class SettingsTest : public testing::Test
{
protected:
    ~SettingsTest() override { Host::SetQuality(Host::Quality::Medium); }

    void ScrollToEnd()
    {
        game->WaitUntilAtRest();
        game->test.Drag({10, 800}, {10, 300});
    }

    void OpenLegal()
    {
        ScrollToEnd();
        game->Tap("Legal");
    }

    Views::SettingsStateUiView& OpenFromHome()
    {
        game->WaitForHome();
        game->Tap(game->WaitFor<Views::CurrencyStatusUiView>(), "optionsButton");
        game->Tap("Settings");
        return game->WaitFor<Views::SettingsStateUiView>();
    }

    // Closes all other screens.
    void PresentRootScreen()
    {
        game->Present(
            [](Controllers::Context& context) -> Controllers::State { return std::make_shared<RootScreen>(context); });
        game->WaitFor<Views::SettingsStateUiView>();
    }

    static bool IsOn(const Views::SettingsStateUiView& settings, const char* toggle)
    {
        return settings.property(toggle).value<Views::ToggleComponent*>()->State();
    }

    const Host::Testing::FakeDevice& Device() const
    {
        return static_cast<const Host::Testing::FakeDevice&>(*game->test.platform.device);
    }

    const std::vector<std::string>& OpenedLinks() const { return Device().openedLinks; }

    struct Volumes
    {
        float music;
        float sounds;
    };

    void ExpectVolumes(Volumes expected)
    {
        EXPECT_EQ(game->test.platform.audio.Volume("Music"), expected.music);
        EXPECT_EQ(game->test.platform.audio.Volume("SFX"), expected.sounds);
    }

    std::optional<PlayedGame> game{std::in_place};
};

TEST_F(SettingsTest, ChangesApplyAtOnceAndSurviveARestart)
{
    constexpr float On = 0; // decibels
    constexpr float Off = -80;
    const auto& settings = OpenFromHome();
    ExpectVolumes({.music = On, .sounds = On});

    // Turns notifications and music off, and sounds off and on again. Chooses few effects.
    game->Tap(settings, "notificationsToggle");
    game->Tap(settings, "musicToggle");
    ExpectVolumes({.music = Off, .sounds = On});
    game->Tap(settings, "sfxToggle");
    ExpectVolumes({.music = Off, .sounds = Off});
    game->WaitUntilAtRest();
    game->Tap(settings, "sfxToggle");
    ExpectVolumes({.music = Off, .sounds = On});
    game->Tap("Low");
    const double fewParticles = Host::ParticleShare();
    EXPECT_LT(fewParticles, 1) << "The game shows only some of the particles.";
    game->PressBack();
    game->WaitForHome();

    // Simulates that the game is killed: only these files remain.
    const Host::Testing::MemoryFiles files = game->Files();
    game.reset();
    Host::SetQuality(Host::Quality::Medium);
    game.emplace(files);

    const auto& settingsAfterRestart = OpenFromHome();
    ExpectVolumes({.music = Off, .sounds = On});
    EXPECT_EQ(Host::ParticleShare(), fewParticles);
    EXPECT_TRUE(game->Player().Settings->Quality->ForcedQuality) << "The game must not choose another quality itself.";
    EXPECT_FALSE(IsOn(settingsAfterRestart, "musicToggle"));
    EXPECT_TRUE(IsOn(settingsAfterRestart, "sfxToggle"));
    EXPECT_FALSE(IsOn(settingsAfterRestart, "notificationsToggle"));
    const auto& effects = *settingsAfterRestart.property("qualityToggleGroup").value<Views::ToggleGroupComponent*>();
    EXPECT_EQ(effects.CurrentState(), 0) << "\"Few\" is the first button.";
}

TEST_F(SettingsTest, FriendRequestsCannotBeChangedOffline)
{
    game->WaitForHome();
    Logic::SocialContext& social = *game->Context().Application.Social;
    game->WaitUntil([&] { return social.IsSocialAvailable(); }, "the connection");
    const auto& settings = OpenFromHome();
    ASSERT_TRUE(IsOn(settings, "friendRequestsToggle"));

    game->Tap(settings, "friendRequestsToggle");
    game->WaitUntilAtRest();
    EXPECT_FALSE(social.SocialUser.AreFriendsRequestsEnabled()) << "With a connection, the player can refuse requests.";

    social.MessageHandler.CloseConnection();
    game->Tap(settings, "friendRequestsToggle");
    game->Tap("OK"); // closes the error message
    game->WaitUntilAtRest();
    EXPECT_FALSE(IsOn(settings, "friendRequestsToggle")) << "The toggle must return to its old position.";
    EXPECT_FALSE(social.SocialUser.AreFriendsRequestsEnabled());
}

// Below a root screen, there is no other screen to which the back key could return.
TEST_F(SettingsTest, BackKeyReturnsToHomeOrTheTournament)
{
    game->WaitForHome();
    PresentRootScreen();
    game->PressBack();
    game->WaitForHome();

    game->StartTournament();
    PresentRootScreen();
    game->PressBack();
    game->WaitForBoard();
}

TEST_F(SettingsTest, TheMenuOfTheBoardStaysAtItsGearInAResizedWindow)
{
    game->StartTournament();
    const auto& header = game->WaitFor<Views::TournamentHeaderUiView>();
    game->Tap(header, "optionsButton");
    const auto& menu = game->WaitFor<Views::OptionsMenuStateUiView>();
    const auto gearOf = [&](const QObject& view)
    { return game->test.CenterOf(*view.property("optionsButton").value<QQuickItem*>()); };
    for (const QSize window : {QSize(960, 1280), QSize(720, 1280)})
    {
        game->test.Resize(window);
        game->Pass(0.5);
        EXPECT_EQ(gearOf(menu), gearOf(header)) << "in a window with a width of " << window.width();
    }
}

TEST_F(SettingsTest, LegalTextsCanBeReadDuringATournament)
{
    game->StartTournament();
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "optionsButton");
    game->Tap("Settings");
    game->WaitFor<Views::SettingsStateUiView>();
    OpenLegal();
    game->Tap("Terms of use");
    game->Tap("Privacy");
    game->Tap("Read more");
    game->PressBack(); // closes the privacy notice
    EXPECT_EQ(OpenedLinks().size(), 2u);
    for (const std::string& link : OpenedLinks())
        EXPECT_EQ(game->Server().AnswerTo({.url = link}).status, 200) << "The linked page must exist.";

    game->Tap("Licences");
    EXPECT_TRUE(std::ranges::any_of(game->FindAll<Host::TextComponent>(),
        [](auto* text) { return text->Text().find("Nunito") != std::string::npos; }))
        << "The licences must name the game's font.";

    game->PressBack(); // closes the licences
    game->PressBack(); // closes the legal screen
    game->PressBack(); // closes the settings
    game->WaitUntilGone<Views::SettingsStateUiView>();
    game->StartBattle();
}

TEST_F(SettingsTest, ChangingTheCountryReloadsTheConfiguration)
{
    OpenFromHome();
    OpenLegal();
    game->Tap("Choose a country");
    EXPECT_EQ(game->WaitFor<Views::CountryScrollerCell>().CountryName(), "Afghanistan")
        << "The countries are in alphabetical order.";
    game->Tap("Albania");
    EXPECT_EQ(game->Context().ManagerFactory.CountryCodeOverrideManager.CountryCode(), "AL");
    const auto countLoads = [this] { return game->Http().CountRequests("v3/config"); };
    const int loadsBefore = countLoads();

    game->PressBack(); // closes the list of countries
    EXPECT_TRUE(game->Shows("Albania")) << "The button shows the new country.";
    game->PressBack(); // returns to the settings, which load the new configuration
    game->WaitUntil([this] { return game->Machine().CurrentState()->Id() == "LoadingState"; }, "the loading screen");
    OpenLegal(); // After the loading, the player can use the settings again.
    EXPECT_EQ(countLoads(), loadsBefore + 1);
}

TEST_F(SettingsTest, ATapCopiesThePlayersId)
{
    const auto& settings = OpenFromHome();
    ScrollToEnd();
    game->Tap(settings, "versionLink"); // shows the id
    game->Tap(settings, "uidLink");
    EXPECT_EQ(Device().copiedText, Nimbrel::AppPlugin::Uid());
}

TEST_F(SettingsTest, TheGameAsksForNoSecondRating)
{
    game->WaitForHome();
    const auto& backend = *game->Context().Application.Configurations.InitializationConfig;
    backend.ApplicationConfiguration->RateThisAppOverride = true; // PlayedGame has switched the question off.
    game->Player().SetNumberOfTournamentsPlayed(1);
    game->Player().LastTournamentPlacement = 1; // The game only asks after a good tournament.
    game->Present(Controllers::NewHomeState);
    game->WaitForScreen("RateThisAppState");
    game->Tap("Rate it");
    EXPECT_EQ(OpenedLinks(), std::vector{backend.RateThisAppUrl});

    game->Player().RateThisApp->RateLastSeenAtTournament = 0; // as if the game had never asked
    game->Present(Controllers::NewHomeState);
    game->WaitUntilAtRest();
    EXPECT_EQ(game->Screen(), "HomeState");
}

TEST_F(SettingsTest, OnlyValidGiftCodesGiveRewards)
{
    OpenFromHome();
    game->Tap("Gift code");
    auto& redeem = game->WaitFor<Views::RedeemCodeStateUiView>();
    const auto errorText = [&] { return redeem.property("tooltipErrorText").value<Host::TextComponent*>()->Text(); };
    const int gems = Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency");

    game->Type("DULL");                    // There is no such code.
    game->test.ReleaseKey(Qt::Key_Return); // does the same as the button "Claim"
    game->WaitUntil([&] { return !errorText().empty(); }, "the error");
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems);

    game->Type("Shi ny!"); // The code is SHINY. The input field leaves out the space and the exclamation mark.
    game->Tap("Claim");
    game->WaitForScreen("RewardGridState");
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems + 40)
        << "The server gives 40 gems for this code.";
}

}

}
