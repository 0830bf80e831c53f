#pragma once

#include <QtWebSockets/QWebSocketServer>

namespace LocalServer
{

class GameServer;

// Lets a server's sockets be reached on a free port of the loopback address, as an HttpListener does for its requests.
class SocketListener
{
public:
    explicit SocketListener(GameServer& server); // Sets the server's socket address. Throws when no port is free.

private:
    QWebSocketServer port{{}, QWebSocketServer::NonSecureMode};
};

}
