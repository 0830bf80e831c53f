#include "Host/Quality.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/Connection/BlockingSpinnerStateController.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Monitors/DrawCallCheckerController.h"
#include "Tovrask.Bravadon.Controllers/Monitors/LoadedScreenBundleChecker.h"
#include "Tovrask.Bravadon.Controllers/Monitors/UserUidMonitor.h"
#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"
#include "Tovrask.Bravadon.Controllers/Screens/EventBasedAutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Views/PreRegistration/PreRegistrationStateUiView.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

TEST(Startup, ShowsEachStepOfItsProgress)
{
    PlayedGame game;
    std::vector<float> seen;
    auto& startup = *As<Controllers::StartupStateController>(game.Machine().CurrentState());
    startup.OnProgressUpdated.Add([&](float progress) { seen.push_back(progress); });
    game.WaitUntil([&] { return game.Scene().HasStarted(); }, "the start");
    // The step 0.1 comes before the test can listen. There is no step 0.3.
    EXPECT_EQ(seen, (std::vector<float>{0.2f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1}));
}

// The test fails if an error occurs while the game closes.
TEST(Startup, TheGameCanBeClosedAtAnyMoment)
{
    bool hasStarted = false;
    for (int frames = 0; !hasStarted; frames += 2) // Each game runs for two frames more than the game before.
    {
        PlayedGame game;
        for (int frame = 0; frame < frames; ++frame)
            game.Step(1.0 / 60);
        hasStarted = game.Scene().HasStarted();
        game.Close();
    }
}

// The date of the device can be changed, but the server always answers with the correct date.
class WrongDateTest : public testing::Test
{
protected:
    void Start(const Host::Testing::MemoryFiles& files = {})
    {
        game.emplace(files);
        game->Http().onSent = [this](const std::string& path, LocalServer::Trouble& trouble)
        {
            if (path.ends_with("v3/config"))
                trouble.changesBody = [this](std::string& body) { RepeatFirstAnswer(body); };
        };
        game->WaitForHome();
    }

    void StartAgainAfterMovingTheDate(int days)
    {
        Host::Testing::MemoryFiles files = game->Close();
        game.reset();
        PlayedGame::PassTime(files, TimeSpan::FromDays(days));
        Start(files);
    }

    // Returns everything that ends on some date: the battle pass, the daily and weekly rewards, and the dungeon.
    std::string DescribeTemporaryThings() const
    {
        const Data::PlayerUserData& player = game->Player();
        const Data::BattlePassData& pass = *player.BattlePass;
        return Format("{0} {1}, {2} {3}, {4}", pass.Id, pass.HasPremium, *player.NextDailyRewardResetTime,
            *player.NextWeeklyResetTime, player.Events->DungeonEvent->Guid);
    }

    std::optional<PlayedGame> game;

private:
    void RepeatFirstAnswer(std::string& body)
    {
        if (firstAnswer.empty())
            firstAnswer = body;
        body = firstAnswer;
    }

    std::string firstAnswer;
};

// From the first screen on, the game uses the server's time instead of the device's.
TEST_F(WrongDateTest, AWrongDateOfTheDeviceEndsNothing)
{
    Start();
    ReachEvents(*game);
    ReachQuests(*game);
    game->Player().BattlePass->HasPremium = true;
    const std::string before = DescribeTemporaryThings();

    for (const int days : {70, -200, 130}) // The last step returns to the correct date.
    {
        StartAgainAfterMovingTheDate(days);
        EXPECT_EQ(DescribeTemporaryThings(), before) << days;
    }
}

TEST(Startup, IncompleteServerTablesDoNotStopTheGame)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"champions without levels", "BRAVADON_CHAMPION_UPGRADES", "[]"},
        {"heroes without levels", "BRAVADON_HERO_UPGRADES", "[]"},
        {"a league reward without values", "BRAVADON_LEAGUE_INTERMEDIATE_REWARDS", "[{}]"},
        {"a vault without values", "BRAVADON_VAULT", "{}"},
        {"opponents without balancing", "CASUAL_TOURNAMENT_BALANCING", "{}"},
        {"balancing with too few values", "CASUAL_TOURNAMENT_BALANCING", R"({"pLPP": [1], "dPL": [{}], "pBL": [{}]})"},
    };
    for (const auto& [name, type, table] : cases)
    {
        PlayedGame game;
        game.Server().Feature<LocalServer::ConfigurationRoutes>().PublishItem(type, table);
        EXPECT_NO_THROW(game.StartTournament()) << name;
    }
}

// Tests of a game that has already started.
using RunningGameTest = RewardsTest;

