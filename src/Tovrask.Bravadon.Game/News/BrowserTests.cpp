#include "Host.Qt/Testing/WaitFor.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/HttpListener.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/News/NewsStateUiView.h"
#include "Tovrask.Bravadon.Views/News/NewsWebViewMessageProtocol.h"

#include <QtCore/QElapsedTimer>
#include <QtNetwork/QTcpServer>
#include <QtNetwork/QTcpSocket>
#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// The only tests with the real browser engine. They run in real time.
class Browser : public testing::Test
{
    void SetUp() override
    {
#if __has_feature(address_sanitizer)
        GTEST_SKIP() << "The engine's objects lack the type information that the sanitizers check.";
#endif
        qputenv("QTWEBENGINE_DISABLE_SANDBOX", "1"); // Not every machine has a sandbox, and these pages are our own.
    }

protected:
    // Until this call, a PlayedGame uses a fake browser.
    static void UseRealBrowser() { Host::WebViewComponent::SetFactory({}); }

    // Opens a port of the game's server, so that the real browser can show the news. The port stays open as long as the
    // returned listener exists.
    static std::unique_ptr<LocalServer::HttpListener> ServeNewsToRealBrowser(PlayedGame& game)
    {
        auto listener = std::make_unique<LocalServer::HttpListener>(game.Server());
        // The listener has changed the server's address.
        game.Context().Application.NewsContentProvider.BaseUrl = game.Server().address + "/news";
        UseRealBrowser();
        return listener;
    }

    // Opens the news screen and waits until its page is ready.
    static void OpenNews(PlayedGame& game)
    {
        game.Push(Controllers::NewNewsState);
        game.WaitUntil([&] { return game.Find<Views::NewsStateUiView>(); });
        auto& page = game.Find<Views::NewsStateUiView>()->MessageProtocol();
        bool hasLoaded = false;
        bool isReady = false;
        const Subscription load = page.OnPageLoad.Subscribe([&] { hasLoaded = true; });
        const Subscription messages = page.OnWebViewMessageReceived.Subscribe(
            [&](const Views::NewsWebViewMessage& message) { isReady |= message.Action == "tkReady"; });
        game.WaitForScreen("NewsState");
        const auto isPageReady = [&]
        {
            // The game's clock stops, because a busy machine may need longer than the game's timeout.
            game.Step(0);
            return hasLoaded && isReady;
        };
        EXPECT_TRUE(Host::Testing::WaitFor(isPageReady));
    }
};

// Loads pages and records their messages.
class RecordedPage
{
public:
    explicit RecordedPage(QQuickItem& place)
    {
        protocol.OnWebViewMessageReceived.Add(
            [this](const Views::NewsWebViewMessage& message)
            {
                messages.insert(message.Action + " " + message.Payload);
                senders.insert({message.Action, message.PageUrl});
            });
        protocol.OnConnectionError().Add([this] { messages.insert("error"); });
        protocol.WebView().PlaceIn(place);
    }

    void Load(const std::string& url) { protocol.WebView().LoadUrl(url); }

    // Waits in real time. Returns false if the message does not arrive.
    bool WaitFor(const std::string& message) const
    {
        return Host::Testing::WaitFor(
            [&]
            {
                MainLoop::Step(TimeSpan());
                return messages.contains(message);
            });
    }

    // Returns whether the game believes that the page at this address has sent the action.
    bool HasReceived(const std::string& action, const std::string& url) const
    {
        return senders.contains({action, url});
    }

    // Waits up to half a second. Returns whether HasReceived became true in this time.
    bool ReceivesSoon(const std::string& action, const std::string& url) const
    {
        const auto hasReceived = [&]
        {
            MainLoop::Step(TimeSpan());
            return HasReceived(action, url);
        };
        return QTest::qWaitFor(hasReceived, 500);
    }

    Views::NewsWebViewMessageProtocol protocol;
    std::set<std::string> messages; // each as "action payload", or "error" if a page could not be loaded

private:
    std::set<std::pair<std::string, std::string>> senders; // the action of each message, and the address of its page
};

// This page sends the message "foreign 1" every 10 milliseconds.
constexpr const char* ForeignPage = "<script>setInterval(() => window.Engine?.call('foreign', 1), 10)</script>";

// A server that does not belong to the game, with the foreign page.
class ForeignServer
{
public:
    ForeignServer()
    {
        server.routes.Get(
            "/page",
            [](const LocalServer::Request&)
            { return LocalServer::Answer{.body = ForeignPage, .contentType = "text/html"}; },
            LocalServer::NoSignature);
    }

    std::string PageAddress() const { return server.address + "/page"; }

private:
    Host::Testing::MemoryFiles files;
    LocalServer::GameServer server{files, LocalServer::GameServer::PackedContent};
    const LocalServer::HttpListener listener{server};
};

// Answers each HTTP request with the foreign page, but never answers a TLS handshake.
class ServerWithoutTls
{
public:
    ServerWithoutTls()
    {
        if (!port.listen(QHostAddress::LocalHost))
            throw InvalidOperationException("No port can be opened.");
        QObject::connect(&port, &QTcpServer::newConnection, &port, [this] { Serve(*port.nextPendingConnection()); });
    }

