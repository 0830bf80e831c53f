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
    std::string body;                                         // empty: none is sent
    Base::TimeSpan timeout = Base::TimeSpan::FromSeconds(30); // for everything together, at least one second
};

struct HttpResponse
{
    int status = 0; // 0 when there was no answer
    std::string
        error; // Empty on success, else a short reason such as "HTTP/1.1 404 Not Found". Never tells the address.
    HttpHeaders headers;
    std::string body; // as the server sent it: packed if it is packed

    const std::string* TryGetHeader(std::string_view name) const; // Ignores case.
};

// Others receive these numbers.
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

    // A network that nobody can tell about counts as there.
    virtual Reachability GetReachability() const = 0;

    // Failures of all kinds are answers too. The token ends the request itself, not only the waiting.
    virtual Base::Task<HttpResponse> Send(HttpRequest request, Base::CancellationToken token = {}) = 0;

    // Begins to open it.
    virtual std::unique_ptr<IWebSocket> OpenWebSocket(const std::string& /*url*/) { return nullptr; }
};

}
