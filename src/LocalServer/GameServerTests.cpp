/*
 * Tests the local server from outside: with the game's own API client, with web sockets and with
 * raw TCP sockets. GameServerTest and EchoSocketTest repeat their tests with and without a real
 * connection, while the tests of the two listeners need real sockets. Waiting goes through helpers
 * that check a condition again and again. Some of these conditions also advance the simulated
 * time, so a long time-out can pass in a moment.
 */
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
    // The members, among them the client, are constructed before this body runs. That is early
    // enough, because the salt is needed only when a request is signed or checked.
    GameServerTest() { SetSalt("one"); }

    // The settings belong to the whole process, so a salt stays in force until the next call. The
    // constructor sets "one" again for each test.
    static void SetSalt(const std::string& salt)
    {
        const auto settings = Base::New<Host::BuildSettings>();
        settings->requestSalt = salt;
        Host::BuildSettings::SetCurrent(settings);
    }

    // Waits for the task and returns its result. Each check advances the simulated time by 0.1
    // seconds, so a time-out of one second passes after about ten checks. If the request has
    // failed, Result throws its exception, which the tests catch or expect.
    template<class T>
    auto Get(const Base::Task<T>& task)
    {
        EXPECT_TRUE(Host::Testing::WaitFor([&] { return Advance(0.1), task.IsComplete(); }));
        return task.Result();
    }

    // Signs the request with another salt than the server expects.
    Base::Task<std::string> SendWithWrongSignature(const Networking::ApiRequestParameters& request)
    {
        // The salt "two" may be set only while the client signs. If the server also checked the
        // request during this time, both sides would agree and the wrong signature would pass.
        SetSalt("two");
        auto answer = client.GetResponseAsync(request);
        SetSalt("one");
        return answer;
    }

    // Runs the server and the devices until the condition holds.
    template<class Condition>
    bool WaitUntil(Condition&& holds)
    {
        return Host::Testing::WaitFor(
            [&]
            {
                RunFrames(1);
                return holds();
            });
    }

    // The stepped clock and the platform's frames advance by the same 0.05 seconds, so they stay
    // in step. For example, 100 frames are five simulated seconds.
    void RunFrames(int count)
    {
        for (int frame = 0; frame < count; ++frame)
        {
            Advance(0.05);
            platform.frames.Step(0.05);
        }
    }

    bool HasRealConnection() const { return GetParam(); }

    // This runs while `platform` is being initialised, so it may use only members that are
    // declared before it, such as `server`.
    std::unique_ptr<Host::IHttp> MakeHttp()
    {
        if (HasRealConnection())
            return std::make_unique<Host::QtHttp>();
        return std::make_unique<Testing::DirectHttp>(server);
    }

    Host::Testing::MemoryFiles files;
    GameServer server{files, Testing::AuthoredContent};
    // The listeners add their ports to the server's addresses. They must therefore be constructed
    // before `client`, which reads `server.address` in its initialiser.
    HttpListener listener{server};
    SocketListener sockets{server};
    Host::Platform platform{
        std::make_unique<Host::Testing::MemoryFiles>(), MakeHttp(), std::make_unique<Host::Testing::FakeDevice>()};
    static constexpr const char* Uid = "../7 &"; // Such characters must be encoded in a URL.
    ApiClient client{
        {.UserAgentName = "Game", .Uid = Uid, .ServerBaseUrl = server.address}, /*useGzipCompressionForRequests=*/true};
    // On a busy machine, an answer may take longer than the usual timeout.
    static constexpr Base::TimeSpan LongTimeout = Base::TimeSpan::FromHours(1);
    // A request that normally succeeds with an answer that is not empty. The tests use it when the
    // way of the request matters and not its content.
    const Networking::ApiRequestParameters configurationRequest{
        .Endpoint = GamePath + "v3/config", .Timeout = LongTimeout};
};

// The parameter false gives the run named Direct, and true gives the run named Socket.
INSTANTIATE_TEST_SUITE_P(, GameServerTest, testing::Bool(), [](auto way) { return way.param ? "Socket" : "Direct"; });

