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
            [this](const QString& frame) { Base::Guard([&] { Hear(frame); }); });
        said = line->OnSaid.Subscribe(
            [&socket](const std::string& frame) { socket.sendTextMessage(QString::fromStdString(frame)); });
        closed = line->OnClosed.Subscribe([&socket] { socket.close(); });
        WaitForNextFrame();

        if (server.trouble.isAbsent || !server.routes.Connect(socket.requestUrl().toEncoded().toStdString(), line))
            line->Close();
    }

private:
    void EndLine()
    {
        // The socket is closed already, and nothing can be written any more.
        said.End();
        closed.End();
        line->Close();
    }

    void Hear(const QString& frame)
    {
        WaitForNextFrame();
        if (server.trouble.isAbsent) // to try the game without a server
            return line->Close();

        const bool isAllowed = frames.Take(SecondsNow()); // false if the client sends too many frames
        if (isAllowed)
            line->OnHeard.Raise(frame.toStdString());
        else
            line->Close();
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
    Base::Quota frames{MostFrames, CountedSeconds};
    Base::Subscription said;
    Base::Subscription closed;
};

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
            {
                socket->setParent(&port);
                const bool hasRoom = port.findChildren<QWebSocket*>(Qt::FindDirectChildrenOnly).size() <= MostLines;
                if (hasRoom && socket->state() == QAbstractSocket::ConnectedState)
                    Base::Guard([&] { new Carrier(*socket, server); });
                else // There are too many lines, or the client has already disconnected.
                    socket->deleteLater();
            }
        });
}

}