TEST_F(RunningGameTest, PendingPopupsOpenBeforeTheHomeScreen)
{
    Nimbrel::CompliancePlugin& compliance = Nimbrel::NimbrelContext::Instance().CompliancePlugin;
    Player().DebugData.AddConfigurationValidationFailMessage("A table is wrong.");
    Player().AppliedAdjustment = true; // The support team has given something to the player.
    Player().Notifications->AskForAuthorization = true;
    compliance.OnPreferenceCollectionReady.Raise(); // The player must answer questions about privacy.
    game.Scene().StartAgain();

    game.Tap("ACKNOWLEDGE"); // closes the message about the wrong table
    game.WaitForScreen("ComplianceState");
    game.PressBack();
    game.WaitForScreen("ComplianceState"); // The player must make a choice.
    compliance.OnUserCompliancePreferencesCollected.Raise();
    game.Tap("Confirm"); // closes the message of the support team
    game.WaitUntil([&] { return Player().Notifications->AskedForAuthorization; }, "the request for notifications");
    game.WaitForScreen("HomeState");
}

TEST_F(RunningGameTest, HomeLoadsANewConfigurationOnce)
{
    const auto countLoads = [this] { return game.Http().CountRequests("v3/config"); };
    const int loadsBefore = countLoads();
    game.Server().Feature<LocalServer::ConfigurationRoutes>().configuration->ReportingId = "new";
    Context().ManagerFactory.BackendConfigurationManager.OnNewConfigurationDownload.Raise();

    game.Present(Controllers::NewHomeState);
    game.WaitUntil([&] { return Machine().CurrentState()->Id() == "LoadingState"; }, "the loading screen");
    game.WaitForScreen("HomeState");
    EXPECT_EQ(Context().Application.Configurations.InitializationConfig->ReportingId, "new");
    EXPECT_EQ(countLoads(), loadsBefore + 1);
    EXPECT_FALSE(Context().BackendConfigurationsProvider.ReloadConfigurationsRequired());
}

TEST_F(RunningGameTest, LowMemoryDoesNotStopTheGame)
{
    game.test.platform.events.WarnOfLowMemory(); // on the home screen
    game.StartTournament();
    game.test.platform.events.WarnOfLowMemory(); // on the board
    game.StartBattle();
}

TEST_F(RunningGameTest, PreRegistrationGiftIsGivenOnce)
{
    const int gold = Gold();
    Player().HasPreRegistrationReward = true;
    game.Scene().StartAgain();
    game.WaitFor<Views::PreRegistrationStateUiView>();
    game.PressBack();
    game.WaitFor<Views::ChestStateUiView>();
    TapThroughRewards();
    game.WaitForScreen("HomeState");
    EXPECT_FALSE(Player().HasPreRegistrationReward);
    const int goldWithGift = Gold();
    EXPECT_GT(goldWithGift, gold);

    game.Scene().StartAgain();
    game.WaitForScreen("HomeState"); // without the gift's screen
    EXPECT_EQ(Gold(), goldWithGift);
}

TEST_F(RunningGameTest, ACoveredSpinnerHidesAfterTheMessageCloses)
{
    const auto spinner =
        std::make_shared<Controllers::BlockingSpinnerStateController>(*Machine().CurrentState(), Context());
    Machine().CurrentState()->PushState(spinner);
    game.WaitForScreen("BlockingSpinnerState");
    spinner->PushState(Controllers::MessageBoxFactory::CreateResumeTournamentMessage(Context()));
    game.WaitForScreen("MessageBoxState");
    spinner->Hide();
    game.Tap("OK");
    game.WaitForScreen("HomeState");
}

TEST_F(RunningGameTest, ASpinnerMayHideDuringATransition)
{
    // A message covers the spinner while the spinner is still opening.
    for (int framesUntilHidden = 0; framesUntilHidden < 8; ++framesUntilHidden)
    {
        const auto spinner =
            std::make_shared<Controllers::BlockingSpinnerStateController>(*Machine().CurrentState(), Context());
        Machine().CurrentState()->PushState(spinner);
        game.WaitUntil([&] { return Machine().CurrentState() == spinner.get(); }, "the spinner");
        spinner->PushState(Controllers::MessageBoxFactory::CreateResumeTournamentMessage(Context()));
        for (int frame = 0; frame < framesUntilHidden; ++frame)
            game.Step(0.02);
        EXPECT_NO_THROW(spinner->Hide()) << framesUntilHidden;
        game.WaitForScreen("MessageBoxState");
        game.Tap("OK");
        game.WaitForScreen("HomeState");
    }
}

TEST_F(RunningGameTest, LoadingMayEndDuringATransition)
{
    // A message covers the loading popup while the popup is still opening.
    for (int framesUntilLoaded = 0; framesUntilLoaded < 8; ++framesUntilLoaded)
    {
        const TaskSource<Logic::LoaderResult> loading;
        const auto popup = Controllers::NewLoadingState(
            Context(), {.AsyncLoader = [loading] { return loading.GetTask(); }, .LoaderName = "Test"});
        Machine().CurrentState()->PushState(popup);
        game.WaitUntil([&] { return Machine().CurrentState() == popup.get(); }, "the popup");
        popup->PushState(Controllers::MessageBoxFactory::CreateResumeTournamentMessage(Context()));
        for (int frame = 0; frame < framesUntilLoaded; ++frame)
            game.Step(0.02);
        loading.SetResult(Logic::LoaderResult::Succeeded);
        game.WaitForScreen("MessageBoxState");
        game.Tap("OK");
        game.WaitForScreen("HomeState");
    }
}

