#include "LocalDevice/LocalCompanion.h"

#include "Base/Format.h"
#include "Base/Gzip.h"
#include "Host/BuildSettings.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"
#include "Tovrask.Store/StorePacks.h"

namespace LocalDevice
{

namespace
{

using namespace Base;
using namespace Tovrask;
using Store::PurchaseChoice;

constexpr const char* Gems = "gems";
constexpr const char* Coins = "coins";

// Tests the game's plugins with the real LocalCompanion. RestartGame() also starts it for the first time.
class LocalCompanionTest : public Host::Testing::HostTest
{
protected:
    struct Game
    {
        Game(Host::Platform& platform, LocalCompanionSettings settings) : companion(platform, std::move(settings)) {}

        LocalCompanion companion;
        Native::AndroidInterface::AndroidPluginManager manager{companion};
        Nimbrel::NimbrelContext plugins;
    };

    LocalCompanionTest()
    {
        const auto build = New<Host::BuildSettings>();
        build->version = "2.0.0";
        build->storeGroup = "googleplay";
        Host::BuildSettings::SetCurrent(build);

        settings.serverAddress = "http://server";
        settings.products.products = {{Gems, "Gems", 4.99f}, {Coins, "Coins", 0.99f}};
        settings.showPurchaseDialog = [this](const auto&, auto answer)
        {
            answerDialog = std::move(answer);
            return std::make_shared<int>();
        };
        settings.endProcess = [this] { hasEnded = true; };
        RestartGame();
    }

    void RestartGame()
    {
        game.reset();
        events.clear();
        game.emplace(platform, settings);
        Nimbrel::StorePlugin& store = game->plugins.StorePlugin;
        const auto add = [this](const char* name)
        { return [=, this](const std::string& text) { events += std::string(name) + " " + text + "\n"; }; };
        subscriptions.clear();
        subscriptions.push_back(store.OnBuyComplete.Subscribe(add("complete")));
        subscriptions.push_back(store.OnBuyPending.Subscribe(add("pending")));
        subscriptions.push_back(store.OnBuyFail.Subscribe(add("fail")));
        subscriptions.push_back(store.OnStoreDataLoad.Subscribe(add("load")));
        subscriptions.push_back(game->plugins.GridPlugin.OnFreshDataDownload.Subscribe(add("configuration")));
        game->plugins.StartSendingMessages();
        Step();
    }

    // Returns the events that the plugins have raised since the last call, one in each line.
    std::string TakeEvents()
    {
        Step();
        return std::exchange(events, {});
    }

    void Buy(PurchaseChoice choice)
    {
        game->plugins.StorePlugin.StartBuying(Gems);
        std::exchange(answerDialog, {})(choice);
    }

    // Answers the oldest waiting request to this path. Returns the content of the request, or "nothing" if there is no
    // such request.
    std::string AnswerRequest(std::string_view path, Host::HttpResponse response)
    {
        for (auto request = http.requests.begin(); request != http.requests.end(); ++request)
        {
            if (request->url.find(path) == std::string::npos)
                continue;

            const std::string body = request->body.empty() ? std::string() : Gunzip(request->body);
            request->answer.SetResult(std::move(response));
            http.requests.erase(request);
            Step();
            Step();
            return body;
        }
        return "nothing";
    }

    std::string NumberOfUpload() const // returns the number of the upload that waits for an answer
    {
        for (const auto& request : http.requests)
        {
            const size_t start = request.url.find("&number=");
            if (start != std::string::npos)
                return request.url.substr(start, request.url.find('&', start + 1) - start);
        }
        return "none";
    }

    // Analytics events are sent after 5 seconds, and then once a minute.
    static constexpr int SecondsToFirstUpload = 6;
    static constexpr int SecondsToNextUpload = 60;

