#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
#include "Tovrask.Bravadon.Views/Settings/RateThisAppStateUiView.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

#include <gtest/gtest.h>

#include <regex>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Lines = std::vector<std::string>;

void WaitForUpload(PlayedGame& game)
{
    const auto isUploaded = [&]
    {
        const std::optional<std::string> waiting = game.Files().TryRead("Analytics/waiting.jsonl");
        return waiting && waiting->empty();
    };
    game.WaitUntil(isUploaded, "an upload");
}

// Returns the JSON texts of the events that the server has received.
std::string ReceivedEvents(const PlayedGame& game)
{
    std::string received;
    for (const auto& [name, content] : game.Files().files)
        received += name.starts_with("server/analytics/") ? content : "";
    return received;
}

// Returns the JSON texts of the events that the server has received, and of the events that still wait to be sent.
std::string AllEvents(const PlayedGame& game)
{
    return ReceivedEvents(game) + game.Files().TryRead("Analytics/waiting.jsonl").value_or("");
}

// Returns the longest time on a screen that the events report, in whole seconds.
int LongestSecondsOnAScreen(const std::string& events)
{
    const std::regex report(R"re("eid":"screen-enter","res":(\d+))re"); // in milliseconds
    int longest = 0;
    for (std::sregex_iterator found(events.begin(), events.end(), report); found != std::sregex_iterator(); ++found)
        longest = std::max(longest, std::stoi((*found)[1]) / 1000);
    return longest;
}

// Counts the events and throws an exception at each event.
struct BrokenTracker : Analytics::AnalyticsTracker
{
    BrokenTracker(Analytics::AnalyticsContext& analytics, Event<>& event, int& calls) : AnalyticsTracker(analytics)
    {
        Observe(event,
            [&calls]
            {
                ++calls;
                throw InvalidOperationException("no such champion");
            });
    }
};

TEST(Analytics, EventsFromStartAndSettingsReachTheServer)
{
    PlayedGame game;
    game.WaitForHome();
    game.Tap(game.WaitFor<Views::CurrencyStatusUiView>(), "optionsButton");
    game.Tap("Settings");
    game.WaitFor<Views::SettingsStateUiView>();

    EventCollector events;
    const auto switches = game.FindAll<Views::ToggleComponent>();
    game.Tap(*switches.at(0)); // music
    game.Tap(*switches.at(1)); // sound effects
    game.Tap("Gift code");
    game.WaitUntilReady();
    EXPECT_EQ(events.Take({"settings", "redeem-code-button"}),
        (Lines{"settings/change p1=music p2=off", "settings/change p1=sound-fx p2=off", "redeem-code-button/click"}));

    WaitForUpload(game);
    const std::string received = ReceivedEvents(game);
    for (const char* event : {
             R"("gid":"game-info","eid":"loading-time")",
             R"("gid":"cdn-config","eid":"success")",
             R"("gid":"settings","eid":"change","p1":"music","p2":"off",)",
         })
        EXPECT_NE(received.find(event), std::string::npos) << event;
}

TEST(Analytics, ScreensAndTimesAreReportedAfterPausesAndRestarts)
{
    std::optional<PlayedGame> game(std::in_place);
    game->WaitForHome();
    EventCollector events;
    game->Tap(game->WaitFor<Views::CurrencyStatusUiView>(), "optionsButton");
    game->WaitUntilReady();
    game->Pass(/*seconds=*/10);

    // The player uses another app for an hour, returns to the options, and goes back to the home screen.
    game->test.platform.events.SetPaused(true);
    game->PassTime(TimeSpan::FromHours(1));
    game->test.platform.events.SetPaused(false);
    game->PassTime(TimeSpan::FromDays(3)); // The player sets the clock forward.
    game->PressBack();
    game->WaitForHome();
    // p1 is the screen that the player leaves, and p2 is the next screen.
    EXPECT_EQ(events.TakeOutline({"screen", "user-info"}),
        (Lines{
            "screen/screen-enter p1=HomeStateController p2=OptionsMenuStateController",
            // After the pause, a new session begins. For the backend, the start-up screen follows the last screen.
            "user-info/cumulative-counts",
            "screen/screen-enter p1=OptionsMenuStateController p2=StartupStateController",
            // The options were still open, and now the player leaves them.
            "screen/screen-enter p1=OptionsMenuStateController p2=HomeStateController",
        }));

    // The phone ends the game in the background, and the player starts it again.
    game->test.platform.events.SetPaused(true);
    const Host::Testing::MemoryFiles files = game->Files();
    game.emplace(files);
    game->WaitForHome();
    const std::string reported = AllEvents(*game);
    EXPECT_NE(reported.find(R"("p1":"HomeStateController","p2":"StartupStateController")"), std::string::npos)
        << "The next run reports the last screen.";
    EXPECT_EQ(LongestSecondsOnAScreen(reported), 10)
        << "This is the time on the options. The hour in another app and the three days are no time on a screen.";
}

