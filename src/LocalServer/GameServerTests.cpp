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
    static constexpr const char* Uid = "../7 &"; // Such characters must be encoded in a URL.
    ApiClient client{
        {.UserAgentName = "Game", .Uid = Uid, .ServerBaseUrl = server.address}, /*useGzipCompressionForRequests=*/true};
    // On a busy machine, an answer may take longer than the usual timeout.
    static constexpr Base::TimeSpan Patience = Base::TimeSpan::FromHours(1);
    const Networking::ApiRequestParameters configuration{.Endpoint = GamePath + "v3/config", .Timeout = Patience};
};

INSTANTIATE_TEST_SUITE_P(, GameServerTest, testing::Bool(), [](auto way) { return way.param ? "Socket" : "Direct"; });

TEST_P(GameServerTest, ARouteReceivesTheDecodedRequest)
{
    Request received;
    server.routes.Post(
        "/guild/{id}/kick/{member}", [&](const Request& request) { return received = request, Answer{}; });

    const std::string body(300'000, 'x');
    ApiClient withoutGzip({.Uid = Uid, .ServerBaseUrl = server.address}, /*useGzipCompressionForRequests=*/false);
    Get(withoutGzip.PostAsync(
        {.Endpoint = "/guild/7/kick/a%2Fb", .QueryParameters = {{"n", "1"}, {"n", "x%26y"}}}, body));
    EXPECT_EQ(received.uid, Uid);
    EXPECT_EQ(received.Parameter("member"), "a/b");
    EXPECT_EQ(received.AllQueries("n"), (std::vector<std::string>{"1", "x&y"}));
    EXPECT_TRUE(received.body == body);
}

TEST_P(GameServerTest, TheMostExactRouteAnswers)
{
    server.routes.Post("/guild/{id}/kick/{member}", [](const Request&) { return Answer{}; });
    server.routes.Post("/guild/{id}/kick/all", [](const Request&) { return Answer{.status = 409}; });
    const std::tuple<const char*, const char*, int> cases[] = {
        {"The second route has exactly this path.", "/guild/7/kick/all", 409},
        {"No route has this path.", "/guild/7/kick", 404},
    };
    for (const auto& [reason, path, status] : cases)
    {
        EXPECT_THROW(Get(client.PostAsync({.Endpoint = path}, "{}")), ApiRequestException) << reason;
        EXPECT_EQ(client.ResponseStatusCode(), status) << reason;
    }
}

TEST_P(GameServerTest, ARequestWithAWrongSignatureIsRefused)
{
    SetSalt("two"); // The client signs the request with another salt than the server expects.
    const auto task = client.GetResponseAsync(configuration);
    SetSalt("one");
    EXPECT_THROW(Get(task), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 403);
    EXPECT_EQ(Get(client.GetResponseAsync({.Endpoint = "/rest/gabbleCrew/v1/ping"})), "v1");
}

// Four megabytes of the same letter are packed into a few kilobytes.
TEST_P(GameServerTest, ASmallRequestCannotFillTheMemory)
{
    EXPECT_THROW(
        Get(client.PostAsync({.Endpoint = "/analytics", .Timeout = Patience}, std::string(LargestBody + 1, 'x'))),
        ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 400);

    const std::string damagedGzip = "\x1f\x8b and no packed text";
    EXPECT_EQ(server.routes.AnswerTo("GET", "/rest/gabbleCrew/v1/ping", damagedGzip).status, 200)
        << "The body of a GET request must not be unpacked, because some GET requests need no signature.";
}

TEST_P(GameServerTest, SimulatedTroubleFailsTheRequest)
{
    constexpr int NoStatus = 0; // No readable answer has arrived.
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"refuses", {.status = 500}, 500},
        {"is absent", {.isAbsent = true}, NoStatus},
        {"cuts off", {.cutsOff = true}, NoStatus},
        {"sends damaged answers", {.damagesBody = true}, NoStatus},
    };
    for (const auto& [name, trouble, status] : cases)
    {
        server.trouble = trouble;
        try
        {
            Get(client.GetResponseAsync(configuration));
            ADD_FAILURE() << name;
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.ErrorCode(), status) << name;
        }
    }
}

