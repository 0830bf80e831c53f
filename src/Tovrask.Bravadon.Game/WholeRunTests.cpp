#include "LocalDevice/Surroundings.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// One device, on which the game is started several times.
class WholeRunTest : public testing::Test
{
protected:
    void Start()
    {
        PlayedGame::PassTime(files, TimeSpan::FromSeconds(10));
        game.emplace(files);
    }

    void Close()
    {
        files = game->Close();
        game.reset();
    }

    void LeaveFor(TimeSpan time)
    {
        game->test.platform.events.SetPaused(true);
        game->PassTime(time);
        game->test.platform.events.SetPaused(false);
    }

    int Gems() const { return Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"); }

    Host::Testing::MemoryFiles files; // the device's files while the game is closed
    std::optional<PlayedGame> game;
};

// Checks translations, the back key, purchases, sessions, analytics and crash reports in one long game. Its files are
// checked at the end.
TEST_F(WholeRunTest, AllServicesWorkTogether)
{
    Start();
    game->WaitUntil([this] { return game->Find<Views::LocalizedText>(); }, "the first text");
    const auto& connecting = *game->Find<Views::LocalizedText>();
    Localizer::Instance().ChangeLanguage("de");
    EXPECT_EQ(connecting.Text(), "Verbinde mit dem Server …") << "Visible texts change with the language.";
    Localizer::Instance().ChangeLanguage("en");

    game->WaitForHome();
    game->PressBack();
    game->WaitFor<Views::MessageBoxStateUiView>(); // asks whether to quit the game

    // Each event of the application causes an error. The player leaves the game for a while, so a new session begins.
    game->AllowReports("no paper");
    const Subscription broken = game->test.platform.events.OnEvent.Subscribe([] { throw IoException("no paper"); });
    LeaveFor(TimeSpan::FromMinutes(4));

    // The player orders 240 gems, closes the game, and pays before the next start.
    const int gems = Gems();
    Store::InAppPurchaseData purchase;
    purchase.IapId = "com.fennickworks.glimmerfall.gems.pack_005";
    game->Context().InAppPurchaseHandlerFactory.Buy(purchase);
    game->Tap(game->WaitFor<Views::PurchaseDialogUiView>(), "payLaterButton");
    Close();
    Start();
    game->WaitForHome();
    game->WaitUntil([&] { return Gems() == gems + 240; }, "the gems that were paid meanwhile");
    Close();
    EXPECT_TRUE(Host::PreferenceStore(files, "Purchases").All().empty()) << "No purchase is pending any more.";

    Host::PreferenceStore store(files, "com.fennickworks.bravadon.game");
    EXPECT_EQ(Plinthor::Preferences(store).GetInt("AppSession.SessionId", 0), 1)
        << "Only the long pause began a new session.";
    const std::string analytics = files.Read("Analytics/waiting.jsonl");
    for (const char* event : {R"("eid":"new-session","res":0,)", R"("usid":1,)"}) // from the first and the new session
        EXPECT_NE(analytics.find(event), std::string::npos) << event << " is not in " << analytics;

    const std::vector<std::string> crashes = files.List("Crashes");
    ASSERT_EQ(crashes.size(), 2u) << "Each run has a report.";
    const auto run = ReadJson<LocalDevice::RunReport>(files.Read("Crashes/" + crashes[0]));
    EXPECT_TRUE(run->hasEnded);
    EXPECT_EQ(run->errors.back()->message, "IoException: no paper");
    EXPECT_EQ(run->errors.back()->count, 5)
        << "one error at the pause, one at its end, and three when the window closed";
    EXPECT_NE(run->metadata.At("Tk.CurrentScreen"), "");
    EXPECT_FALSE(run->breadcrumbs.empty());
}

TEST_F(WholeRunTest, StartsWithDamagedFilesAndAFullDisk)
{
    Start();
    game->WaitForHome();
    Close();

    files.isFull = true;
    Start();
    game->AllowReports("No space left");
    game->WaitForHome();
    Close();

    for (auto& [path, content] : files.files)
        content = "<html>";
    Start();
    game->AllowReports("No space left");
    game->Tap("Continue"); // The game says that it cannot read the player's save.
    game->WaitForHome();
    Close();
}

TEST_F(WholeRunTest, AFailedStartCanBeRepeated)
{
    constexpr int Failures = 2;
    Start();
    int attempts = 0;
    auto& start = dynamic_cast<Controllers::StartupStateController&>(Need(game->Machine().RootState()));
    const Subscription failing = start.OnProgressUpdated.Subscribe(
        [&](float progress)
        {
            const bool isNearlyDone = progress == 0.8f;
            if (isNearlyDone && ++attempts <= Failures)
                throw IoException("no luck");
        });
    for (int retry = 0; retry < Failures; retry++)
    {
        game->Tap("Try again");
        game->Step(0.1);
    }
    game->WaitForHome();
    EXPECT_EQ(game->TakeReports("no luck"), Failures);
}

TEST_F(WholeRunTest, AFailedFirstScreenCanBeOpenedAgain)
{
    const auto tournamentType = [this]() -> std::string&
    { return game->Context().User.CurrentPlayer()->CurrentTournament()->Parameters->TournamentTypeId; };
    Start();
    game->StartTournament();
    const std::string known = std::exchange(tournamentType(), "unknown");
    Close();

    Start();
    game->AllowReports("No TournamentCatalogEntry");
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(game->Find<Views::TournamentStateUiView>(), nullptr);
    tournamentType() = known;
    game->Tap("Try again");
    game->WaitForBoard();
}

}

}
