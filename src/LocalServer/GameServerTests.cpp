#include "LocalServer/GameServer.h"

#include "Base/Testing.h"
#include "Host.Qt/QtHttp.h"
#include "Host.Qt/Testing/WaitFor.h"
#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalServer/HttpListener.h"
#include "LocalServer/Line.h"
#include "LocalServer/SocketListener.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerTest.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

#include <QtNetwork/QTcpSocket>

#include <list>

namespace LocalServer
{

using namespace Tovrask::Bravadon;
using Networking::ApiClient;
using Networking::ApiRequestException;

// The real client asks the real server. Each test runs twice: over a real connection, and without one.
class GameServerTest : public Base::SteppedTest, public testing::WithParamInterface<bool>
{
protected:
    GameServerTest() { SetSalt("one"); }

    static void SetSalt(const std::string& salt)
    {
        const auto settings = Base::New<Host::BuildSettings>();
        settings->requestSalt = salt;
        Host::BuildSettings::SetCurrent(settings);
    }

    template<class T>
    auto Get(const Base::Task<T>& task)
    {
        EXPECT_TRUE(Host::Testing::WaitFor([&] { return Advance(0.1), task.IsComplete(); }));
        return task.Result();
    }

    std::unique_ptr<Host::IHttp> MakeHttp()
    {
        if (GetParam())
            return std::make_unique<Host::QtHttp>();
        return std::make_unique<Testing::DirectHttp>(server);
    }

    Host::Testing::MemoryFiles files;
    GameServer server{files, Testing::AuthoredContent};
    HttpListener listener{server};
    SocketListener sockets{server};
    Host::Platform platform{
        std::make_unique<Host::Testing::MemoryFiles>(), MakeHttp(), std::make_unique<Host::Testing::FakeDevice>()};
    ApiClient client{{.UserAgentName = "Game", .Uid = "../7 &", .ServerBaseUrl = server.address}, true};
    // On a busy machine, an answer may take longer than the usual timeout.
    static constexpr Base::TimeSpan Patience = Base::TimeSpan::FromHours(1);
    const Networking::ApiRequestParameters configuration{.Endpoint = GamePath + "v3/config", .Timeout = Patience};
};

INSTANTIATE_TEST_SUITE_P(, GameServerTest, testing::Bool(), [](auto way) { return way.param ? "Socket" : "Direct"; });

TEST_P(GameServerTest, ARouteHearsWhoAsksForWhat)
{
    Request heard;
    server.routes.Post("/guild/{id}/kick/{member}", [&](const Request& request) { return heard = request, Answer{}; });
    server.routes.Post("/guild/{id}/kick/all", [](const Request&) { return Answer{.status = 409}; });

    const std::string body(300'000, 'x');
    ApiClient plain({.Uid = "../7 &", .ServerBaseUrl = server.address}, false);
    Get(plain.PostAsync({.Endpoint = "/guild/7/kick/a%2Fb", .QueryParameters = {{"n", "1"}, {"n", "x%26y"}}}, body));
    EXPECT_EQ(heard.uid, "../7 &");
    EXPECT_EQ(heard.Parameter("member"), "a/b");
    EXPECT_EQ(heard.AllQueries("n"), (std::vector<std::string>{"1", "x&y"}));
    EXPECT_TRUE(heard.body == body);

    for (const auto& [path, status] : {std::pair("/guild/7/kick/all", 409), {"/guild/7/kick", 404}})
    {
        EXPECT_THROW(Get(client.PostAsync({.Endpoint = path}, "{}")), ApiRequestException);
        EXPECT_EQ(client.ResponseStatusCode(), status);
    }
}

TEST_P(GameServerTest, RefusesWhoCannotSign)
{
    SetSalt("two");
    const auto task = client.GetResponseAsync(configuration);
    SetSalt("one");
    EXPECT_THROW(Get(task), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 403);
    EXPECT_EQ(Get(client.GetResponseAsync({.Endpoint = "/rest/gabbleCrew/v1/ping"})), "v1");
}

TEST_P(GameServerTest, ASmallRequestCannotFillTheMemory)
{
    EXPECT_THROW(
        Get(client.PostAsync({.Endpoint = "/analytics", .Timeout = Patience}, std::string(LargestBody + 1, 'x'))),
        ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 400);
    EXPECT_EQ(server.routes.AnswerTo("GET", "/rest/gabbleCrew/v1/ping", "\x1f\x8b, which nobody unpacks").status, 200);
}

TEST_P(GameServerTest, CanHaveTrouble)
{
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"refuses", {.status = 500}, 500},
        {"is absent", {.isAbsent = true}, 0},
        {"cuts off", {.cutsOff = true}, 0},
        {"sends damaged answers", {.damagesBody = true}, 0},
    };
    for (const auto& [name, trouble, code] : cases)
    {
        server.trouble = trouble;
        try
        {
            Get(client.GetResponseAsync(configuration));
            ADD_FAILURE() << name;
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.ErrorCode(), code) << name;
        }
    }

    server.trouble = {.delay = Base::TimeSpan::FromHours(1)};
    auto impatient = configuration;
    impatient.Timeout = Base::TimeSpan::FromSeconds(1);
    EXPECT_THROW(Get(client.GetResponseAsync(impatient)), Networking::ApiTimeoutException);
    server.trouble = {.delay = Base::TimeSpan::FromSeconds(0.1)};
    EXPECT_NE(Get(client.GetResponseAsync(configuration)), "");
}

