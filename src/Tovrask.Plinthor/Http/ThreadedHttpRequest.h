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

// A request of the SDK to the backend. The game has its own client.
struct ThreadedHttpRequest
{
    std::string Url;
    std::string UserAgentName;
    TimeSpan Timeout;
    std::string Body; // JSON, or empty for a GET request
};

struct ThreadedHttpResponse
{
    std::string Error; // Empty on success.
    Host::HttpHeaders ResponseHeaders;
    std::string ResponseData; // decompressed
};

// If the request fails, the response contains the error.
Task<ThreadedHttpResponse> Start(ThreadedHttpRequest request, CancellationToken token = {});

// Returns the unpacked body of the response. Throws an HttpCallException if the request fails or the body is empty.
Task<std::string> StartCheckResponse(ThreadedHttpRequest request, CancellationToken token = {});

}
