#pragma once

#include <QtNetwork/QTcpServer>

namespace LocalServer
{

class GameServer;

// Lets a server be reached on a free port of the loopback address, in the event loop of whoever made the listener.
class HttpListener
{
public:
    explicit HttpListener(GameServer& server); // Sets the server's address. Throws when no port is free.

private:
    QTcpServer port;
};

}