TEST_P(GameServerTest, ARouteReceivesTheDecodedRequest)
{
    Request received;
    server.routes.Post("/guild/{id}/kick/{member}",
        [&](const Request& request)
        {
            received = request;
            return Answer{};
        });

    const std::string body(300'000, 'x'); // Without compression, such a body arrives in several pieces.
    ApiClient withoutGzip({.Uid = "../7 &", .ServerBaseUrl = server.address}, /*useGzipCompressionForRequests=*/false);
    // The server must split the path before it decodes it: "a%2Fb" is one parameter, "a/b", and
    // not two segments. The query value is already encoded. If the client encoded it again, the
    // route would receive "x%26y" instead of "x&y".
    Get(withoutGzip.PostAsync(
        {.Endpoint = "/guild/7/kick/a%2Fb", .QueryParameters = {{"n", "1"}, {"n", "x%26y"}}}, body));
    EXPECT_EQ(received.uid, "../7 &");
    EXPECT_EQ(received.Parameter("member"), "a/b");
    EXPECT_EQ(received.AllQueries("n"), (std::vector<std::string>{"1", "x&y"}));
    // EXPECT_EQ would print the long texts if they differed.
    EXPECT_TRUE(received.body == body);
}

TEST_P(GameServerTest, TheMostExactRouteAnswers)
{
    // "/guild/7/all" matches both routes. The less exact one is added first, so a server that took
    // the first match would answer "one member" twice.
    server.routes.Get("/guild/{id}/{member}", [](const Request&) { return Answer{"one member"}; });
    server.routes.Get("/guild/{id}/all", [](const Request&) { return Answer{"all members"}; });
    EXPECT_EQ(Get(client.GetResponseAsync({.Endpoint = "/guild/7/ann"})), "one member");
    EXPECT_EQ(Get(client.GetResponseAsync({.Endpoint = "/guild/7/all"})), "all members");
}

TEST_P(GameServerTest, PartOfAPathIsNotFound)
{
    // The route has three segments and the request only two, so the missing one must not count as
    // an empty parameter.
    server.routes.Get("/guild/{id}/{member}", [](const Request&) { return Answer{}; });
    EXPECT_THROW(Get(client.GetResponseAsync({.Endpoint = "/guild/7"})), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 404);
}

TEST_P(GameServerTest, ARequestWithAWrongSignatureIsRefused)
{
    EXPECT_THROW(Get(SendWithWrongSignature(configurationRequest)), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 403);
}

// The same kind of signature is refused with 403 for the configuration. The ping accepts it
// because its route is added with NoSignature.
TEST_P(GameServerTest, APingNeedsNoSignature)
{
    EXPECT_EQ(Get(SendWithWrongSignature({.Endpoint = "/rest/gabbleCrew/v1/ping"})), "v1");
}

// The body is one byte over the limit, but only when it is unpacked. A check of the packed size
// alone would let it through.
TEST_P(GameServerTest, ASmallRequestCannotFillTheMemory)
{
    // The client packs these four megabytes of the same letter into a few kilobytes.
    const std::string tooLarge(LargestBody + 1, 'x');
    EXPECT_THROW(
        Get(client.PostAsync({.Endpoint = "/analytics", .Timeout = LongTimeout}, tooLarge)), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 400);
}

// Some GET requests need no signature, so anybody could send a body that fills the memory.
TEST_P(GameServerTest, TheBodyOfAGetRequestIsNotUnpacked)
{
    // The first two bytes mark gzip data, but no valid gzip data follows. The routes are asked
    // directly, because the client would not send such a request.
    const std::string damagedGzip = "\x1f\x8b and no packed text";
    EXPECT_EQ(server.routes.AnswerTo("GET", "/rest/gabbleCrew/v1/ping", damagedGzip).status, 200)
        << "This body cannot be unpacked, so the server must not try.";
}

TEST_P(GameServerTest, SimulatedTroubleFailsTheRequest)
{
    constexpr int NoStatus = 0; // No readable answer has arrived.
    // A damaged answer fails only if it is packed: plain text without its last character could
    // still be read.
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"The server refuses the request.", {.status = 500}, 500},
        {"The server is absent.", {.isAbsent = true}, NoStatus},
        {"The connection ends in the middle of the answer.", {.cutsOff = true}, NoStatus},
        {"The answer cannot be unpacked.", {.damagesBody = true}, NoStatus},
    };
    for (const auto& [name, trouble, status] : cases)
    {
        // This replaces all faults at once, so nothing remains from the case before.
        server.trouble = trouble;
        try
        {
            Get(client.GetResponseAsync(configurationRequest));
            // Get has returned normally, so the fault had no effect. ADD_FAILURE does not end the
            // test, and the other cases still run.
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
    // The time-out of one second passes long before the delay of an hour. Both are simulated, so
    // the test need not wait that long.
    server.trouble = {.delay = Base::TimeSpan::FromHours(1)};
    auto impatient = configurationRequest;
    impatient.Timeout = Base::TimeSpan::FromSeconds(1);
    EXPECT_THROW(Get(client.GetResponseAsync(impatient)), Networking::ApiTimeoutException);

    server.trouble = {.delay = Base::TimeSpan::FromSeconds(0.1)};
    EXPECT_NE(Get(client.GetResponseAsync(configurationRequest)), "")
        << "After a short delay, the answer still arrives.";
}

// The server has a socket at the address /echo/{name}. It accepts the signature "a&b", and answers each frame with the
// name and the same frame.
class EchoSocketTest : public GameServerTest
{
protected:
    using State = Host::IWebSocket::State;

    EchoSocketTest()
    {
        // The last function checks the request. The name it returns goes to the function before
        // it, and nullopt refuses the connection. For "/echo/Ann?s=a%26b" the name is "Ann", so
        // the frame "!" comes back as "Ann!".
        server.routes.Socket(
            "/echo/{name}",
            [this](const std::string& name, std::shared_ptr<Line> opened)
            {
                line = std::move(opened);
                // The handler reaches the line through `this`. If it captured the shared pointer,
                // the line would hold a handler that keeps the line itself alive.
                line->OnHeard.Add([this, name](const std::string& frame) { line->OnSaid.Raise(name + frame); });
            },
            [](const Request& request)
            { return request.Query("s") == "a&b" ? std::optional(request.Parameter("name")) : std::nullopt; });
    }

    // Connects a device. Returns false if the server refuses the connection.
    bool TryOpen(const std::string& path)
    {
        // Without this, IsOpen could mistake the line of an earlier connection for the new one.
        line = nullptr;
        socket = platform.http->OpenWebSocket(server.socketAddress + path);
        return WaitForSocket([this] { return IsOpen() || socket->GetState() == State::Closed; }) && IsOpen();
    }

    // `received` joins all frames since the start of the test and is never emptied. The expected
    // text must therefore contain everything that has arrived, not just the last frame.
    bool ReceivesSoon(const std::string& text)
    {
        return WaitForSocket([&] { return received == text; });
    }

    bool IsSoonClosed()
    {
        return WaitForSocket([this] { return socket->GetState() == State::Closed; });
    }

    static constexpr const char* AnnsPath = "/echo/Ann?s=a%26b"; // with the right signature
    std::unique_ptr<Host::IWebSocket> socket;                    // the device's side of the connection
    std::shared_ptr<Line> line;                                  // the server's side of the connection

private:
    // The tests use both sides right after TryOpen, so an open socket is not enough: the server
    // must also have handed over its line.
    bool IsOpen() const { return line && socket->GetState() == State::Open; }

    template<class Condition>
    bool WaitForSocket(Condition&& holds)
    {
        return Host::Testing::WaitFor(
            [&]
            {
                // The new frames are taken before the condition is checked, so ReceivesSoon also
                // sees what has just arrived.
                for (const std::string& frame : socket->TakeFrames())
                    received += frame;
                return holds();
            });
    }

    std::string received;
};

// The instantiation for GameServerTest does not include derived classes, so this suite needs its
// own.
INSTANTIATE_TEST_SUITE_P(, EchoSocketTest, testing::Bool(), [](auto way) { return way.param ? "Socket" : "Direct"; });

TEST_P(EchoSocketTest, OpensOnlyWithTheRightSignature)
{
    EXPECT_FALSE(TryOpen("/echo/Ann?s=wrong"));
    // TryOpen also returns false if its wait runs out. This makes sure that the socket was really
    // closed.
    EXPECT_TRUE(IsSoonClosed());
    EXPECT_TRUE(TryOpen("/echo/Ann?s=a%26b")); // The server accepts only the signature "a&b".
}

TEST_P(EchoSocketTest, CarriesFramesInBothDirections)
{
    ASSERT_TRUE(TryOpen(AnnsPath));
    socket->Send("!");
    EXPECT_TRUE(ReceivesSoon("Ann!")) << "The server answers with the name Ann and the same text.";
}

TEST_P(EchoSocketTest, DecodesTheNameInTheAddress)
{
    ASSERT_TRUE(TryOpen("/echo/Zo%C3%AB?s=a%26b")); // "Zoë" with the signature "a&b"
    socket->Send("!");
    EXPECT_TRUE(ReceivesSoon("Zoë!")) << "The server answers with the name from the address and the same text.";
}

TEST_P(EchoSocketTest, ClosesWhenEitherSideCloses)
{
    ASSERT_TRUE(TryOpen(AnnsPath));
    line->Close();
    EXPECT_TRUE(IsSoonClosed()) << "The server has closed its line.";

    ASSERT_TRUE(TryOpen(AnnsPath));
    // From here on, IsSoonClosed and ReceivesSoon must not be called, because they read from
    // `socket`. The test asks the server's line instead.
    socket = nullptr;
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return !line->IsOpen(); })) << "The device has closed its socket.";
}