TEST_P(GameServerTest, ASocketCarriesFramesBothWaysUntilEitherSideClosesIt)
{
    using State = Host::IWebSocket::State;
    std::shared_ptr<Line> line;
    server.routes.Socket(
        "/echo/{name}",
        [&](const std::string& signer, std::shared_ptr<Line> opened)
        {
            line = std::move(opened);
            line->OnHeard.Add([&, signer](const std::string& frame) { line->OnSaid.Raise(signer + frame); });
        },
        [](const Request& request)
        { return request.Query("s") == "a&b" ? std::optional(request.Parameter("name")) : std::nullopt; });

    std::unique_ptr<Host::IWebSocket> socket;
    std::string heard;
    const auto waitFor = [&](auto condition)
    {
        return Host::Testing::WaitFor(
            [&]
            {
                for (const std::string& frame : socket ? socket->TakeFrames() : std::vector<std::string>())
                    heard += frame;
                return condition();
            });
    };
    const auto open = [&](const std::string& signature, State expected)
    {
        socket = platform.http->OpenWebSocket(server.socketAddress + "/echo/Zo%C3%AB?s=" + signature);
        return waitFor([&] { return socket->GetState() == expected && (line || expected == State::Closed); });
    };

    EXPECT_TRUE(open("wrong", State::Closed));
    ASSERT_TRUE(open("a%26b", State::Open));
    socket->Send("!");
    EXPECT_TRUE(waitFor([&] { return heard == "Zoë!"; }));
    std::exchange(line, nullptr)->Close();
    EXPECT_TRUE(waitFor([&] { return socket->GetState() == State::Closed; }));

    ASSERT_TRUE(open("a%26b", State::Open));
    socket = nullptr;
    EXPECT_TRUE(waitFor([&] { return !line->IsOpen(); }));
}

TEST_P(GameServerTest, FriendsMeetOverItsLinesAndAnOversizedFrameCostsNoMoreThanAReconnection)
{
    Testing::SocialDevice ann(server, "Ann");
    Testing::SocialDevice bob(server, "Bob");
    const auto waitFor = [&](auto condition)
    {
        return Host::Testing::WaitFor(
            [&]
            {
                Advance(0.05);
                platform.frames.Step(0.05);
                return condition();
            });
    };
    const auto areThere = [&] { return ann->IsSocialAvailable() && bob->IsSocialAvailable(); };
    ASSERT_TRUE(waitFor(areThere));
    ann->Friends.CreateFriendshipRequest(bob.Id());
    ASSERT_TRUE(waitFor([&] { return !bob->Friends.GetIncomingRequests().empty(); }));
    bob->Friends.AcceptRequest(ann.Id());
    EXPECT_TRUE(waitFor([&] { return ann->Friends.CountOnlineFriends() == 1; }));

    Networking::SocialMessage huge(Networking::MessageTypes::FriendRemove, ann.Id(), bob.Id());
    huge.ChatMessage = Base::New<Networking::ChatMessage>();
    huge.ChatMessage->Data = std::string(3'000'000, 'x');
    ann->MessageHandler.SendMessage(huge);
    waitFor([&, frames = 0]() mutable { return !ann->MessageHandler.IsConnected() || ++frames > 100; });
    EXPECT_TRUE(waitFor(areThere));
    EXPECT_EQ(bob->Friends.GetFriendsList().size(), 1u);
}

TEST_P(GameServerTest, ADeviceMayGoAtAnyMomentOfItsConnection)
{
    const auto step = [&]
    {
        QTest::qWait(1);
        Advance(0.05);
        platform.frames.Step(0.05);
    };
    for (int steps = 0; steps < 12; ++steps)
    {
        Testing::SocialDevice ann(server, "Ann");
        Spawn(ann->Friends.SearchUsers("b"));
        for (int i = 0; i < steps; ++i)
            step();
        ann->Friends.RefreshFriendsListAsync();
    }
    Testing::SocialDevice ann(server, "Ann");
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return step(), ann->IsSocialAvailable(); }));
}

