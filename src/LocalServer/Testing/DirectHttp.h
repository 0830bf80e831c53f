#pragma once

#include "Host/Http.h"

namespace LocalServer
{
class GameServer;
struct Trouble;
}

namespace LocalServer::Testing
{

// Passes requests directly to a server, without a socket. The host in the URL does not matter. The server answers in
// the next frame. Simulated delays pass in the test's time, not in real time.
class DirectHttp : public Host::IHttp, public Base::TaskOwner
{
public:
    DirectHttp() = default; // Requests fail until Connect is called.
    explicit DirectHttp(GameServer& server) : server(&server) {}

    void Connect(GameServer& changed) { server = &changed; }

    Host::Reachability GetReachability() const override { return reachability; }
    Base::Task<Host::HttpResponse> Send(Host::HttpRequest request, Base::CancellationToken token = {}) override;
    std::unique_ptr<Host::IWebSocket> OpenWebSocket(const std::string& url) override;

    int CountRequests(std::string_view pathEnd) const; // requests so far whose path ends like this, such as "v3/users"

    // Called for each request with its path, and for each socket message with its text. The text begins with "> " on
    // the way to the server and with "< " on the way back. The function may change `trouble` to simulate a bad
    // connection for this request or message. A message with a delay of more than a minute is lost.
    std::function<void(const std::string& name, Trouble& trouble)> onSent;

    int socketsOpened = 0;
    int framesSent = 0;                                                 // through all sockets
    Host::Reachability reachability = Host::Reachability::LocalNetwork; // With None, the server cannot be reached.
    std::string cutOffId; // If set, the player with this social id cannot reach the social server.

private:
    class Socket;

    bool IsCutOff(const std::string& url) const;
    Trouble TroubleOf(const std::string& name, Trouble trouble) const;
    Base::Task<Host::HttpResponse> Ask(Host::HttpRequest request);

    GameServer* server = nullptr;
    std::vector<std::string> paths;
};

}