TEST_P(GameServerTest, FriendsReconnectAfterAnOversizedFrame)
{
    Testing::SocialDevice ann(server, "Ann");
    Testing::SocialDevice bob(server, "Bob");
    const auto areConnected = [&] { return ann->IsSocialAvailable() && bob->IsSocialAvailable(); };
    ASSERT_TRUE(WaitUntil(areConnected));

    ann->Friends.CreateFriendshipRequest(bob.Id());
    ASSERT_TRUE(WaitUntil([&] { return !bob->Friends.GetIncomingRequests().empty(); }));
    bob->Friends.AcceptRequest(ann.Id());
    EXPECT_TRUE(WaitUntil([&] { return ann->Friends.CountOnlineFriends() == 1; }));

    Networking::SocialMessage huge(Networking::MessageTypes::FriendRemove, ann.Id(), bob.Id());
    huge.ChatMessage = Base::New<Networking::ChatMessage>();
    huge.ChatMessage->Data = std::string(3'000'000, 'x'); // A real socket closes if a frame has more than one megabyte.
    ann->MessageHandler.SendMessage(huge);
    // Just after the message is sent, both devices still count as connected. Without this wait,
    // the check for the new connection could pass before the old one has ended.
    if (HasRealConnection())
        EXPECT_TRUE(WaitUntil([&] { return !ann->MessageHandler.IsConnected(); }));
    else
        RunFrames(100); // There is no limit without a real connection.

    EXPECT_TRUE(WaitUntil(areConnected));
    EXPECT_EQ(bob->Friends.GetFriendsList().size(), 1u) << "Ann and Bob must still be friends.";
}

