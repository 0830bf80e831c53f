#include "Host.Qt/QtWebSocket.h"

#include "Host.Qt/Testing/WaitFor.h"

#include <QtNetwork/QTcpSocket>
#include <QtWebSockets/QWebSocketServer>
#include <arpa/inet.h>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <sys/socket.h>

// Qt calls this function to find the addresses of a host. For "two-addresses.test", the first address never answers.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** found)
{
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!host || std::string_view(host) != "two-addresses.test")
        return real(host, service, hints, found);

    const int error = real("127.0.0.2", service, hints, found);
    addrinfo* last = *found;
    while (!error && last->ai_next)
        last = last->ai_next;
    return error ? error : real("127.0.0.1", service, hints, &last->ai_next);
}

namespace Host
{

namespace
{

// Takes one connection and leaves all others without an answer.
class SilentPort
{
public:
    explicit SilentPort(quint16 number)
    {
        sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(number), .sin_addr = {inet_addr("127.0.0.2")}};
        EXPECT_EQ(bind(port, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
        EXPECT_EQ(listen(port, 0), 0);
        only.connectToHost("127.0.0.2", number);
        EXPECT_TRUE(only.waitForConnected(-1));
    }

    ~SilentPort() { close(port); }

private:
    const int port = socket(AF_INET, SOCK_STREAM, 0);
    QTcpSocket only;
};

}

// The host two-addresses.test has two addresses: the first one belongs to SilentPort, the second one to the server.
TEST(QtWebSocketTest, OpensOverTheSecondAddressWhenTheFirstIsSilent)
{
    QWebSocketServer server({}, QWebSocketServer::NonSecureMode);
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    const SilentPort silence(server.serverPort());

    const auto start = std::chrono::steady_clock::now();
    const QtWebSocket socket("ws://two-addresses.test:" + std::to_string(server.serverPort()));
    EXPECT_TRUE(Testing::WaitFor([&] { return socket.GetState() != IWebSocket::State::Opening; }));
    EXPECT_EQ(socket.GetState(), IWebSocket::State::Open) << socket.GetError();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(25)); // Qt alone would take 30 seconds.
}

}