TEST_P(GameServerTest, ASimulatedDelayCanCauseATimeout)
{
    server.trouble = {.delay = Base::TimeSpan::FromHours(1)};
    auto impatient = configuration;
    impatient.Timeout = Base::TimeSpan::FromSeconds(1);
    EXPECT_THROW(Get(client.GetResponseAsync(impatient)), Networking::ApiTimeoutException);

    server.trouble = {.delay = Base::TimeSpan::FromSeconds(0.1)};
    EXPECT_NE(Get(client.GetResponseAsync(configuration)), "");
}

TEST_P(GameServerTest, ASocketCarriesFramesUntilOneSideCloses)
{
    using State = Host::IWebSocket::State;
    // This route accepts the signature "a&b". It answers each frame with the name from the path and the same frame.
    std::shared_ptr<Line> line;
    server.routes.Socket(
        "/echo/{name}",
        [&](const std::string& name, std::shared_ptr<Line> opened)
        {
            line = std::move(opened);
            line->OnHeard.Add([&, name](const std::string& frame) { line->OnSaid.Raise(name + frame); });
        },
        [](const Request& request)
        { return request.Query("s") == "a&b" ? std::optional(request.Parameter("name")) : std::nullopt; });

    std::unique_ptr<Host::IWebSocket> socket;
    std::string received;
    const auto waitFor = [&](auto condition)
    {
        return Host::Testing::WaitFor(
            [&]
            {
                for (const std::string& frame : socket ? socket->TakeFrames() : std::vector<std::string>())
                    received += frame;
                return condition();
            });
    };
    const auto open = [&](const std::string& signature, State expected)
    {
        socket = platform.http->OpenWebSocket(server.socketAddress + "/echo/Zo%C3%AB?s=" + signature);
        return waitFor([&] { return socket->GetState() == expected && (line || expected == State::Closed); });
    };

    EXPECT_TRUE(open("wrong", State::Closed)) << "A wrong signature must be refused.";

    ASSERT_TRUE(open("a%26b", State::Open));
    socket->Send("!");
    EXPECT_TRUE(waitFor([&] { return received == "Zoë!"; }));
    std::exchange(line, nullptr)->Close();
    EXPECT_TRUE(waitFor([&] { return socket->GetState() == State::Closed; })) << "The server has closed the line.";

    ASSERT_TRUE(open("a%26b", State::Open));
    socket = nullptr;
    EXPECT_TRUE(waitFor([&] { return !line->IsOpen(); })) << "The device has closed the socket.";
}

TEST_P(GameServerTest, FriendsReconnectAfterAnOversizedFrame)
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
    const auto areConnected = [&] { return ann->IsSocialAvailable() && bob->IsSocialAvailable(); };
    ASSERT_TRUE(waitFor(areConnected));
    ann->Friends.CreateFriendshipRequest(bob.Id());
    ASSERT_TRUE(waitFor([&] { return !bob->Friends.GetIncomingRequests().empty(); }));
    bob->Friends.AcceptRequest(ann.Id());
    EXPECT_TRUE(waitFor([&] { return ann->Friends.CountOnlineFriends() == 1; }));

    Networking::SocialMessage huge(Networking::MessageTypes::FriendRemove, ann.Id(), bob.Id());
    huge.ChatMessage = Base::New<Networking::ChatMessage>();
    huge.ChatMessage->Data = std::string(3'000'000, 'x'); // A socket accepts one megabyte.
    ann->MessageHandler.SendMessage(huge);
    // Only a real socket closes. Without one, the wait ends after 100 frames.
    waitFor([&, frames = 0]() mutable { return !ann->MessageHandler.IsConnected() || ++frames > 100; });
    EXPECT_TRUE(waitFor(areConnected));
    EXPECT_EQ(bob->Friends.GetFriendsList().size(), 1u);
}

