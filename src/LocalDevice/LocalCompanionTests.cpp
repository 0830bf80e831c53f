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

// Tests the game's plugins with the real LocalCompanion. Start() restarts the game.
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
        settings.products.products = {{Gems, "Gems", 4.99f}};
        settings.showPurchaseDialog = [this](const auto&, auto answer)
        {
            answerDialog = std::move(answer);
            return std::make_shared<int>();
        };
        settings.endProcess = [this] { hasEnded = true; };
        Start();
    }

    void Start()
    {
        game.reset();
        told.clear();
        game.emplace(platform, settings);
        Nimbrel::StorePlugin& store = game->plugins.StorePlugin;
        const auto tell = [this](const char* name) { return [=, this](const std::string& text) { Tell(name, text); }; };
        subscriptions.clear();
        subscriptions.push_back(store.OnBuyComplete.Subscribe(tell("complete")));
        subscriptions.push_back(store.OnBuyPending.Subscribe(tell("pending")));
        subscriptions.push_back(store.OnBuyFail.Subscribe(tell("fail")));
        subscriptions.push_back(store.OnStoreDataLoad.Subscribe(tell("load")));
        subscriptions.push_back(game->plugins.GridPlugin.OnFreshDataDownload.Subscribe(tell("configuration")));
        game->plugins.StartSendingMessages();
        Step();
    }

    void Tell(const std::string& name, const std::string& text) { told += name + " " + text + "\n"; }

    std::string TakeTold()
    {
        Step();
        return std::exchange(told, {});
    }

    void Buy(PurchaseChoice choice)
    {
        game->plugins.StorePlugin.StartBuying(Gems);
        std::exchange(answerDialog, {})(choice);
    }

    // Answers the oldest waiting request to this path. Returns the content that the request sent.
    std::string Answer(std::string_view path, Host::HttpResponse response)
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

    LocalCompanionSettings settings;
    std::function<void(PurchaseChoice)> answerDialog;
    bool hasEnded = false;
    std::optional<Game> game;
    std::string told;
    Subscriptions subscriptions;
};

TEST_F(LocalCompanionTest, KnowsEverythingThatTheGameCalls)
{
    const Native::NativeFactory factory(game->plugins.StorePlugin);
    EXPECT_EQ(factory.BuildInfo.ToText(), "Version=2.0.0, IsDevelopment=False, IsProduction=False, IsRelease=True");
    EXPECT_EQ(factory.DeviceInfo.Uid(), Nimbrel::AppPlugin::Uid());
    EXPECT_NE(factory.DeviceInfo.Uid(), "");

    // None of these calls may be reported as unknown, even if a desktop lacks the service.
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
    plugins.PushPlugin.StartSubscribingToPushNotifications(false);
    plugins.EmailPlugin.CanSendEmail();
    factory.Application.UserStateRestored();
    factory.Application.AdjustmentChanged();
    EXPECT_EQ(Nimbrel::AppPlugin::ServerBaseUrl(), "http://server");
    EXPECT_TRUE(Nimbrel::CountryCodeOverridePlugin::ShouldShowCountrySelector());
    Nimbrel::CountryCodeOverridePlugin::SetOverriddenCountryCode("FI");
    EXPECT_EQ(Nimbrel::CountryCodeOverridePlugin::OverriddenCountryCode(), "FI");
}

TEST_F(LocalCompanionTest, HandsOverTheLinkThatStartedTheGameOnce)
{
    settings.deepLink = "bravadon://invite/7";
    Start();
    Native::ShareLinkPlugin links;
    EXPECT_EQ(links.GetFirebaseDeepLink(), "bravadon://invite/7");
    links.ClearFirebaseDeepLink();
    EXPECT_EQ(links.GetFirebaseDeepLink(), "");
}

