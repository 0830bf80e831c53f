#pragma once

#include "Base/Task.h"
#include "Base/Time.h"
#include "Host/WebSocket.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Host
{

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest
{
    std::string url;
    std::string method = "GET";
    HttpHeaders headers;
    std::string body;                                         // if empty, the request has no body
    Base::TimeSpan timeout = Base::TimeSpan::FromSeconds(30); // for the whole request, at least one second
};

struct HttpResponse
{
    int status = 0;    // 0 when there was no answer
    std::string error; // empty on success, else a reason such as "HTTP/1.1 404 Not Found"; never contains the address
    HttpHeaders headers;
    std::string body; // as the server sent it, so it may be compressed

    const std::string* TryGetHeader(std::string_view name) const; // Ignores case.
};

// Analytics receives these numbers, so they must not change.
enum class Reachability
{
    None = 0,
    MobileData = 1,
    LocalNetwork = 2,
};

class IHttp
{
public:
    virtual ~IHttp() = default;

    // If the state of the network is unknown, it counts as available.
    virtual Reachability GetReachability() const = 0;

    // Failures of all kinds are returned as responses, not thrown. Cancelling the token ends the request itself, not
    // only the waiting.
    virtual Base::Task<HttpResponse> Send(HttpRequest request, Base::CancellationToken token = {}) = 0;

    // Returns at once, while the connection is still being opened. Null if the platform has no web sockets.
    virtual std::unique_ptr<IWebSocket> OpenWebSocket(const std::string& /*url*/) { return nullptr; }
};

}