    std::string HostAndPort() const { return "127.0.0.1:" + std::to_string(port.serverPort()); }

private:
    static void Serve(QTcpSocket& client)
    {
        QObject::connect(&client, &QTcpSocket::readyRead, &client,
            [&client]
            {
                if (!client.readAll().startsWith("GET"))
                    return;
                client.write("HTTP/1.0 200 OK\r\nContent-Type: text/html\r\n\r\n");
                client.write(ForeignPage);
                client.disconnectFromHost();
            });
    }

    QTcpServer port;
};

// Counts the events that report a shown promotion.
class PromotionReports
{
public:
    size_t Count()
    {
        for (const std::string& line : events.Take({"news"}))
            count += line.starts_with("news/show p1=promo ");
        return count;
    }

private:
    EventCollector events;
    size_t count = 0;
};

TEST_F(Browser, NewsPagesWorkInsideTheGame)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    const LocalServer::HttpListener listener(game.Server());
    UseRealBrowser();

    RecordedPage page(home);
    page.Load(game.Server().address + "/news/all-leagues/?leagues=all");
    ASSERT_TRUE(page.WaitFor("tkReady true"));

    // The page answers with the data that it has received, with a number, and with a link that contains a message.
    page.protocol.WebView().EvaluateJavascript(R"(
        tk.sendData = data => {
            Engine.call("first", data);
            Engine.call("second", 2);
            location = "engine:third {\"a\": 3}";
        })");
    const std::string specialCharacters = R"({"text":"`${1}` \\ \" ü"})";
    page.protocol.SendData(specialCharacters);
    EXPECT_TRUE(page.WaitFor("first " + specialCharacters));
    EXPECT_TRUE(page.WaitFor("second 2"));
    EXPECT_TRUE(page.WaitFor(R"(third {"a": 3})"));
    EXPECT_FALSE(page.messages.contains("error"));

    // The game can search the screen, although the browser's own items now belong to the screen.
    EXPECT_FALSE(home.FindAll<Host::SceneObject>().empty());

    page.Load(game.Server().address + "/news/pages/nowhere");
    EXPECT_TRUE(page.WaitFor("error")) << "A missing page is a connection error.";
}

// While the next page is loading, the scripts of the previous page still run and can send messages.
TEST_F(Browser, ForeignPagesCannotSendMessagesAsNews)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    const LocalServer::HttpListener listener(game.Server());
    UseRealBrowser();

    const ForeignServer foreignServer;
    RecordedPage page(home);
    page.Load(foreignServer.PageAddress());
    ASSERT_TRUE(page.WaitFor("foreign 1"));

    // The news page needs half a second to load. Meanwhile, the foreign page continues to send its message.
    game.Server().trouble.delay = TimeSpan::FromSeconds(0.5);
    const std::string news = game.Server().address + "/news/all-leagues/?leagues=all";
    page.Load(news);
    EXPECT_TRUE(page.WaitFor("tkReady true")) << "The news must have loaded.";
    EXPECT_FALSE(page.HasReceived("foreign", news));
}

// Without TLS, an attacker who controls the network can answer every request, for any host.
TEST_F(Browser, HttpPagesCannotSendMessagesAsHttpsPages)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    UseRealBrowser();

    const ServerWithoutTls attacker;
    RecordedPage page(home);
    page.Load("http://" + attacker.HostAndPort() + "/page");
    ASSERT_TRUE(page.WaitFor("foreign 1"));

    // The HTTPS page never loads. Until another page is loaded, a browser runs the scripts of the previous page.
    const std::string news = "https://" + attacker.HostAndPort() + "/news";
    page.Load(news);
    EXPECT_FALSE(page.ReceivesSoon("foreign", news));
}

TEST_F(Browser, ShownPromotionsAreReportedOnce)
{
    PlayedGame game({}, {.hasPopups = true});
    game.WaitFor<Views::NewsStateUiView>(); // The news feed is loaded before the welcome page appears.
    game.PressBack();
    game.WaitForHome();
    const auto listener = ServeNewsToRealBrowser(game);

    const Logic::NewsContentProvider& news = game.Context().Application.NewsContentProvider;
    const size_t promotions = news.GetAllAvailableRegularNewsMetadata()->Promos.size();
    ASSERT_GT(promotions, 1u);
    PromotionReports reports;
    OpenNews(game);
    constexpr int MillisecondsForMoreReports = 300;
    QElapsedTimer sinceLastPromotion; // begins when all promotions have been reported
    const auto isTimeUp = [&]
    {
        game.Step(0.02);
        if (reports.Count() >= promotions && !sinceLastPromotion.isValid())
            sinceLastPromotion.start();
        return sinceLastPromotion.isValid() && sinceLastPromotion.hasExpired(MillisecondsForMoreReports);
    };
    EXPECT_TRUE(Host::Testing::WaitFor(isTimeUp));
    EXPECT_EQ(reports.Count(), promotions) << "Each promotion is reported only once.";
}

// The browser cannot reach the server, because no port is open. If the browser cannot start, the result is the same.
TEST_F(Browser, GameContinuesIfNoPageCanLoad)
{
    PlayedGame game;
    game.WaitForHome();
    UseRealBrowser();

    game.Push(Controllers::NewNewsState);
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game.StartTournament();
}

}

}