TEST_F(LocalCompanionTest, AnswersEveryPurchase)
{
    const std::pair<PurchaseChoice, const char*> cases[] = {
        {PurchaseChoice::Buy, R"(complete {"id":"gems","transactionId":)"},
        {PurchaseChoice::PayLater, R"(pending {"id":"gems","transactionId":)"},
        {PurchaseChoice::Cancel, "fail {\"gems\":\"CANCELED\"}\n"},
        {PurchaseChoice::Fail, "fail {\"gems\":\"FAILURE\"}\n"},
    };
    for (const auto& [choice, start] : cases)
    {
        Buy(choice);
        EXPECT_TRUE(told.empty()) << "The answer never comes during the call.";
        EXPECT_TRUE(TakeTold().starts_with(start)) << start;
    }

    game->plugins.StorePlugin.StartBuying("unknown");
    EXPECT_EQ(TakeTold(), "fail {\"unknown\":\"FAILURE\"}\n");

    game->plugins.StorePlugin.StartBuying(Gems);
    game->plugins.StorePlugin.StartBuying(Gems);
    EXPECT_EQ(TakeTold(), "fail {\"gems\":\"FAILURE\"}\n") << "Only the second purchase fails.";
}

TEST_F(LocalCompanionTest, APurchaseComesBackAtEachStartUntilItIsConfirmed)
{
    Buy(PurchaseChoice::PayLater);
    const std::string purchase = TakeTold().substr(std::string("pending ").size());
    for (int start = 0; start < 2; start++)
    {
        Start();
        EXPECT_EQ(TakeTold(), "complete " + purchase);
    }

    const auto data = ReadJson<Store::StoreManagerBuyCompleteData>(purchase);
    game->plugins.StorePlugin.ConfirmPurchaseProcessed(data->Id, data->ReceiptData);
    Start();
    EXPECT_EQ(TakeTold(), "");
}

TEST_F(LocalCompanionTest, OlderVersionsFindOnlyRemindersAmongTheReminders)
{
    game->companion.Call(
        "setReminder", {std::string("chest"), std::string("A chest is full"), int64_t{1}, true, int64_t{2}});
    const auto reminders = ReadJson<Map<std::string, std::string>>(files.Read("Preferences/Reminders.json"));
    EXPECT_EQ(reminders.size(), 1u);
    EXPECT_TRUE(reminders.Contains("chest")) << "Any other entry would stop the start of older versions.";
}

TEST_F(LocalCompanionTest, SellsNothingThatItCannotKeep)
{
    files.isFull = true;
    Buy(PurchaseChoice::Buy);
    EXPECT_EQ(TakeTold(), "fail {\"gems\":\"FAILURE\"}\n");
    EXPECT_NE(TakeReport(), "");
}

TEST_F(LocalCompanionTest, TellsPricesOfWhatItSells)
{
    game->plugins.StorePlugin.StartLoadingStoreData(R"([{"id": "gems", "t": 0}, {"id": "unknown", "t": 0}])");
    EXPECT_EQ(
        TakeTold(), "load [{\"id\":\"gems\",\"formattedPrice\":\"$4.99\",\"subscribed\":false,\"price\":4.99}]\n");
}

TEST_F(LocalCompanionTest, TheLastGoodConfigurationHolds)
{
    Answer("/configuration", {.status = 200, .body = R"({"a": 1})"});
    EXPECT_EQ(TakeTold(), "configuration {\"a\": 1}\n");

    for (const Host::HttpResponse& response : {Host::HttpResponse{.status = 200, .body = R"({"a": 1})"},
             Host::HttpResponse{.status = 200, .body = "<html>"}, Host::HttpResponse{.status = 500, .error = "500"}})
    {
        Advance(61);
        EXPECT_NE(Answer("/configuration", response), "nothing");
        EXPECT_EQ(TakeTold(), "");
    }
    Start();
    EXPECT_EQ(game->plugins.GridPlugin.LoadGridData(), R"({"a": 1})");
}

TEST_F(LocalCompanionTest, AnalyticsArriveOnceTheServerAnswers)
{
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"shop"})");
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"ö"})");
    Advance(6);
    const std::string events = "{\"gid\":\"shop\"}\n{\"gid\":\"ö\"}\n";
    const std::string number = NumberOfUpload();
    EXPECT_EQ(Answer("/analytics", {.status = 500, .error = "500"}), events);

    // The server may have stored the upload in spite of the error. So the upload is sent again with the same number,
    // and the server does not store it twice.
    Start();
    http.requests.clear();
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Advance(6);
    EXPECT_EQ(NumberOfUpload(), number);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), events);
    Advance(60);
    EXPECT_NE(NumberOfUpload(), number);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), "{}\n");
    Advance(60);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), "nothing");
}