    LocalCompanionSettings settings;
    std::function<void(PurchaseChoice)> answerDialog;
    bool hasEnded = false;
    std::optional<Game> game;
    std::string events;
    Subscriptions subscriptions;
};

TEST_F(LocalCompanionTest, DescribesTheBuildAndTheDevice)
{
    // The fixture has set this version of the build and this address of the server.
    const Native::NativeFactory factory(game->plugins.StorePlugin);
    EXPECT_EQ(factory.BuildInfo.ToText(), "Version=2.0.0, IsDevelopment=False, IsProduction=False, IsRelease=True");
    EXPECT_EQ(factory.DeviceInfo.Uid(), Nimbrel::AppPlugin::Uid());
    EXPECT_NE(factory.DeviceInfo.Uid(), "");
    EXPECT_EQ(Nimbrel::AppPlugin::ServerBaseUrl(), "http://server");
}

TEST_F(LocalCompanionTest, LetsThePlayerChooseACountry)
{
    EXPECT_TRUE(Nimbrel::CountryCodeOverridePlugin::ShouldShowCountrySelector());
    Nimbrel::CountryCodeOverridePlugin::SetOverriddenCountryCode("FI");
    EXPECT_EQ(Nimbrel::CountryCodeOverridePlugin::OverriddenCountryCode(), "FI");
}

// None of these calls may be reported as unknown, even if a desktop lacks the service. Each report fails the test.
TEST_F(LocalCompanionTest, SupportsCallsToMissingServices)
{
    auto& plugins = game->plugins;
    EXPECT_TRUE(plugins.CompliancePlugin.IsCompliant("THIRD_PARTY_USER_ACCOUNT", "id"));
    EXPECT_FALSE(plugins.CompliancePlugin.CanShowComplianceSettings());
    plugins.CompliancePlugin.CollectUserCompliancePreferences();
    EXPECT_FALSE(plugins.GameCenterPlugin.Available());
    EXPECT_FALSE(plugins.GameCenterPlugin.IsGameCenterAvailable());
    plugins.GameCenterPlugin.SignIn();
    EXPECT_FALSE(plugins.UserSupportPlugin.IsAvailable());
    EXPECT_FALSE(plugins.UserSupportPlugin.IsMessagePending());
    EXPECT_FALSE(plugins.AdPlugin.AdsEnabled());
    EXPECT_EQ(plugins.RestorePlugin.RestoreId(), "");
    plugins.PushPlugin.StartSubscribingToPushNotifications(/*showIntro=*/false);
    plugins.EmailPlugin.CanSendEmail();

    const Native::NativeFactory factory(plugins.StorePlugin);
    factory.Application.UserStateRestored();
    factory.Application.AdjustmentChanged();
}

TEST_F(LocalCompanionTest, KeepsTheDeepLinkUntilTheGameClearsIt)
{
    settings.deepLink = "bravadon://invite/7";
    RestartGame();
    Native::ShareLinkPlugin links;
    EXPECT_EQ(links.GetFirebaseDeepLink(), "bravadon://invite/7");
    EXPECT_EQ(links.GetFirebaseDeepLink(), "bravadon://invite/7") << "Reading the link does not clear it.";
    links.ClearFirebaseDeepLink();
    EXPECT_EQ(links.GetFirebaseDeepLink(), "");
}

TEST_F(LocalCompanionTest, AnswersEveryPurchase)
{
    const std::pair<PurchaseChoice, std::string> cases[] = {
        {PurchaseChoice::Buy, R"(complete {"id":"gems","transactionId":)"},
        {PurchaseChoice::PayLater, R"(pending {"id":"gems","transactionId":)"},
        {PurchaseChoice::Cancel, "fail {\"gems\":\"CANCELED\"}\n"},
        {PurchaseChoice::Fail, "fail {\"gems\":\"FAILURE\"}\n"},
    };
    for (const auto& [choice, start] : cases)
    {
        Buy(choice); // opens the dialog and makes this choice
        EXPECT_TRUE(events.empty()) << "The answer never comes during the call.";
        EXPECT_EQ(TakeEvents().substr(0, start.size()), start);
    }
}

TEST_F(LocalCompanionTest, APurchaseOfAnUnknownProductFails)
{
    game->plugins.StorePlugin.StartBuying("unknown");
    EXPECT_EQ(TakeEvents(), "fail {\"unknown\":\"FAILURE\"}\n");
}

TEST_F(LocalCompanionTest, ASecondPurchaseFailsWhileTheFirstIsOpen)
{
    game->plugins.StorePlugin.StartBuying(Gems);
    game->plugins.StorePlugin.StartBuying(Coins);
    EXPECT_EQ(TakeEvents(), "fail {\"coins\":\"FAILURE\"}\n")
        << "The first purchase still waits for the player's answer.";
}

TEST_F(LocalCompanionTest, AnUnconfirmedPurchaseComesBackAtEachStart)
{
    Buy(PurchaseChoice::PayLater); // counts as paid at the next start
    const std::string purchase = TakeEvents().substr(std::string("pending ").size());
    for (int start = 0; start < 2; start++)
    {
        RestartGame();
        EXPECT_EQ(TakeEvents(), "complete " + purchase);
    }

    const auto data = ReadJson<Store::StoreManagerBuyCompleteData>(purchase);
    game->plugins.StorePlugin.ConfirmPurchaseProcessed(data->Id, data->ReceiptData);
    RestartGame();
    EXPECT_EQ(TakeEvents(), "") << "The game has confirmed the purchase.";
}

TEST_F(LocalCompanionTest, TheRemindersFileContainsOnlyReminders)
{
    game->companion.Call("setReminder",
        {/*id=*/std::string("chest"), /*text=*/std::string("A chest is full"),
            /*fireTime=*/int64_t{1}, /*playSound=*/true, /*expirationTime=*/int64_t{2}});
    const auto reminders = ReadJson<Map<std::string, std::string>>(files.Read("Preferences/Reminders.json"));
    EXPECT_EQ(reminders.size(), 1u) << "Any other entry would stop the start of older versions.";
    EXPECT_TRUE(reminders.Contains("chest"));
}

TEST_F(LocalCompanionTest, APurchaseFailsIfItCannotBeStored)
{
    files.isFull = true;
    Buy(PurchaseChoice::Buy);
    EXPECT_EQ(TakeEvents(), "fail {\"gems\":\"FAILURE\"}\n");
    EXPECT_NE(TakeReport(), "") << "The full disk is reported.";
}

TEST_F(LocalCompanionTest, ReturnsPricesOfKnownProducts)
{
    settings.products.products = {{"gems", "Gems", 4.99f}};
    RestartGame();
    game->plugins.StorePlugin.StartLoadingStoreData(R"([{"id": "gems", "t": 0}, {"id": "unknown", "t": 0}])");
    EXPECT_EQ(
        TakeEvents(), "load [{\"id\":\"gems\",\"formattedPrice\":\"$4.99\",\"subscribed\":false,\"price\":4.99}]\n");
}

TEST_F(LocalCompanionTest, KeepsTheLastValidConfiguration)
{
    AnswerRequest("/configuration", {.status = 200, .body = R"({"a": 1})"});
    EXPECT_EQ(TakeEvents(), "configuration {\"a\": 1}\n");

    const std::pair<const char*, Host::HttpResponse> cases[] = {
        {"the same configuration", {.status = 200, .body = R"({"a": 1})"}},
        {"no configuration", {.status = 200, .body = "<html>"}},
        {"an error", {.status = 500, .error = "500"}},
    };
    for (const auto& [name, response] : cases)
    {
        Advance(61); // The game asks once a minute.
        EXPECT_NE(AnswerRequest("/configuration", response), "nothing") << name << ": the game must ask again";
        EXPECT_EQ(TakeEvents(), "") << name;
    }
    RestartGame();
    EXPECT_EQ(game->plugins.GridPlugin.LoadGridData(), R"({"a": 1})") << "The last valid configuration is stored.";
}

TEST_F(LocalCompanionTest, RepeatsAnUploadUntilTheServerConfirmsIt)
{
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"shop"})");
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"ö"})");
    Advance(SecondsToFirstUpload);
    const std::string bothEvents = "{\"gid\":\"shop\"}\n{\"gid\":\"ö\"}\n";
    const std::string number = NumberOfUpload();
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 500, .error = "500"}), bothEvents);

    // The server may have stored the upload in spite of the error. So the upload is sent again with the same number,
    // and the server does not store it twice.
    RestartGame();
    http.requests.clear(); // These requests belong to the previous run.
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Advance(SecondsToFirstUpload);
    EXPECT_EQ(NumberOfUpload(), number);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), bothEvents);

    Advance(SecondsToNextUpload);
    EXPECT_NE(NumberOfUpload(), number);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "{}\n");
    Advance(SecondsToNextUpload);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "nothing") << "All events have arrived.";
}