TEST_P(GameServerTest, ADeviceMayDisappearWhileItConnects)
{
    // Each device gets a little further than the one before. Over a real connection, a device needs about five frames
    // to connect.
    for (int frames = 0; frames < 12; ++frames)
    {
        Testing::SocialDevice ann(server, "Ann");
        // The search is started but not awaited, so it can still be under way when the device is
        // destroyed.
        Spawn(ann->Friends.SearchUsers("b"));
        for (int frame = 0; frame < frames; ++frame)
        {
            QTest::qWait(1); // Requests over a real connection need some real time.
            RunFrames(1);
        }
        // This starts another request at the last moment, so even a device that has had time to
        // connect disappears with work under way.
        ann->Friends.RefreshFriendsListAsync();
        // The device is destroyed here, in the middle of its requests.
    }
    Testing::SocialDevice ann(server, "Ann");
    EXPECT_TRUE(WaitUntil([&] { return ann->IsSocialAvailable(); })) << "The server must still accept this player.";
}

// Only the port is taken from the address, so this works for "http" and "ws" alike. A listener
// must have added its port before. The call does not wait for the connection; what is written
// until then stays in the socket's buffer.
void ConnectTo(const std::string& address, QTcpSocket& socket)
{
    socket.connectToHost(QHostAddress::LocalHost, QUrl(QString::fromStdString(address)).port());
}

// A socket that has never connected is in the same state, so ConnectTo must be called first.
bool IsSoonClosed(const QTcpSocket& socket)
{
    return Host::Testing::WaitFor([&] { return socket.state() == QTcpSocket::UnconnectedState; });
}

class HttpListenerTest : public Testing::ServerTest
{
protected:
    const HttpListener listener{*server};
};

TEST_F(HttpListenerTest, InvalidRequestsEndTheConnection)
{
    // The last case announces more bytes than it sends. The server must end the connection because
    // of the size, as the end of this body never comes.
    const std::pair<const char*, std::string> cases[] = {
        {"not an HTTP request", "\x16\x03 hello\r\n\r\n"},
        {"a second request before the answer to the first", "GET /1 HTTP/1.1\r\n\r\nGET /2 HTTP/1.1\r\n\r\n"},
        {"a body that is too large",
            "POST / HTTP/1.1\r\nContent-Length: 999999999\r\n\r\n" + std::string(LargestBody + 1, 'x')},
    };
    for (const auto& [name, text] : cases)
    {
        QTcpSocket socket;
        ConnectTo(server->address, socket);
        socket.write(text.data(), static_cast<qint64>(text.size()));
        EXPECT_TRUE(IsSoonClosed(socket)) << name;
        // Bytes that have arrived can still be read after the connection has ended, so zero means
        // that the server sent nothing.
        EXPECT_EQ(socket.bytesAvailable(), 0) << name << " must get no answer.";
    }
}