TEST_F(LocalCompanionTest, AnEventThatACrashHasCutDoesNotDamageTheNextOne)
{
    files.files["Analytics/waiting.jsonl"] = "{\"gid\":\"shop\"}\n{\"gid";
    Start();
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Start();
    Advance(6);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), "{\"gid\":\"shop\"}\n{}\n");
}

TEST_F(LocalCompanionTest, WhenTooManyEventsWaitThoseAboutSpeedGoFirstAndThenTheOldest)
{
    const std::string padding(AnalyticsUpload::MostBytes / 2, 'x');
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"gc"})");
    game->plugins.BigQueryPlugin.AddEvent(R"({"gid":"performance"})" + padding);
    game->plugins.BigQueryPlugin.AddEvent("1" + padding);
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Advance(6);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), "{\"gid\":\"gc\"}\n1" + padding + "\n{}\n");

    for (const char* number : {"1", "2", "3"})
        game->plugins.BigQueryPlugin.AddEvent(number + padding);
    Advance(60);
    EXPECT_EQ(Answer("/analytics", {.status = 200}).substr(0, 2), "3x");
}

TEST_F(LocalCompanionTest, NoServiceStopsAStartForItsFiles)
{
    const std::string unreadable = "Crashes/2020-01-01T00.00.00.json";
    files.files[unreadable] = "null";
    files.files["Crashes/2020-01-01T00.00.01.json"] = R"({"hasEnded":true})";
    Start();
    EXPECT_TRUE(files.Exists(unreadable)) << "A person may still be able to read this report.";

    files.onUse = [](Host::Testing::FileUse, std::string_view)
    { throw IoException("The file belongs to another account."); };
    Start();
    game->plugins.BigQueryPlugin.AddEvent("{}");
    Advance(6);
    EXPECT_EQ(Answer("/analytics", {.status = 200}), "{}\n");
}

TEST_F(LocalCompanionTest, AnIdOfAnyLettersCanStandInAnAddress)
{
    platform.preferences.Open("Device").Set("uid", "a&b%");
    Start();
    EXPECT_TRUE(Nimbrel::AppPlugin::GetFormattedCommonQueryParams().starts_with("u=a%26b%25&"));
}

TEST_F(LocalCompanionTest, AFatalErrorIsKeptWithWhatLedThere)
{
    auto& manager = game->manager;
    manager.ActivityCall("reportBreadcrumb", "Shop{}");
    manager.ActivityCall("addErrorReportingMetadata", "Tk", "CurrentScreen", "Shop");
    manager.ActivityCall("dispatchException", "IoException: gone", std::vector<std::string>{"Shop.Buy ;(int)"});
    EXPECT_TRUE(hasEnded);

    const std::string file = "Crashes/" + files.List("Crashes").at(0);
    const auto run = ReadJson<RunReport>(files.Read(file));
    EXPECT_EQ(run->breadcrumbs[0], "12:00:00 Shop{}");
    EXPECT_EQ(run->metadata.At("Tk.CurrentScreen"), "Shop");
    EXPECT_EQ(run->errors[0]->message, "IoException: gone");
    EXPECT_EQ(run->errors[0]->stackTrace[0], "Shop.Buy ;(int)");
    EXPECT_FALSE(run->hasEnded);

    Advance(1);
    Start();
    Advance(1);
    Start();
    EXPECT_TRUE(files.Exists(file));
    EXPECT_EQ(files.List("Crashes").size(), 2u) << "The run in between ended normally and left no report.";
}

TEST_F(LocalCompanionTest, TheStartNeverWaitsForADialogThatADesktopLacks)
{
    Wait(Native::NativeApplication::SynchronizePostLoading());
}

TEST_F(LocalCompanionTest, OpensOnlyLinksThatStartNoProgram)
{
    const Native::NativeApplication application(false);
    for (const char* url : {"https://news", "HTTP://news", "mailto:a@b", "file:///bin/sh", "/bin/sh", "", "smb://x"})
        application.OpenLink(url);
    EXPECT_EQ(device.openedLinks, (std::vector<std::string>{"https://news", "HTTP://news", "mailto:a@b"}));
}

}

}
