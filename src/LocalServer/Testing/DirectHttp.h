#pragma once

#include "Host/Http.h"

namespace LocalServer
{
class GameServer;
struct Trouble;
}

namespace LocalServer::Testing
{

// Asks a server without a socket, whichever host the address names. It hears and answers in the next frame, and its
// trouble takes stepped time.
class DirectHttp : public Host::IHttp, public Base::TaskOwner
{
public:
    DirectHttp() = default; // Nothing arrives until it is connected.
    explicit DirectHttp(GameServer& server) : server(&server) {}

    void Connect(GameServer& changed) { server = &changed; }

    Host::Reachability GetReachability() const override { return reachability; }
    Base::Task<Host::HttpResponse> Send(Host::HttpRequest request, Base::CancellationToken token = {}) override;
    std::unique_ptr<Host::IWebSocket> OpenWebSocket(const std::string& url) override;

    int CountRequests(std::string_view pathEnd) const; // so far: CountRequests("v3/users")

    // Hears of each request, and of each message of a socket with "<" or ">" for its way. What it changes troubles only
    // this one; a message that comes too late for any request is lost.
    std::function<void(const std::string& name, Trouble& trouble)> onSent;

    int socketsOpened = 0;
    int framesSent = 0;                                                 // through all sockets
    Host::Reachability reachability = Host::Reachability::LocalNetwork; // With None nothing arrives.
    std::string cutOffId; // Nor does what this player says to the social server, or hears from it.

private:
    class Socket;

    bool IsCutOff(const std::string& url) const;
    Trouble TroubleOf(const std::string& name, Trouble trouble) const;
    Base::Task<Host::HttpResponse> Ask(Host::HttpRequest request);

    GameServer* server = nullptr;
    std::vector<std::string> paths;
};

}
