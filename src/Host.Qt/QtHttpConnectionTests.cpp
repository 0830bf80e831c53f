#include "Base/Testing.h"
#include "Host.Qt/QtHttp.h"
#include "Host.Qt/Testing/WaitFor.h"

#include <QtCore/QFile>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>
#include <QtNetwork/QNetworkInformation>
#include <QtNetwork/QSslConfiguration>
#include <QtNetwork/QSslKey>
#include <QtNetwork/QSslSocket>
#include <QtNetwork/QTcpServer>

namespace Host
{

namespace
{

// Makes the key and the certificate of a server on this machine. The server also offers HTTP/2.
QSslConfiguration MakeIdentity()
{
    const QTemporaryDir folder;
    QProcess openssl;
    openssl.setWorkingDirectory(folder.path());
    openssl.start("openssl",
        {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1", "-nodes", "-subj", "/CN=Test",
            "-addext", "subjectAltName=IP:127.0.0.1", "-keyout", "key.pem", "-out", "certificate.pem"});
    EXPECT_TRUE(openssl.waitForFinished(-1)) << openssl.errorString().toStdString();

    QFile key(folder.filePath("key.pem"));
    EXPECT_TRUE(key.open(QFile::ReadOnly));
    QSslConfiguration identity;
    identity.setPrivateKey(QSslKey(&key, QSsl::Ec));
    identity.setLocalCertificateChain(QSslCertificate::fromPath(folder.filePath("certificate.pem")));
    identity.setAllowedNextProtocols({"h2", "http/1.1"});
    return identity;
}

// Closes each connection properly after five requests, as busy servers do. "/slow" is never answered.
class WebServer : public QTcpServer
{
public:
    static constexpr int AnswersPerConnection = 5;
    const QSslConfiguration identity = MakeIdentity();
    int connections = 0;

    explicit WebServer(bool isSecure) : isSecure(isSecure) { listen(QHostAddress::LocalHost); }

    // Simulates that the player leaves the Wi-Fi: open connections neither answer nor end, and only new ones work.
    void ChangeNetwork() const
    {
        for (QObject* connection : findChildren<QIODevice*>())
            connection->blockSignals(true);
    }

private:
    const bool isSecure;

    void incomingConnection(qintptr descriptor) override
    {
        ++connections;
        auto* const client = new QSslSocket(this);
        client->setSocketDescriptor(descriptor);
        connect(client, &QIODevice::readyRead,
            [client, received = QByteArray(), answers = 0]() mutable
            {
                received += client->readAll();
                if (received.startsWith("PRI")) // An HTTP/2 connection begins with PRI. The game must not use HTTP/2.
                    client->abort();
                if (!received.endsWith("{}") || received.startsWith("POST /slow"))
                    return;

                received.clear();
                const bool isLast = ++answers == AnswersPerConnection;
                client->write("HTTP/1.1 200 OK\r\nContent-Length: 8\r\n");
                client->write(isLast ? "Connection: close\r\n\r\nHTTP/1.1" : "\r\nHTTP/1.1");
                if (isLast)
                    client->disconnectFromHost();
            });
        if (!isSecure)
            return;

        client->setSslConfiguration(identity);
        client->startServerEncryption();
    }
};

}

struct QtHttpConnectionTest : Base::SteppedTest, testing::WithParamInterface<const char*>
{
    static constexpr const char* Answer = "HTTP/1.1";                 // the body of the server's answers
    static constexpr auto Patience = Base::TimeSpan::FromMinutes(10); // long enough for any busy machine

    WebServer server{GetParam() == std::string("https")};
    const QSslConfiguration trustBefore = QSslConfiguration::defaultConfiguration();
    QtHttp http;

    QtHttpConnectionTest()
    {
        QSslConfiguration trust = trustBefore;
        trust.setCaCertificates(server.identity.localCertificateChain());
        QSslConfiguration::setDefaultConfiguration(trust);
    }

    ~QtHttpConnectionTest() override { QSslConfiguration::setDefaultConfiguration(trustBefore); }

    Base::Task<HttpResponse> Send(Base::TimeSpan timeout = Patience, const std::string& path = "/")
    {
        const std::string address = GetParam() + std::string("://127.0.0.1:") + std::to_string(server.serverPort());
        return http.Send({.url = address + path, .method = "POST", .body = "{}", .timeout = timeout});
    }

    static std::string ResultOf(const Base::Task<HttpResponse>& task)
    {
        EXPECT_TRUE(Testing::WaitFor([&] { return task.IsComplete(); }));
        return task.Result().error + task.Result().body;
    }

    static constexpr int Several = 12; // HTTP/1.1 opens several connections for so many requests.

    // Sends several requests at the same time.
    void ExpectSeveralAnswers()
    {
        std::vector<Base::Task<HttpResponse>> tasks;
        for (int count = 0; count < Several; ++count)
            tasks.push_back(Send());
        for (const auto& task : tasks)
            EXPECT_EQ(ResultOf(task), Answer);
    }

    // Opens several connections that then neither answer nor end.
    void OpenConnectionsAndLeaveTheWifi()
    {
        ExpectSeveralAnswers();
        server.ChangeNetwork();
    }
};

INSTANTIATE_TEST_SUITE_P(, QtHttpConnectionTest, testing::Values("http", "https"), [](auto way) { return way.param; });

TEST_P(QtHttpConnectionTest, ReconnectsAfterATimeout)
{
    OpenConnectionsAndLeaveTheWifi();
    EXPECT_EQ(ResultOf(Send(Base::TimeSpan::FromSeconds(1))), "Request timeout")
        << "The first request still uses an old connection.";
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpConnectionTest, ReconnectsAfterAPause)
{
    OpenConnectionsAndLeaveTheWifi();
    Advance(11); // A connection is not used again after 10 seconds of silence.
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpConnectionTest, ReconnectsWhenTheSystemReportsANewNetwork)
{
    OpenConnectionsAndLeaveTheWifi();
    QNetworkInformation* const information = QNetworkInformation::instance();
    ASSERT_TRUE(information);
    Q_EMIT information->reachabilityChanged(QNetworkInformation::Reachability::Online);
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpConnectionTest, ReconnectsWhileAnotherRequestWaits)
{
    OpenConnectionsAndLeaveTheWifi();
    const auto waiting = Send();
    Advance(4); // After 3 seconds without an answer, the next request uses a new connection.
    EXPECT_EQ(ResultOf(Send()), Answer);
    EXPECT_FALSE(waiting.IsComplete()) << "The first request still uses an old connection, which never answers.";
}

TEST_P(QtHttpConnectionTest, AClosedConnectionFailsNoRequest)
{
    for (int round = 0; round < 3; ++round) // The server closes each connection after five answers.
        ExpectSeveralAnswers();
    EXPECT_GE(server.connections, 3 * Several / WebServer::AnswersPerConnection)
        << "For this test, the server must have closed connections.";
}

TEST_P(QtHttpConnectionTest, AWaitingRequestDoesNotDelayOthers)
{
    const auto waiting = Send(Patience, "/slow"); // The server never answers this request.
    for (int count = 0; count < Several; ++count)
        EXPECT_EQ(ResultOf(Send()), Answer);
    EXPECT_FALSE(waiting.IsComplete());
}

}
