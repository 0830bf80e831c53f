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

    // Makes the next attempts to start the game fail. Each attempt fails when most of the game is loaded.
    Subscription FailStart(int times)
    {
        auto& start = dynamic_cast<Controllers::StartupStateController&>(Need(game->Machine().RootState()));
        return start.OnProgressUpdated.Subscribe(
            [times](float progress) mutable
            {
                const bool isNearlyDone = progress == 0.8f;
                if (isNearlyDone && times-- > 0)
                    throw IoException("no luck");
            });
    }

    std::string& TournamentType() const { return game->Player().CurrentTournament()->Parameters->TournamentTypeId; }

    int Gems() const { return Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"); }

    Host::Testing::MemoryFiles files; // the device's files while the game is closed
    std::optional<PlayedGame> game;
};

TEST_F(WholeRunTest, VisibleTextsChangeWithTheLanguage)
{
    Start();
    game->WaitUntil([this] { return game->Find<Views::LocalizedText>(); }, "the first text");
    const auto& connecting = *game->Find<Views::LocalizedText>();
    EXPECT_EQ(connecting.Text(), "Connecting to server…");
    Localizer::Instance().ChangeLanguage("de");
    EXPECT_EQ(connecting.Text(), "Verbinde mit dem Server\u00a0…");
    Localizer::Instance().ChangeLanguage("en");
}

TEST_F(WholeRunTest, APurchaseCanBePaidWhileTheGameIsClosed)
{
    Start();
    game->WaitForHome();
    const int gems = Gems();
    Store::InAppPurchaseData packOf240Gems;
    packOf240Gems.IapId = "com.fennickworks.glimmerfall.gems.pack_005";
    game->Context().InAppPurchaseHandlerFactory.Buy(packOf240Gems);
    game->Tap(game->WaitFor<Views::PurchaseDialogUiView>(), "payLaterButton"); // The player pays before the next start.
    Close();

    Start();
    game->WaitForHome();
    game->WaitUntil([&] { return Gems() == gems + 240; }, "the gems");
    Close();
    EXPECT_TRUE(Host::PreferenceStore(files, "Purchases").All().empty()) << "No purchase is pending any more.";
}

TEST_F(WholeRunTest, ADuelEndsWhenTheGameIsClosed)
{
    Start();
    game->StartTournament();
    game->Player().CurrentTournament()->Parameters->IsSocial = true; // From now on, this is a duel with a friend.
    Close();

    Start();
    game->WaitForHome(); // The friend has not waited.
    EXPECT_FALSE(game->Player().IsInTournament());
}

TEST_F(WholeRunTest, OnlyALongPauseBeginsANewSession)
{
    Start();
    game->WaitForHome();
    LeaveFor(TimeSpan::FromMinutes(4)); // A pause of more than three minutes ends the session.
    Close();
    Start(); // ten seconds later
    game->WaitForHome();
    Close();

    Host::PreferenceStore store(files, "com.fennickworks.bravadon.game");
    EXPECT_EQ(Plinthor::Preferences(store).GetInt("AppSession.SessionId", 0), 1)
        << "Only the long pause began a new session. The first session had the id 0.";
    const std::string analytics = files.Read("Analytics/waiting.jsonl");
    EXPECT_NE(analytics.find(R"("eid":"new-session","res":0,)"), std::string::npos)
        << "The first session is missing in " << analytics;
    EXPECT_NE(analytics.find(R"("usid":1,)"), std::string::npos) << "The second session is missing in " << analytics;
}

TEST_F(WholeRunTest, ARunLeavesAReportOfItsErrors)
{
    Start();
    game->WaitForHome();
    game->AllowReports("no paper");
    // Each event of the application causes an error.
    const Subscription broken = game->test.platform.events.OnEvent.Subscribe([] { throw IoException("no paper"); });
    LeaveFor(TimeSpan::FromMinutes(1));
    Close();
    Start();
    Close();

    const std::vector<std::string> crashes = files.List("Crashes");
    ASSERT_EQ(crashes.size(), 2u) << "The second run keeps the first report and adds its own.";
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

    // Now all files are damaged, too.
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
    Start();
    const Subscription failing = FailStart(/*times=*/2);
    game->Tap("Try again");
    game->Tap("Try again");
    game->WaitForHome();
    EXPECT_EQ(game->TakeReports("no luck"), 2) << "Each failed start is reported.";
}

TEST_F(WholeRunTest, AFailedFirstScreenCanBeOpenedAgain)
{
    Start();
    game->StartTournament();
    const std::string knownType = TournamentType();
    TournamentType() = "unknown"; // Therefore, the next start cannot open the tournament.
    Close();

    Start();
    game->AllowReports("No TournamentCatalogEntry");
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(game->Find<Views::TournamentStateUiView>(), nullptr);

    TournamentType() = knownType;
    game->Tap("Try again");
    game->WaitForBoard();
}

}

}
