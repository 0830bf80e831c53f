/*
 * Sends HTTP requests through the host and unpacks the answers. Prepare derives the method,
 * headers, compression and timeout from the request, and Unpack reverses the compression of the
 * answer. Start leaves an error in the response for the caller to check, while StartCheckResponse
 * builds on it and turns an error or an empty body into an exception.
 */
#include "Tovrask.Plinthor/Http/ThreadedHttpRequest.h"

#include "Base/Gzip.h"
#include "Host/Http.h"
#include "Host/Platform.h"

#include <algorithm>

namespace Tovrask::Plinthor
{

namespace
{

// In bytes: a body of 200 bytes is sent as it is, one of 201 bytes is compressed.
constexpr size_t LongestPlainBody = 200;

Host::HttpRequest Prepare(const ThreadedHttpRequest& request)
{
    const bool hasBody = !request.Body.empty();
    const bool isPacked = request.Body.size() > LongestPlainBody;
    // Only whole seconds count. The host requires at least one second.
    const auto wholeSeconds = static_cast<double>(request.Timeout.Ticks() / TimeSpan::TicksPerSecond);
    // A timeout of 2.9 seconds becomes 2. One of 0.5 seconds is first cut to 0 and then raised to
    // 1.
    Host::HttpRequest prepared{
        .url = request.Url,
        .method = hasBody ? "POST" : "GET",
        // Some servers only compress an answer if the user agent contains "gzip", too.
        .headers = {{"Accept-Encoding", "gzip"}, {"User-Agent", request.UserAgentName + " gzip"}},
        .body = isPacked ? Gzip(request.Body) : request.Body,
        .timeout = TimeSpan::FromSeconds(std::max(1.0, wholeSeconds)),
    };
    if (hasBody)
        prepared.headers.emplace_back("Content-Type", "application/json");
    if (isPacked)
        prepared.headers.emplace_back("Content-Encoding", "gzip");
    return prepared;
}

// If the body cannot be unpacked, it is returned unchanged.
std::string Unpack(const std::string& body)
{
    try
    {
        // A server may ignore Accept-Encoding, so a body that is not gzip is passed through.
        return IsGzip(body) ? Gunzip(body) : body;
    }
    catch (const FormatException&)
    {
        return body;
    }
}

}

// The parameters are taken by value, so that the coroutine owns them while it is suspended.
// References could outlive the caller's objects.
Task<ThreadedHttpResponse> Start(ThreadedHttpRequest request, CancellationToken token)
{
    const Host::HttpResponse response = co_await Host::Platform::Current().http->Send(Prepare(request), token);
    co_return {response.error, response.headers, Unpack(response.body)};
}

Task<std::string> StartCheckResponse(ThreadedHttpRequest request, CancellationToken token)
{
    const ThreadedHttpResponse response = co_await Start(std::move(request), token);
    const std::string& body = response.ResponseData;
    // Errors are checked before the empty body. Otherwise a failed connection would be reported as
    // an empty response and its reason would be lost.
    if (!response.Error.empty() && body.empty())
        throw HttpCallException("Error in response: '" + response.Error + "'");
    if (!response.Error.empty())
        throw HttpCallException("Error in REST response: '" + response.Error + "' with body: '" + body + "'");
    if (body.empty())
        throw HttpCallException("Empty response body");

    co_return body;
}

}