TEST_F(RunningGameTest, EventBasedAutoOpenNeedsOnlyItsScreenInFront)
{
    Event<> event;
    int shown = 0;
    const Controllers::EventBasedAutoOpen entry(
        Machine(), event, /*stateId=*/"", /*isWanted=*/[] { return false; }, /*show=*/[&] { ++shown; });
    event.Raise();
    EXPECT_EQ(shown, 1) << "The event ignores the entry's condition.";

    game.PressBack();
    game.WaitForScreen("MessageBoxState"); // covers the home screen, to which the entry belongs
    event.Raise();
    EXPECT_EQ(shown, 1) << "Behind another screen, nothing opens.";
}

TEST_F(RunningGameTest, SlowDevicesGetLowQualityByDefault)
{
    const Finally reset([] { Host::SetQuality(Host::Quality::Medium); });
    Data::QualitySettingsData quality;
    Context().QualitySettingsMonitor.UpdateQualitySettings(quality);
    EXPECT_FALSE(quality.DidEvaluateSession) << "The game has not measured enough frames yet.";

    Pass(20); // 30 frames in each second, which is slow

    quality.ForcedQuality = true; // The player has chosen the quality.
    Context().QualitySettingsMonitor.UpdateQualitySettings(quality);
    EXPECT_EQ(quality.QualitySettingsType, Data::QualitySettingsType::Medium)
        << "The game does not change this choice.";

    quality.ForcedQuality = false;
    Context().QualitySettingsMonitor.UpdateQualitySettings(quality);
    EXPECT_EQ(quality.QualitySettingsType, Data::QualitySettingsType::Low);
}

class SleepTest : public RunningGameTest
{
protected:
    static constexpr double FiveMinutes = 5 * 60;

    void Wait(double seconds) { game.Pass(seconds, /*frameSeconds=*/0.3); }

    static bool IsKeptAwake()
    {
        return As<Host::Testing::FakeDevice>(Host::Platform::Current().device.get())->isKeptAwake;
    }
};

TEST_F(SleepTest, DeviceStaysAwakeForFiveMinutes)
{
    EXPECT_TRUE(IsKeptAwake());
    Wait(FiveMinutes);
    EXPECT_FALSE(IsKeptAwake());

    game.test.Press({360, 36}); // any point
    game.Step(0.1);
    EXPECT_TRUE(IsKeptAwake()) << "Each touch keeps the device awake.";
    game.test.TakeTouchAway(); // as if a call interrupted the touch

    game.PressBack();
    game.WaitForScreen("MessageBoxState"); // This screen stops the game's time, but the device may still sleep.
    Wait(FiveMinutes - 10);
    EXPECT_TRUE(IsKeptAwake());
    Wait(10);
    EXPECT_FALSE(IsKeptAwake());
}

TEST_F(SleepTest, DeviceMaySleepWhileTheGameIsInTheBackground)
{
    Host::ApplicationEvents& events = game.test.platform.events;
    Wait(FiveMinutes);
    ASSERT_FALSE(IsKeptAwake());

    // The player opens another app, and returns to the game.
    events.SetPaused(true);
    events.SetPaused(false);
    game.Step(0.1);
    EXPECT_TRUE(IsKeptAwake());

    events.SetPaused(true); // No frame is drawn after this.
    EXPECT_FALSE(IsKeptAwake());
    events.SetPaused(false);
}

TEST(UserUidMonitor, ReportsAChangedIdOnce)
{
    const Host::Platform platform(
        std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(), nullptr);
    int reports = 0;
    const Host::LogListener log(
        [&](const Host::LogMessage& message) { reports += message.text.starts_with("Uid changed"); });
    for (const char* id : {"first", "another", "another"}) // Each start of the game creates a monitor.
        const Controllers::UserUidMonitor monitor([id] { return id; });
    EXPECT_EQ(reports, 1);
}

TEST_F(RunningGameTest, DevelopersAreWarnedOnceAboutALeakedBundle)
{
    const Controllers::LoadedScreenBundleChecker checker(Context(), Machine());
    const auto leak = game.resources.LoadAsset(AssetReference("views/Restore/RestoreState")); // of a closed screen
    game.Scene().StartAgain(); // The checker looks for leaks after each change of the screen.
    game.WaitUntil([this] { return game.Shows("INCORRECT BUNDLE DEPENDENCY"); }, "the warning");
    game.Tap("ACKNOWLEDGE"); // closes the warning, which is another change of the screen
    Pass(2);
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState") << "The warning must not come back.";
}

TEST_F(RunningGameTest, DevelopersAreWarnedAboutTooManyDrawCalls)
{
    // The home screen draws more items than the usual limit of 100.
    const Controllers::DrawCallCheckerController checker(Context(), Machine());
    game.WaitUntil([this] { return game.Shows("DRAW CALL LIMIT EXCEEDED"); }, "the warning");
    game.Tap("ACKNOWLEDGE"); // closes the warning
}

}

}