TEST_P(GameServerTest, ADeviceMayDisappearWhileItConnects)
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
        // The device is destroyed here, in the middle of its requests.
    }
    Testing::SocialDevice ann(server, "Ann");
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return step(), ann->IsSocialAvailable(); }));
}

using HttpListenerTest = Testing::ServerTest;
using SocketListenerTest = Testing::ServerTest;

// A game may open a connection and close it at once, to open another one.
TEST_F(SocketListenerTest, AConnectionClosedAtOnceLeavesNoOpenLine)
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

TEST_F(HttpListenerTest, InvalidRequestsEndTheConnection)
{
    const HttpListener listener(*server);
    const std::pair<const char*, std::string> cases[] = {
        {"not an HTTP request", "\x16\x03 hello\r\n\r\n"},
        {"a second request before the answer to the first", "GET /1 HTTP/1.1\r\n\r\nGET /2 HTTP/1.1\r\n\r\n"},
        {"a body that is too large",
            "POST / HTTP/1.1\r\nContent-Length: 999999999\r\n\r\n" + std::string(LargestBody + 1, 'x')},
    };
    for (const auto& [name, text] : cases)
    {
        QTcpSocket socket;
        socket.connectToHost(QHostAddress::LocalHost, QUrl(QString::fromStdString(server->address)).port());
        socket.write(text.data(), static_cast<qint64>(text.size()));
        EXPECT_TRUE(Host::Testing::WaitFor([&] { return socket.state() == QTcpSocket::UnconnectedState; })) << name;
        EXPECT_EQ(socket.bytesAvailable(), 0) << name << " must get no answer.";
    }
}

TEST_F(HttpListenerTest, NewConnectionsReplaceTheOldest)
{
    const HttpListener listener(*server);
    std::list<QTcpSocket> sockets;
    while (sockets.size() < 300) // The server keeps 256 connections.
    {
        sockets.emplace_back().connectToHost(
            QHostAddress::LocalHost, QUrl(QString::fromStdString(server->address)).port());
        ASSERT_TRUE(sockets.back().waitForConnected());
        QCoreApplication::processEvents(); // The server accepts the connection.
    }
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return sockets.front().state() == QTcpSocket::UnconnectedState; }));
    sockets.back().write("GET /rest/gabbleCrew/v1/ping HTTP/1.1\r\n\r\n");
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return sockets.back().bytesAvailable() > 0; }))
        << "The newest connection must get an answer.";
}

// The minute is counted in frames, so it does not pass while the game that runs the server is minimised.
TEST_F(SocketListenerTest, ALineClosesAfterAMinuteOfSilence)
{
    const SocketListener listener(*server);
    server->routes.Socket(
        "/here", [](const std::string&, const std::shared_ptr<Line>&) {},
        [](const Request&) { return std::optional<std::string>("Ann"); });
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    ASSERT_TRUE(Host::Testing::WaitFor([&] { return socket->GetState() == Host::IWebSocket::State::Open; }));
    Advance(61);
    const auto isClosed = [&] { return socket->GetState() == Host::IWebSocket::State::Closed; };
    EXPECT_TRUE(QTest::qWaitFor(isClosed, 30'000)) << "The line must not wait for a minute of real time.";
}

TEST_F(SocketListenerTest, ALineClosesAfterTooManyFrames)
{
    const SocketListener listener(*server);
    int received = 0;
    server->routes.Socket(
        "/here",
        [&](const std::string&, const std::shared_ptr<Line>& line)
        { line->OnHeard.Add([&](const std::string&) { ++received; }); },
        [](const Request&) { return std::optional<std::string>("Ann"); });
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    const auto isIn = [&](Host::IWebSocket::State state)
    { return Host::Testing::WaitFor([&] { return socket->GetState() == state; }); };
    ASSERT_TRUE(isIn(Host::IWebSocket::State::Open));
    for (int i = 0; i < 1000; ++i)
        socket->Send("!");
    EXPECT_TRUE(isIn(Host::IWebSocket::State::Closed));
    EXPECT_EQ(received, 100) << "A line may send 100 frames in ten seconds.";
}

}
