#include "Host.Qt/QtHttp.h"

#include "Base/Testing.h"
#include "Host.Qt/Testing/WaitFor.h"

#include <QtNetwork/QTcpServer>
#include <QtNetwork/QTcpSocket>

namespace Host
{

namespace
{

// Stores what it receives and always sends the same answer. If `answer` is empty, the client gets none and waits.
class TestServer : public QTcpServer
{
public:
    QByteArray answer;
    QByteArray received;
    bool closesConnection = true;

    TestServer()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] { Serve(*nextPendingConnection()); });
    }

    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(serverPort()) + path; }

private:
    void Serve(QTcpSocket& client)
    {
        connect(&client, &QTcpSocket::readyRead, this,
            [this, &client]
            {
                received += client.readAll();
                if (!IsWhole() || answer.isEmpty())
                    return;

                client.write(answer);
                if (closesConnection)
                    client.disconnectFromHost();
            });
    }

    bool IsWhole() const
    {
        const qsizetype body = received.indexOf("\r\n\r\n") + 4;
        const qsizetype length = received.toLower().indexOf("content-length: ");
        return body > 3 && (length < 0 || received.size() - body >= received.mid(length + 16, 3).trimmed().toInt());
    }
};

}

struct QtHttpTest : Base::SteppedTest
{
    TestServer server;
    QtHttp http;

    HttpResponse Send(HttpRequest request)
    {
        const auto task = http.Send(std::move(request));
        EXPECT_TRUE(Testing::WaitFor([&] { return task.IsComplete(); }));
        return task.Result();
    }
};

TEST_F(QtHttpTest, SendsTheRequestUnchanged)
{
    server.answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK";
    Send({
        .url = server.Url("/user"),
        .method = "PUT",
        .headers = {{"Accept-Encoding", "gzip"}, {"User-Agent", "Game gzip"}, {"Content-Type", "application/json"}},
        .body = "{\"id\":1}",
    });

    EXPECT_TRUE(server.received.startsWith("PUT /user HTTP/1.1\r\n")) << server.received.toStdString();
    // The names of headers are compared without case, because newer Qt writes them in small letters.
    const QString received(server.received);
    EXPECT_TRUE(received.contains(QRegularExpression("\r\n(?i)Accept-Encoding(?-i): gzip\r\n")));
    EXPECT_TRUE(received.contains(QRegularExpression("\r\n(?i)User-Agent(?-i): Game gzip\r\n")));
    EXPECT_TRUE(received.contains(QRegularExpression("\r\n(?i)Content-Type(?-i): application/json\r\n")));
    EXPECT_TRUE(server.received.endsWith("{\"id\":1}"));
}

TEST_F(QtHttpTest, EncodesOnlyTheCharactersThatAnAddressCannotContain)
{
    server.answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK";
    Send({.url = server.Url("/user?u=a%2Fb c%20d&s=A+\u00fc")});
    EXPECT_TRUE(server.received.startsWith("GET /user?u=a%2Fb%20c%20d&s=A+%C3%BC HTTP/1.1\r\n"))
        << server.received.toStdString();
}

TEST_F(QtHttpTest, ReturnsTheAnswerUnchanged)
{
    const QByteArray packed("\x1f\x8b\x00\x01 packed", 11); // The caller unpacks the body.
    server.answer = "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nX-Id: 7\r\nContent-Length: 11\r\n\r\n" + packed;

    const HttpResponse answer = Send({.url = server.Url("/"), .headers = {{"Accept-Encoding", "gzip"}}});
    EXPECT_EQ(answer.status, 200);
    EXPECT_EQ(answer.error, "");
    EXPECT_EQ(answer.body, packed.toStdString());
    ASSERT_TRUE(answer.TryGetHeader("x-id")) << "The names of headers are compared without case.";
    EXPECT_EQ(*answer.TryGetHeader("x-id"), "7");
}

// An address can contain the player's id, so errors must not contain the address.
TEST_F(QtHttpTest, ErrorsSayWhatFailedWithoutTheAddress)
{
    const std::tuple<const char*, const char*, int, const char*, const char*> cases[] = {
        {"the body says why", "HTTP/1.1 409 Conflict\r\nContent-Length: 5\r\n\r\nnewer", 409, "HTTP/1.1 409 Conflict",
            "newer"},
        {"a body that was cut off", "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nhalf", 200, "RemoteHostClosedError",
            "half"},
        {"no HTTP at all", "nonsense", 0, "RemoteHostClosedError", ""},
    };
    for (const auto& [name, text, status, error, body] : cases)
    {
        server.answer = text;
        server.received.clear();
        const HttpResponse answer = Send({.url = server.Url("/user?uid=secret")});
        EXPECT_EQ(answer.status, status) << name;
        EXPECT_EQ(answer.error, error) << name;
        EXPECT_EQ(answer.body, body) << name;
    }

    server.close();
    EXPECT_EQ(Send({.url = server.Url("/user?uid=secret")}).error, "ConnectionRefusedError");
}

TEST_F(QtHttpTest, DoesNotReadLocalFiles)
{
    EXPECT_EQ(Send({.url = "file:///etc/passwd"}).error, "ProtocolUnknownError");
}

TEST_F(QtHttpTest, ATimeoutEndsARequestWithHalfAnAnswer)
{
    server.closesConnection = false;
    server.answer = "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nhalf"; // The rest never comes.

    QElapsedTimer time;
    time.start();
    const Base::TimeSpan tooShort; // QtHttp waits at least a second.
    EXPECT_EQ(Send({.url = server.Url("/"), .timeout = tooShort}).error, "Request timeout");
    EXPECT_GT(time.elapsed(), 800) << "A second must pass. Timers may run a little early.";
}

TEST_F(QtHttpTest, AnAnswerDuringALongFrameIsNotTooLate)
{
    server.answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK";

    const auto task = http.Send({.url = server.Url("/"), .timeout = Base::TimeSpan::FromSeconds(1)});
    std::this_thread::sleep_for(std::chrono::milliseconds(1100)); // a frame that is longer than the timeout
    EXPECT_TRUE(Testing::WaitFor([&] { return task.IsComplete(); }));
    EXPECT_EQ(task.Result().body, "OK");
}

TEST_F(QtHttpTest, ACancelledRequestClosesItsConnection)
{
    server.answer = ""; // The server receives the request, but never answers.
    const Base::CancellationSource source;
    const auto task = http.Send({.url = server.Url("/")}, source.Token());
    EXPECT_TRUE(Testing::WaitFor([&] { return !server.received.isEmpty(); }));

    source.Cancel();
    EXPECT_THROW(task.Result(), Base::CanceledException);
    const auto* const connection = server.findChild<QTcpSocket*>();
    EXPECT_TRUE(Testing::WaitFor([&] { return connection->state() == QTcpSocket::UnconnectedState; }));
}

}
