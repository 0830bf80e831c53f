/*
 * Checks how the game behaves when the server is absent, slow, refuses requests or demands an
 * update. The tests set the server's trouble, let a request fail, and tap the retry button of the
 * popup that appears. The trouble stays until a test replaces it, so a retry fails again until
 * then. PlayedGame sends nothing while it is constructed, so trouble set at the start of a test
 * already affects the first requests.
 */
#include "Host/Testing/FakeDevice.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Views/Connection/LoadingStateUiView.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using NoConnection = Views::NoInternetConnectionStateUiView;

class ConnectionTest : public testing::Test
{
protected:
    // Waits for the popup before the tap, so a test can call this right after the step that causes
    // the failure.
    void Retry() { game.Tap(game.WaitFor<NoConnection>(), "retryButton"); }

    Controllers::StartupStateController& Startup() const
    {
        // The cast to a reference throws std::bad_cast once another state is current, so call this
        // before the game runs on.
        return dynamic_cast<Controllers::StartupStateController&>(*game.Machine().CurrentState());
    }

    // The server refuses the first request to each of these paths.
    void RefuseOnce(const std::vector<std::string>& paths)
    {
        game.Http().onSent = [this, paths](const std::string& sentPath, LocalServer::Trouble& trouble)
        {
            for (const std::string& path : paths)
            {
                // The request being sent is already counted here. The first one therefore finds a
                // count of 1 and gets status 503, while its repetition finds 2 and passes.
                if (sentPath.ends_with(path) && game.Http().CountRequests(path) == 1)
                    trouble.status = 503;
            }
        };
    }

    PlayedGame game;
};

TEST_F(ConnectionTest, TheStartWaitsForTheServer)
{
    game.Server().trouble = {.isAbsent = true};
    Retry();
    game.WaitFor<NoConnection>();
    game.PressBack(); // does not close the popup
    game.WaitFor<NoConnection>();

    game.Server().trouble = {};
    Retry();
    game.WaitForHome();
}

TEST_F(ConnectionTest, TheWindowMayCloseDuringARetry)
{
    game.Server().trouble = {.isAbsent = true};
    game.WaitFor<NoConnection>();
    // The server is present again but answers only after five seconds, so the retry is still under
    // way when the game closes.
    game.Server().trouble = {.delay = TimeSpan::FromSeconds(5)};
    Retry();
    // After one of the five seconds, the request is still open.
    game.Step(1);
    EXPECT_FALSE(game.IsReady()) << "The game still waits for the answer.";
    game.Close(); // Any error would fail this test.
}

TEST_F(ConnectionTest, OneTapRepeatsAllFailedRequests)
{
    // When the game starts, it loads the player's rank and saves the player at the same time.
    const std::vector<std::string> requests = {"/rankings/user", "/v3/users"};
    // The rank must be set in this callback: before it there is no player, and after it the rank's
    // request would already be decided.
    Startup().OnPlayerLoaded.Add( // Without a rank, there would be nothing to load.
        [](Controllers::Context& context) { context.User.CurrentPlayer()->ClassicRank()->RankId = "RankIron1"; });
    game.Server().trouble.delay = TimeSpan::FromSeconds(1); // The second request begins before the first one fails.
    RefuseOnce(requests);

    Retry(); // the only tap
    game.WaitForHome();
    EXPECT_FALSE(game.Find<NoConnection>());
    // Two requests for each path mean one refusal and one repetition. A larger number would show
    // that the tap had repeated something twice.
    for (const std::string& request : requests)
        EXPECT_EQ(game.Http().CountRequests(request), 2) << request;
}

TEST_F(ConnectionTest, ARequiredUpdateBlocksTheGame)
{
    LocalServer::Testing::RequireUpdate(game.Server());
    game.WaitFor<Views::MessageBoxStateUiView>();
    game.PressBack();   // does not close the message
    game.Tap("Update"); // opens the store, and the message stays
    game.WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(dynamic_cast<Host::Testing::FakeDevice&>(*game.test.platform.device).openedLinks.size(), 1u)
        << "The link leads to the store.";
}

TEST_F(ConnectionTest, ALoadingScreenCanRepeatAFailedLoad)
{
    game.WaitForHome();
    int loads = 0;
    // Counts its calls in loads. The first call throws and brings up the popup, and the call after
    // the retry makes loads 2 and succeeds.
    const auto failOnce = [&]
    {
        if (++loads == 1)
            throw IoException("no luck");
        return Logic::MockedAsyncLoader()(); // succeeds
    };
    game.Machine().CurrentState()->PushState(
        Controllers::NewLoadingState(game.Context(), {.AsyncLoader = failOnce, .LoadingText = "Loading"}));
    Retry();
    game.WaitFor<Views::LoadingStateUiView>();
    game.WaitUntilGone<Views::LoadingStateUiView>();
    EXPECT_FALSE(game.Find<NoConnection>());
    EXPECT_EQ(loads, 2);
    // Takes the expected report away, because a report that is left over fails the test.
    EXPECT_EQ(game.TakeReports("no luck"), 1);
}

TEST_F(ConnectionTest, ARankedResultWaitsUntilItIsSent)
{
    game.WaitForHome();
    Controllers::Context& context = game.Context();
    const auto parameters = Logic::CreateDefaultTournamentParameters(game.Player(), context.Application);
    // The type must be set before matchmaking starts, since the parameters are handed over there.
    parameters->TournamentTypeId = "classicRanked";
    game.Machine().PresentState(Controllers::NewMatchmakingState(context, parameters));
    game.WaitForBoard();

    game.Server().trouble = {.isAbsent = true};
    game.Present(Controllers::NewTournamentEndState); // sends the result
    // This retry meets the absent server and fails, so the result is still unsent when the popup
    // returns.
    Retry();
    game.WaitFor<NoConnection>(); // The server is still absent.

    game.Server().trouble = {};
    Retry();
    game.WaitUntil([&] { return game.Machine().RootState()->Id() == "TournamentRewardState"; });
    EXPECT_EQ(game.TakeReports("status code 400"), 1)
        << "The server refuses a tournament that was never played, but the game continues.";
}

}

}