TEST_F(LocalCompanionTest, AnEventCutByACrashDoesNotDamageTheNext)
{
    files.files["Analytics/waiting.jsonl"] = "{\"gid\":\"shop\"}\n{\"gid"; // A crash has cut the second event.
    RestartGame();
    game->plugins.BigQueryPlugin.AddEvent("{}"); // is appended to the file
    RestartGame();                               // reads the file again
    Advance(SecondsToFirstUpload);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "{\"gid\":\"shop\"}\n{}\n");
}

TEST_F(LocalCompanionTest, TooManyEventsDropPerformanceEventsFirst)
{
    const std::string halfOfTheLimit(AnalyticsUpload::MostBytes / 2, 'x');
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"shop"})");
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"performance"})" + halfOfTheLimit);
    game->plugins.BigQueryPlugin.AddEvent("large" + halfOfTheLimit);
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Advance(SecondsToFirstUpload);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "{\"gid\":\"shop\"}\nlarge" + halfOfTheLimit + "\n{}\n");
}

TEST_F(LocalCompanionTest, TooManyEventsDropTheOldestEvents)
{
    const std::string mostOfTheLimit(AnalyticsUpload::MostBytes * 2 / 3, 'x'); // There is room for only one such event.
    for (const char* event : {"first", "second", "third"})
        game->plugins.BigQueryPlugin.AddEvent(event + mostOfTheLimit);
    Advance(SecondsToFirstUpload);
    EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "third" + mostOfTheLimit + "\n");
}