using HttpListenerTest = Testing::ServerTest;

// A game may open a connection and close it at once, to open another one. The server must then not keep an open Line
// for the closed connection.
TEST_F(HttpListenerTest, NobodyIsThereWhoHangsUpWithTheFirstWords)
{
    const SocketListener listener(*server);
    std::vector<std::shared_ptr<Line>> lines;
    server->routes.Socket(
        "/here", [&](const std::string&, std::shared_ptr<Line> line) { lines.push_back(std::move(line)); },
        [](const Request&) { return std::optional<std::string>("Ann"); });
    QTcpSocket socket;
    socket.connectToHost(QHostAddress::LocalHost, QUrl(QString::fromStdString(server->socketAddress)).port());
    socket.write("GET /here HTTP/1.1\r\nHost: here\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                 "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n\r\n");
    socket.write("\x88\x82\0\0\0\0\x03\xe8", 8); // a close frame
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return socket.state() == QTcpSocket::UnconnectedState; }));
    EXPECT_TRUE(std::ranges::none_of(lines, [](const auto& line) { return line->IsOpen(); }));
}

TEST_F(HttpListenerTest, HangsUpOnWhoeverDoesNotSpeakAsAGameDoes)
{
    const HttpListener listener(*server);
    const std::pair<const char*, std::string> cases[] = {
        {"no request", "\x16\x03 hello\r\n\r\n"},
        {"the next one before the answer", "GET /1 HTTP/1.1\r\n\r\nGET /2 HTTP/1.1\r\n\r\n"},
        {"a body without end",
            "POST / HTTP/1.1\r\nContent-Length: 999999999\r\n\r\n" + std::string(LargestBody + 1, 'x')},
    };
    for (const auto& [name, text] : cases)
    {
        QTcpSocket socket;
        socket.connectToHost(QHostAddress::LocalHost, QUrl(QString::fromStdString(server->address)).port());
        socket.write(text.data(), static_cast<qint64>(text.size()));
        EXPECT_TRUE(Host::Testing::WaitFor([&] { return socket.state() == QTcpSocket::UnconnectedState; })) << name;
        EXPECT_EQ(socket.bytesAvailable(), 0) << name;
    }
}

TEST_F(HttpListenerTest, WhoeverOpensConnectionsWithoutEndLocksNobodyOut)
{
    const HttpListener listener(*server);
    std::list<QTcpSocket> sockets;
    while (sockets.size() < 300)
    {
        sockets.emplace_back().connectToHost(
            QHostAddress::LocalHost, QUrl(QString::fromStdString(server->address)).port());
        ASSERT_TRUE(sockets.back().waitForConnected());
        QCoreApplication::processEvents(); // The server accepts the connection.
    }
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return sockets.front().state() == QTcpSocket::UnconnectedState; }));
    sockets.back().write("GET /rest/gabbleCrew/v1/ping HTTP/1.1\r\n\r\n");
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return sockets.back().bytesAvailable() > 0; }));
}

// A line that sends nothing for a minute is closed. The minute is counted in frames, so it does not pass while the
// game that runs the server is minimised.
TEST_F(HttpListenerTest, ALineMayBeSilentForAMinuteOfFrames)
{
    const SocketListener listener(*server);
    server->routes.Socket(
        "/here", [](const std::string&, const std::shared_ptr<Line>&) {},
        [](const Request&) { return std::optional<std::string>("Ann"); });
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    ASSERT_TRUE(Host::Testing::WaitFor([&] { return socket->GetState() == Host::IWebSocket::State::Open; }));
    Advance(61);
    const auto isClosed = [&] { return socket->GetState() == Host::IWebSocket::State::Closed; };
    EXPECT_TRUE(QTest::qWaitFor(isClosed, 30'000))
        << "A minute of frames must close the connection, whatever the real time is.";
}

TEST_F(HttpListenerTest, WhoeverTalksWithoutAPauseIsNotHeardForLong)
{
    const SocketListener listener(*server);
    int heard = 0;
    server->routes.Socket(
        "/here",
        [&](const std::string&, const std::shared_ptr<Line>& line)
        { line->OnHeard.Add([&](const std::string&) { ++heard; }); },
        [](const Request&) { return std::optional<std::string>("Ann"); });
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    const auto isIn = [&](Host::IWebSocket::State state)
    { return Host::Testing::WaitFor([&] { return socket->GetState() == state; }); };
    ASSERT_TRUE(isIn(Host::IWebSocket::State::Open));
    for (int i = 0; i < 1000; ++i)
        socket->Send("!");
    EXPECT_TRUE(isIn(Host::IWebSocket::State::Closed));
    EXPECT_EQ(heard, 100);
}

}