TEST_F(HttpListenerTest, NewConnectionsReplaceTheOldest)
{
    // A QTcpSocket can be neither copied nor moved. A list constructs each socket in place and
    // leaves it there as it grows.
    std::list<QTcpSocket> sockets;
    while (sockets.size() < 300) // The server keeps 256 connections.
    {
        ConnectTo(server->address, sockets.emplace_back());
        // The operating system can complete a connection before the server's code has accepted it,
        // so this wait alone does not show that the server knows the socket.
        ASSERT_TRUE(sockets.back().waitForConnected());
        QCoreApplication::processEvents(); // The server accepts the connection.
    }
    // With 300 connections and room for 256, the 44 oldest must go, and the first one is among
    // them.
    EXPECT_TRUE(IsSoonClosed(sockets.front()));

    sockets.back().write("GET /rest/gabbleCrew/v1/ping HTTP/1.1\r\n\r\n");
    EXPECT_TRUE(Host::Testing::WaitFor([&] { return sockets.back().bytesAvailable() > 0; }))
        << "The newest connection must get an answer.";
}

// The server accepts all web sockets at the address /here.
class SocketListenerTest : public Testing::ServerTest
{
protected:
    SocketListenerTest()
    {
        server->routes.Socket(
            "/here",
            [this](const std::string&, const std::shared_ptr<Line>& line)
            {
                // The test keeps each line after its socket has closed, so that it can still ask
                // whether the line is open.
                lines.push_back(line);
                line->OnHeard.Add([this](const std::string&) { ++framesReceived; });
            },
            [](const Request&) { return std::optional<std::string>("Ann"); });
    }

    static bool IsSoon(const Host::IWebSocket& socket, Host::IWebSocket::State state)
    {
        return Host::Testing::WaitFor([&] { return socket.GetState() == state; });
    }

    std::vector<std::shared_ptr<Line>> lines; // the server's sides of all sockets
    int framesReceived = 0;
    // Declared last, so that it is destroyed before `lines` and `framesReceived`, which the
    // handlers above use.
    const SocketListener listener{*server};
};

// A game may open a connection and close it at once, to open another one.
TEST_F(SocketListenerTest, AConnectionClosedAtOnceLeavesNoOpenLine)
{
    QTcpSocket socket;
    ConnectTo(server->socketAddress, socket);
    // Opens a web socket, and closes it before the server has answered.
    socket.write("GET /here HTTP/1.1\r\nHost: here\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                 "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n\r\n");
    // The frame contains zero bytes, so its length must be given. Otherwise, write would stop at
    // the first zero and send only two bytes.
    socket.write("\x88\x82\0\0\0\0\x03\xe8", 8);
    EXPECT_TRUE(IsSoonClosed(socket));
    EXPECT_TRUE(socket.readAll().startsWith("HTTP/1.1 101")) << "The server must first accept the web socket.";
    // This also holds if the route has never received a line.
    EXPECT_TRUE(std::ranges::none_of(lines, [](const auto& line) { return line->IsOpen(); }));
}

// The minute is counted in frames, so it does not pass while the game that runs the server is minimised.
TEST_F(SocketListenerTest, ALineClosesAfterAMinuteOfSilence)
{
    // The QtHttp is destroyed at the end of this statement, so the socket has to work without it.
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    ASSERT_TRUE(IsSoon(*socket, Host::IWebSocket::State::Open));
    Advance(59);
    EXPECT_TRUE(lines.at(0)->IsOpen()) << "The minute is not over yet.";
    // The silence has now lasted 61 simulated seconds, just over the minute.
    Advance(2);
    const auto isClosed = [&] { return socket->GetState() == Host::IWebSocket::State::Closed; };
    // The limit is 30 seconds of real time, so a line that counted a real minute would fail the
    // test.
    EXPECT_TRUE(QTest::qWaitFor(isClosed, 30'000)) << "The line must not wait for a minute of real time.";
}

TEST_F(SocketListenerTest, ALineClosesAfterTooManyFrames)
{
    const auto socket = Host::QtHttp().OpenWebSocket(server->socketAddress + "/here");
    ASSERT_TRUE(IsSoon(*socket, Host::IWebSocket::State::Open));
    // The simulated time stands still here, so all 1000 frames fall into the same ten seconds.
    for (int i = 0; i < 1000; ++i)
        socket->Send("!");
    EXPECT_TRUE(IsSoon(*socket, Host::IWebSocket::State::Closed));
    // The count must be exact: the frame after the hundredth closes the line and must not reach
    // the handler.
    EXPECT_EQ(framesReceived, 100) << "A line may send 100 frames in ten seconds.";
}

}
