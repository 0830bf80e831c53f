#include <QtTest/QTest>
#include <gtest/gtest.h>

#include "LocalServer/GameServer.h"
#include "LocalServer/HttpListener.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/News/NewsWebViewMessageProtocol.h"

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
    }
};

TEST_F(Browser, TheServersPagesSpeakWithTheGame)
{
    PlayedGame game;
    auto& home = game.WaitFor<Views::HomeStateUiView>();
    const LocalServer::HttpListener listener(game.Server());
    Host::WebViewComponent::SetFactory({});

    Views::NewsWebViewMessageProtocol page;
    std::set<std::string> heard;
    page.OnWebViewMessageReceived.Add(
        [&](const Views::NewsWebViewMessage& message) { heard.insert(message.Action + " " + message.Payload); });
    page.OnConnectionError().Add([&] { heard.insert("error"); });
    const auto hears = [&](const std::string& message)
    { return QTest::qWaitFor([&] { return MainLoop::Step(TimeSpan()), heard.contains(message); }, 30'000); };

    page.WebView().PlaceIn(home);
    page.WebView().LoadUrl(game.Server().address + "/news/all-leagues/?leagues=all");
    ASSERT_TRUE(hears("tkReady true"));
    page.WebView().EvaluateJavascript(R"(
        tk.sendData = data => { Engine.call("first", data); Engine.call("second", 2); location = "engine:third {\"a\": 3}"; })");
    const std::string tricky = R"({"text":"`${1}` \\ \" ü"})";
    page.SendData(tricky);
    EXPECT_TRUE(hears("first " + tricky));
    EXPECT_TRUE(hears("second 2"));
    EXPECT_TRUE(hears(R"(third {"a": 3})"));
    EXPECT_FALSE(home.FindAll<Host::SceneObject>().empty()) << "The walk passes the browser's items.";
    EXPECT_FALSE(heard.contains("error"));

    page.WebView().LoadUrl(game.Server().address + "/news/pages/nowhere");
    EXPECT_TRUE(hears("error"));
}

// No port listens for the browser. It ends the same where the browser cannot start.
TEST_F(Browser, WhenItShowsNoPageThePlayerIsToldAndPlaysOn)
{
    PlayedGame game;
    game.WaitFor<Views::HomeStateUiView>();
    Host::WebViewComponent::SetFactory({});

    game.Push(Controllers::NewNewsState);
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game.StartTournament();
}

}

}
