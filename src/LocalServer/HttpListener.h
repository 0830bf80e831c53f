#pragma once

#include <QtNetwork/QTcpServer>

namespace LocalServer
{

class GameServer;

// Makes a server reachable on a free port of the loopback address. It uses the event loop of the thread that creates
// the listener.
class HttpListener
{
public:
    explicit HttpListener(GameServer& server); // Sets the server's address. Throws when no port is free.

private:
    QTcpServer port;
};

}
