#pragma once

#include "Base/Task.h"
#include "Base/Time.h"
#include "Host/Http.h"

#include <string>

namespace Tovrask::Plinthor
{

struct HttpCallException : Exception
{
    using Exception::Exception;
};

// What the SDK asks the backend. The game has a client of its own.
struct ThreadedHttpRequest
{
    std::string Url;
    std::string UserAgentName;
    TimeSpan Timeout;
    std::string Body; // JSON; empty for none
};

struct ThreadedHttpResponse
{
    std::string Error; // Empty on success.
    Host::HttpHeaders ResponseHeaders;
    std::string ResponseData; // unpacked
};

// Whoever calls looks at the error.
Task<ThreadedHttpResponse> Start(ThreadedHttpRequest request, CancellationToken token = {});

// Answers the body of the response, unpacked. Throws an HttpCallException when the request fails or nothing comes back.
Task<std::string> StartCheckResponse(ThreadedHttpRequest request, CancellationToken token = {});

}
