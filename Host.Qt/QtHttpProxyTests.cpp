#include "Base/Testing.h"
#include "Host.Qt/QtHttp.h"
#include "Host.Qt/Testing/WaitFor.h"

#include <QtCore/QFile>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>
#include <QtNetwork/QLocalServer>
#include <QtNetwork/QLocalSocket>
#include <QtNetwork/QNetworkInformation>
#include <QtNetwork/QSslConfiguration>
#include <QtNetwork/QTcpServer>
#include <QtNetwork/QTcpSocket>

#include <sys/prctl.h>

#include <csignal>

namespace Host
{

namespace
{

// It closes a connection in good order after five requests.
constexpr const char* Configuration = R"(
    daemon off;
    master_process off;
    pid nginx.pid;
    error_log stderr crit;
    events {}
    http {
        access_log off;
        client_body_temp_path body;
        proxy_temp_path proxy;
        fastcgi_temp_path fastcgi;
        scgi_temp_path scgi;
        uwsgi_temp_path uwsgi;
        keepalive_requests 5;
        ssl_certificate certificate.pem;
        ssl_certificate_key key.pem;
        server {
            listen unix:http;
            listen unix:https ssl http2;
            location / { return 200 $server_protocol; }
            location /slow { proxy_pass http://unix:slow; }
        }
    })";

// A real web server. It listens to sockets in a folder of its own, so that no port is taken twice, however many tests
// run at once.
class WebServer
{
public:
    WebServer()
    {
        QFile configuration(folder.filePath("nginx.conf"));
        EXPECT_TRUE(configuration.open(QFile::WriteOnly) && configuration.write(Configuration) > 0);
        configuration.close();

        QProcess openssl;
        openssl.setWorkingDirectory(folder.path());
        openssl.start("openssl",
            {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1", "-nodes", "-subj", "/CN=Test",
                "-addext", "subjectAltName=IP:127.0.0.1", "-keyout", "key.pem", "-out", "certificate.pem"});
        EXPECT_TRUE(openssl.waitForFinished(-1)) << openssl.errorString().toStdString();

        nginx.setProcessChannelMode(QProcess::ForwardedChannels);
        nginx.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); }); // A crashed test leaves none behind.
        nginx.setWorkingDirectory(folder.path());
        nginx.start("/usr/sbin/nginx", {"-p", ".", "-c", "nginx.conf", "-e", "stderr"});
        EXPECT_TRUE(Testing::WaitFor([this] { return IsListening() || nginx.state() == QProcess::NotRunning; }));
    }

    ~WebServer()
    {
        nginx.kill();
        nginx.waitForFinished(-1);
    }

    QString Socket(const char* scheme) const { return folder.filePath(scheme); }
    QList<QSslCertificate> Certificate() const { return QSslCertificate::fromPath(folder.filePath("certificate.pem")); }

private:
    bool IsListening() const
    {
        QLocalSocket socket;
        socket.connectToServer(Socket("https"));
        return socket.waitForConnected();
    }

    const QTemporaryDir folder;
    QProcess nginx;
};

// Carries connections to the server.
class Line : public QTcpServer
{
public:
    int connections = 0;

    explicit Line(const QString& target)
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this,
            [=, this]
            {
                ++connections;
                QTcpSocket* const near = nextPendingConnection();
                auto* const far = new QLocalSocket(near);
                far->connectToServer(target);
                connect(near, &QTcpSocket::readyRead, far, [=] { far->write(near->readAll()); });
                connect(far, &QLocalSocket::readyRead, near, [=] { near->write(far->readAll()); });
                connect(near, &QTcpSocket::disconnected, far, &QLocalSocket::disconnectFromServer);
                connect(far, &QLocalSocket::disconnected, near, &QTcpSocket::disconnectFromHost);
            });
    }

    // As when the player leaves the Wi-Fi: what is open neither answers nor ends. Only new connections work.
    void ChangeNetwork() const
    {
        for (QObject* end : findChildren<QIODevice*>())
            end->blockSignals(true);
    }
};

}

