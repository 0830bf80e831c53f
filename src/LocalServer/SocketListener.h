#pragma once

#include <QtWebSockets/QWebSocketServer>

namespace LocalServer
{

class GameServer;

// Makes a server's web sockets reachable on a free port of the loopback address. HttpListener does the same for HTTP
// requests.
class SocketListener
{
public:
    explicit SocketListener(GameServer& server); // Sets the server's socket address. Throws when no port is free.

private:
    QWebSocketServer port{{}, QWebSocketServer::NonSecureMode};
};

}
