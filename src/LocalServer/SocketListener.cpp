#include "LocalServer/SocketListener.h"

#include "Base/Errors.h"
#include "Base/MainLoop.h"
#include "Base/Quota.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Line.h"

#include <QtWebSockets/QWebSocket>

namespace LocalServer
{

namespace
{

constexpr quint64 LargestFrameBytes = 1 << 20;
// A line may send at most this many frames in CountedSeconds. The limit is needed because all other lines wait while a
// frame is handled.
constexpr size_t MostFrames = 100;
constexpr double CountedSeconds = 10;
constexpr qsizetype MostLines = 512; // Each line needs a file descriptor. A program often has only a thousand of them.
constexpr auto LongestSilence = Base::TimeSpan::FromMinutes(1); // A game sends something every ten seconds.

// Connects a web socket with its Line. It is destroyed together with the socket.
class Carrier : public QObject
{
public:
    Carrier(QWebSocket& socket, GameServer& server) : QObject(&socket), server(server)
    {
        socket.setMaxAllowedIncomingFrameSize(LargestFrameBytes);
        socket.setMaxAllowedIncomingMessageSize(LargestFrameBytes);
        connect(&socket, &QWebSocket::disconnected, &socket, &QObject::deleteLater);
        connect(&socket, &QWebSocket::disconnected, this, [this] { Base::Guard([this] { EndLine(); }); });
        connect(&socket, &QWebSocket::textMessageReceived, this,
            [this](const QString& frame) { Base::Guard([&] { Receive(frame); }); });
        sendSubscription = line->OnSaid.Subscribe(
            [&socket](const std::string& frame) { socket.sendTextMessage(QString::fromStdString(frame)); });
        closeSubscription = line->OnClosed.Subscribe([&socket] { socket.close(); });
        WaitForNextFrame();

        // Connect returns false if the address is unknown or its signature is wrong.
        const std::string address = socket.requestUrl().toEncoded().toStdString();
        const bool isAccepted = !server.trouble.isAbsent && server.routes.Connect(address, line);
        if (!isAccepted)
            line->Close();
    }

private:
    void EndLine()
    {
        // The socket is already closed, so `line` must not use the socket anymore.
        sendSubscription.End();
        closeSubscription.End();
        line->Close();
    }

    void Receive(const QString& frame)
    {
        WaitForNextFrame();
        if (server.trouble.isAbsent) // to try the game without a server
            return line->Close();

        const bool isWithinLimit = frameLimit.Take(SecondsNow());
        if (!isWithinLimit)
            return line->Close();

        line->OnHeard.Raise(frame.toStdString());
    }

    // Closes the line after a long silence. The server may run inside the player's own game, which sends nothing while
    // it is minimised. The line then stays open, because the timers of the main loop stop, too.
    void WaitForNextFrame()
    {
        silence = Base::MainLoop::After(LongestSilence, [this] { line->Close(); });
    }

    static double SecondsNow()
    {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }

    GameServer& server;
    const std::shared_ptr<Line> line = std::make_shared<Line>();
    Base::Timer silence;
    Base::Quota frameLimit{MostFrames, CountedSeconds};
    Base::Subscription sendSubscription;
    Base::Subscription closeSubscription;
};

// Connects a new socket with the server, or deletes the socket if this is not possible.
void Accept(QWebSocket& socket, QWebSocketServer& port, GameServer& server)
{
    socket.setParent(&port);
    // All open sockets are children of the port, including the new one.
    const bool hasRoom = port.findChildren<QWebSocket*>(Qt::FindDirectChildrenOnly).size() <= MostLines;
    const bool isStillConnected = socket.state() == QAbstractSocket::ConnectedState;
    if (hasRoom && isStillConnected)
        Base::Guard([&] { new Carrier(socket, server); }); // The socket deletes its Carrier.
    else
        socket.deleteLater();
}

}

SocketListener::SocketListener(GameServer& server)
{
    if (!port.listen(QHostAddress::LocalHost))
        throw Base::IoException("The local server finds no free port.");

    server.socketAddress = "ws://127.0.0.1:" + std::to_string(port.serverPort());
    QObject::connect(&port, &QWebSocketServer::newConnection,
        [this, &server]
        {
            while (QWebSocket* socket = port.nextPendingConnection())
                Accept(*socket, port, server);
        });
}

}