TEST(Analytics, ClickThatClosesAPopupIsReported)
{
    PlayedGame game;
    game.WaitForHome();
    EventCollector events;

    // The back button closes this popup like a click on "later".
    game.Push(Controllers::NewRateThisAppState);
    game.WaitFor<Views::RateThisAppStateUiView>();
    game.PressBack();
    game.WaitUntilGone<Views::RateThisAppStateUiView>();
    EXPECT_EQ(events.Take({"rate-this-app"}), Lines{"rate-this-app/click p1=later"});

    // The backend expects the same screen (p5) for each popup about the connection.
    game.Machine().CurrentState()->PushState(Controllers::NewNoInternetConnectionState(
        game.Context(), {.Status = Logic::BackendInitializationStatus::NoConnection, .CustomRetryAction = [] {}}));
    game.WaitFor<Views::NoInternetConnectionStateUiView>();
    game.Tap("Try again");
    game.WaitUntilGone<Views::NoInternetConnectionStateUiView>();
    EXPECT_EQ(events.TakeOutline({"popup"}),
        (Lines{"popup/show p1=no-internet-connection p5=MatchmakingStateController",
            "popup/click p1=no-internet-connection p5=MatchmakingStateController"}));
}

TEST(Analytics, BrokenTrackerStopsNoOthersAndCanBeRemoved)
{
    PlayedGame game;
    game.WaitForHome();
    Analytics::AnalyticsContext analytics(game.Context(), game.Machine());
    Event<> event;
    int trackerCalls = 0;
    int otherCalls = 0;
    std::optional<BrokenTracker> tracker(std::in_place, analytics, event, trackerCalls); // throws "no such champion"
    event.Add([&] { ++otherCalls; });

    event.Raise();
    event.Raise();
    EXPECT_EQ(trackerCalls, 2);
    EXPECT_EQ(otherCalls, 2);
    EXPECT_EQ(game.TakeReports("no such champion"), 1) << "The same error is reported only once.";

    tracker.reset();
    event.Raise();
    EXPECT_EQ(trackerCalls, 2) << "A destroyed tracker no longer listens.";
}

TEST(Analytics, RewardsAreReportedWithAmountAndBalance)
{
    PlayedGame game;
    game.WaitForHome();
    const Controllers::Context& context = game.Context();
    EventCollector events;
    Analytics::AddRewardGcEvent(context,
        {.Source = Data::RewardSource::GuildWeekEnd,
            .Type = Data::RewardType::Currency,
            .Id = "PremiumCurrency",
            .Amount = 5,
            .Balance = 7,
            .CustomData = Data::GuildRewardAnalyticsCustomData{"wolves"}});
    Analytics::AddRewardGcEvent(context,
        {.Source = Data::RewardSource::Shop,
            .Type = Data::RewardType::Champion,
            .Id = "EmpireKnight",
            .Amount = 3,
            .ChestId = "BigChest"});

    // p3 is the amount, p4 is the balance, and p5 is the chest. Without a given balance, the player's balance is
    // reported.
    const std::string cards = std::to_string(Logic::GetCurrencyBalance(game.Player(), "EmpireKnightCurrency"));
    const std::string progress = R"("leagueId":")" + game.Player().League->ActiveLeagueId +
                                 R"(","tournamentNumber":0,"mode":"classic","modeTournamentNumber":0})";
    EXPECT_EQ(events.Take({"gc"}),
        (Lines{R"(gc/guild-weekly p1=PremiumCurrency p3=5 p4=7 {"guildId":"wolves",)" + progress,
            "gc/shop p1=champion-duplicates p2=EmpireKnight p3=3 p4=" + cards + " p5=BigChest {" + progress}));
}

}

}
