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
};

// Records the messages from the pages in a web view. `Hears` waits for a message in real time.
class Listener
{
public:
    explicit Listener(QQuickItem& place)
    {
        page.OnWebViewMessageReceived.Add(
            [this](const Views::NewsWebViewMessage& message) {
                heard.insert(message.Action + " " + message.Payload),
                    senders.insert(message.Action + " " + message.PageUrl);
            });
        page.OnConnectionError().Add([this] { heard.insert("error"); });
        page.WebView().PlaceIn(place);
    }

    bool Hears(const std::string& message) const
    {
        return Host::Testing::WaitFor([&] { return MainLoop::Step(TimeSpan()), heard.contains(message); });
    }

    Views::NewsWebViewMessageProtocol page;
    std::set<std::string> heard;
    std::set<std::string> senders;
};

TEST_F(Browser, TheServersPagesSpeakWithTheGame)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    const LocalServer::HttpListener listener(game.Server());
    Host::WebViewComponent::SetFactory({});

    Listener listening(home);
    auto& [page, heard, senders] = listening;
    const auto hears = std::bind_front(&Listener::Hears, &listening);
    page.WebView().LoadUrl(game.Server().address + "/news/all-leagues/?leagues=all");
    ASSERT_TRUE(hears("tkReady true"));
    page.WebView().EvaluateJavascript(R"(
        tk.sendData = data => { Engine.call("first", data); Engine.call("second", 2); location = "engine:third {\"a\": 3}"; })");
    const std::string tricky = R"({"text":"`${1}` \\ \" ü"})";
    page.SendData(tricky);
    EXPECT_TRUE(hears("first " + tricky));
    EXPECT_TRUE(hears("second 2"));
    EXPECT_TRUE(hears(R"(third {"a": 3})"));
    EXPECT_FALSE(home.FindAll<Host::SceneObject>().empty()) << "FindAll must also work with the items of the browser.";
    EXPECT_FALSE(heard.contains("error"));

    page.WebView().LoadUrl(game.Server().address + "/news/pages/nowhere");
    EXPECT_TRUE(hears("error"));
}

// While the next page is loading, the scripts of the previous page still run and can send messages.
TEST_F(Browser, AForeignPageNeverSpeaksInTheNameOfTheNews)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    const LocalServer::HttpListener listener(game.Server());
    Host::WebViewComponent::SetFactory({});

    Host::Testing::MemoryFiles files;
    LocalServer::GameServer stranger(files, LocalServer::GameServer::PackedContent);
    const LocalServer::HttpListener strangersPort(stranger);
    stranger.routes.Get(
        "/page",
        [](const LocalServer::Request&)
        {
            return LocalServer::Answer{
                .body = "<script>setInterval(() => window.Engine?.call('foreign', 1), 10)</script>",
                .contentType = "text/html",
            };
        },
        LocalServer::NoSignature);

    Listener listening(home);
    listening.page.WebView().LoadUrl(stranger.address + "/page");
    ASSERT_TRUE(listening.Hears("foreign 1"));
    game.Server().trouble.delay = TimeSpan::FromSeconds(0.5);
    const std::string news = game.Server().address + "/news/all-leagues/?leagues=all";
    listening.page.WebView().LoadUrl(news);
    EXPECT_TRUE(listening.Hears("tkReady true"));
    EXPECT_FALSE(listening.senders.contains("foreign " + news));
}

// Without TLS, an attacker who controls the network can answer every request, for any host.
TEST_F(Browser, APageWithoutTlsNeverSpeaksInTheNameOfOneWithIt)
{
    PlayedGame game;
    auto& home = game.WaitForHome();
    Host::WebViewComponent::SetFactory({});

    QTcpServer port; // This server does not answer a TLS handshake.
    ASSERT_TRUE(port.listen(QHostAddress::LocalHost));
    QObject::connect(&port, &QTcpServer::newConnection, &port,
        [&]
        {
            QTcpSocket* const visitor = port.nextPendingConnection();
            QObject::connect(visitor, &QTcpSocket::readyRead, visitor,
                [visitor]
                {
                    if (!visitor->readAll().startsWith("GET"))
                        return;
                    visitor->write("HTTP/1.0 200 OK\r\nContent-Type: text/html\r\n\r\n"
                                   "<script>setInterval(() => window.Engine?.call('foreign', 1), 10)</script>");
                    visitor->disconnectFromHost();
                });
        });

    Listener listening(home);
    const std::string host = "127.0.0.1:" + std::to_string(port.serverPort());
    listening.page.WebView().LoadUrl("http://" + host + "/page");
    ASSERT_TRUE(listening.Hears("foreign 1"));
    const std::string news = "https://" + host + "/news";
    listening.page.WebView().LoadUrl(news);
    EXPECT_FALSE(QTest::qWaitFor(
        [&] { return MainLoop::Step(TimeSpan()), listening.senders.contains("foreign " + news); }, 500));
}

TEST_F(Browser, WhatThePlayerSeesOfTheNewsIsToldOnce)
{
    PlayedGame game({}, {.hasPopups = true});
    game.WaitFor<Views::NewsStateUiView>(); // The news feed is loaded before the welcome page appears.
    game.PressBack();
    game.WaitForHome();
    const LocalServer::HttpListener listener(game.Server());
    Logic::NewsContentProvider& news = game.Context().Application.NewsContentProvider;
    news.BaseUrl = game.Server().address + "/news";
    Host::WebViewComponent::SetFactory({});

    const size_t promotions = news.GetAllAvailableRegularNewsMetadata()->Promos.size();
    ASSERT_GT(promotions, 1u);
    EventCollector events;
    game.Push(Controllers::NewNewsState);
    game.WaitUntil([&] { return game.Find<Views::NewsStateUiView>(); });
    auto& page = game.Find<Views::NewsStateUiView>()->MessageProtocol();
    bool hasLoaded = false;
    bool isReady = false;
    const Subscription load = page.OnPageLoad.Subscribe([&] { hasLoaded = true; });
    const Subscription messages = page.OnWebViewMessageReceived.Subscribe(
        [&](const Views::NewsWebViewMessage& message) { isReady |= message.Action == "tkReady"; });
    game.WaitForScreen("NewsState");
    size_t told = 0;
    const auto listen = [&]
    {
        // The game's clock stops while the page loads, because a busy machine may need longer than the game's timeout.
        game.Step(hasLoaded && isReady ? 0.02 : 0);
        for (const std::string& line : events.Take({"news"}))
            told += line.starts_with("news/show p1=promo ");
        return told >= promotions;
    };
    EXPECT_TRUE(Host::Testing::WaitFor(listen)) << told;
    EXPECT_FALSE(QTest::qWaitFor([&] { return listen(), told > promotions; }, 300));
}

// The browser cannot reach the server, because no port is open. If the browser cannot start, the result is the same.
TEST_F(Browser, WhenItShowsNoPageThePlayerIsToldAndPlaysOn)
{
    PlayedGame game;
    game.WaitForHome();
    Host::WebViewComponent::SetFactory({});

    game.Push(Controllers::NewNewsState);
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game.StartTournament();
}

}

}