TEST_F(LocalCompanionTest, ADamagedCrashReportIsKept)
{
    const std::string damaged = "Crashes/2020-01-01T00.00.00.json";
    const std::string withoutError = "Crashes/2020-01-01T00.00.01.json";
    files.files[damaged] = "null";
    files.files[withoutError] = R"({"hasEnded":true})";
    RestartGame();
    EXPECT_TRUE(files.Exists(damaged)) << "A person may still be able to read this report.";
    EXPECT_FALSE(files.Exists(withoutError)) << "Reports of runs without an error are deleted.";
}

TEST_F(LocalCompanionTest, UnreadableFilesDoNotStopTheStart)
{
    using Host::Testing::FileUse;
    files.files["Crashes/2020-01-01T00.00.00.json"] = R"({"hasEnded":true})"; // the report of an earlier run
    for (const bool canListFiles : {true, false})
    {
        SCOPED_TRACE(canListFiles ? "Only the names of the files can be read." : "Nothing can be read.");
        files.onUse = [canListFiles](FileUse use, std::string_view)
        {
            if (use != FileUse::List || !canListFiles)
                throw IoException("The file belongs to another account.");
        };
        RestartGame();
        game->plugins.BigQueryPlugin.AddEvent("{}");
        Advance(SecondsToFirstUpload);
        EXPECT_EQ(AnswerRequest("/analytics", {.status = 200}), "{}\n") << "The game must start and send the event.";
    }
}

TEST_F(LocalCompanionTest, EncodesTheDeviceIdInAddresses)
{
    platform.preferences.Open("Device").Set("uid", "a&b%");
    RestartGame();
    EXPECT_TRUE(Nimbrel::AppPlugin::GetFormattedCommonQueryParams().starts_with("u=a%26b%25&"));
}

TEST_F(LocalCompanionTest, KeepsAReportOfEachFatalError)
{
    auto& manager = game->manager;
    manager.ActivityCall("reportBreadcrumb", "Shop{}");
    manager.ActivityCall("addErrorReportingMetadata", "Tk", "CurrentScreen", "Shop");
    manager.ActivityCall("dispatchException", "IoException: gone", std::vector<std::string>{"Shop.Buy ;(int)"});
    EXPECT_TRUE(hasEnded);

    const auto run = ReadJson<RunReport>(files.Read("Crashes/" + files.List("Crashes").at(0)));
    EXPECT_EQ(run->breadcrumbs[0], "12:00:00 Shop{}") << "Each test starts at 12:00.";
    EXPECT_EQ(run->metadata.At("Tk.CurrentScreen"), "Shop");
    EXPECT_EQ(run->errors[0]->message, "IoException: gone");
    EXPECT_EQ(run->errors[0]->stackTrace[0], "Shop.Buy ;(int)");
    EXPECT_FALSE(run->hasEnded);
}

TEST_F(LocalCompanionTest, OnlyRunsWithAnErrorLeaveAReport)
{
    game->manager.ActivityCall("dispatchException", "IoException: gone", std::vector<std::string>{"Shop.Buy ;(int)"});
    const std::string file = "Crashes/" + files.List("Crashes").at(0);

    // The names of the reports contain the time, so each run starts at another second.
    Advance(1);
    RestartGame();
    Advance(1);
    RestartGame();
    EXPECT_TRUE(files.Exists(file));
    EXPECT_EQ(files.List("Crashes").size(), 2u)
        << "The second run ended normally and left no report. The third run still writes its own report.";
}

// Some devices show a dialog at the end of the start, and the game waits until the player closes it.
TEST_F(LocalCompanionTest, TheStartDoesNotWaitForAMissingDialog)
{
    const Task<> start = Native::NativeApplication::SynchronizePostLoading();
    Advance(1);
    EXPECT_TRUE(start.IsComplete());
}

TEST_F(LocalCompanionTest, OpensOnlyWebAndMailLinks)
{
    const Native::NativeApplication application(/*isChinaBuild=*/false);
    for (const char* url : {"https://news", "HTTP://news", "mailto:a@b", "file:///bin/sh", "/bin/sh", "", "smb://x"})
        application.OpenLink(url);
    EXPECT_EQ(device.openedLinks, (std::vector<std::string>{"https://news", "HTTP://news", "mailto:a@b"}));
}

}

}