struct QtHttpProxyTest : Base::SteppedTest, testing::WithParamInterface<const char*>
{
    static constexpr const char* Answer = "HTTP/1.1";                 // although the server also offers HTTP/2
    static constexpr auto Patience = Base::TimeSpan::FromMinutes(10); // No machine is too busy for it.

    WebServer server;
    Line line{server.Socket(GetParam())};
    const QSslConfiguration trustBefore = QSslConfiguration::defaultConfiguration();
    QtHttp http;

    QtHttpProxyTest()
    {
        QSslConfiguration trust = trustBefore;
        trust.setCaCertificates(server.Certificate());
        QSslConfiguration::setDefaultConfiguration(trust);
    }

    ~QtHttpProxyTest() override { QSslConfiguration::setDefaultConfiguration(trustBefore); }

    Base::Task<HttpResponse> Send(Base::TimeSpan timeout = Patience, const std::string& path = "/")
    {
        const std::string address = GetParam() + std::string("://127.0.0.1:") + std::to_string(line.serverPort());
        return http.Send({.url = address + path, .method = "POST", .body = "{}", .timeout = timeout});
    }

    static std::string ResultOf(const Base::Task<HttpResponse>& task)
    {
        EXPECT_TRUE(Testing::WaitFor([&] { return task.IsComplete(); }));
        return task.Result().error + task.Result().body;
    }

    // So many that HTTP/1.1 opens several connections.
    void SendSeveral()
    {
        std::vector<Base::Task<HttpResponse>> tasks;
        for (int count = 0; count < 12; ++count)
            tasks.push_back(Send());
        for (const auto& task : tasks)
            EXPECT_EQ(ResultOf(task), Answer);
    }
};

INSTANTIATE_TEST_SUITE_P(, QtHttpProxyTest, testing::Values("http", "https"), [](auto way) { return way.param; });

TEST_P(QtHttpProxyTest, AfterARequestInVainANewNetworkWorks)
{
    SendSeveral();
    line.ChangeNetwork();
    EXPECT_EQ(ResultOf(Send(Base::TimeSpan::FromSeconds(1))), "Request timeout");
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpProxyTest, AfterAPauseANewNetworkWorksAtOnce)
{
    SendSeveral();
    line.ChangeNetwork();
    Advance(11);
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpProxyTest, ANewNetworkThatTheSystemTellsOfWorksAtOnce)
{
    SendSeveral();
    line.ChangeNetwork();
    QNetworkInformation* const information = QNetworkInformation::instance();
    ASSERT_TRUE(information);
    Q_EMIT information->reachabilityChanged(QNetworkInformation::Reachability::Online);
    EXPECT_EQ(ResultOf(Send()), Answer);
}

TEST_P(QtHttpProxyTest, WhileARequestWaitsInVainOthersGetThrough)
{
    SendSeveral();
    line.ChangeNetwork();
    const auto waiting = Send();
    Advance(4);
    EXPECT_EQ(ResultOf(Send()), Answer);
    EXPECT_FALSE(waiting.IsComplete());
}

TEST_P(QtHttpProxyTest, AConnectionThatEndsInGoodOrderFailsNoRequest)
{
    for (int count = 0; count < 3; ++count)
        SendSeveral();
    EXPECT_GE(line.connections, 3 * 12 / 5);
}

TEST_P(QtHttpProxyTest, AConnectionThatEndsAfterALongAnswerKeepsNobodyWaiting)
{
    QLocalServer slow; // so slow that it never answers
    ASSERT_TRUE(slow.listen(server.Socket("slow")));
    const auto waiting = Send(Patience, "/slow");
    for (int count = 0; count < 12; ++count)
        EXPECT_EQ(ResultOf(Send()), Answer);
    EXPECT_FALSE(waiting.IsComplete());
}

}
