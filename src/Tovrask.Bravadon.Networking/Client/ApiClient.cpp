#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

#include "Base/Format.h"
#include "Base/Gzip.h"
#include "Base/Unicode.h"
#include "Host/Http.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Networking/Client/UrlFactory.h"

#include <algorithm>
#include <cmath>

namespace Tovrask::Bravadon::Networking
{

namespace
{

constexpr auto DefaultTimeout = TimeSpan::FromSeconds(30);
constexpr double ShortestTimeoutSeconds = 1;
constexpr std::array Verbs{"GET", "POST", "PUT", "CREATE", "DELETE"};

// The error text of a timeout depends on the server and the network, for example "Request timeout" or "HTTP/1.1 504
// Gateway Timeout".
bool IsTimeout(std::string_view error) { return ToLowerCase(error).find("timeout") != std::string::npos; }

std::string Unpack(const std::string& body) { return IsGzip(body) ? Gunzip(body) : body; }

// Returns an empty text for a damaged body. The body of a failed request may be damaged, too.
std::string TryUnpack(const std::string& body)
{
    try
    {
        return Unpack(body);
    }
    catch (const FormatException&)
    {
        return {};
    }
}

// Some networks answer every request with their login page.
bool IsWebPage(std::string_view text)
{
    const size_t start = text.find_first_not_of(" \t\r\n\xEF\xBB\xBF"); // also skips the byte order mark of UTF-8
    return start != text.npos && text[start] == '<';
}

// Logs neither the whole URL nor the body. The server's part of the URL may contain a key of the player, and the query
// contains the id and the signature. The body may contain everything that the player owns. The error never contains the
// URL.
void LogFailure(std::string_view method, const std::string& endpoint, const Host::HttpResponse& response)
{
    Host::WriteLog(Host::LogKind::Warning,
        Format("{0} {1} failed with status {2}: {3} ({4} bytes)", method, endpoint.substr(0, endpoint.find('?')),
            response.status, response.error, response.body.size()));
}

}

ApiClient::ApiClient(ApiClientInfo clientInfo, bool useGzipCompressionForRequests)
    : clientInfo(std::move(clientInfo)), useGzipCompressionForRequests(useGzipCompressionForRequests)
{
}

Task<> ApiClient::PostAsync(ApiRequestParameters parameters, const Record& content)
{
    return PostAsync(std::move(parameters), WriteJson(&content, BackendConfigs::BackendJson));
}

Task<> ApiClient::PostAsync(ApiRequestParameters parameters, std::string content)
{
    return ReadNothingAsync(SendAsync(HttpMethod::Post, std::move(parameters), std::move(content), {}));
}

Task<> ApiClient::ReadNothingAsync(Task<std::string> response) { co_await std::move(response); }

Host::HttpRequest ApiClient::CreateRequest(
    HttpMethod method, const ApiRequestParameters& parameters, const std::optional<std::string>& content) const
{
    const double seconds = std::trunc(parameters.Timeout.value_or(DefaultTimeout).TotalSeconds());
    Host::HttpRequest request{
        .url = UrlFactory::CreateUrl(clientInfo, parameters),
        .method = At(Verbs, static_cast<int>(method)),
        .headers = {{"Accept-Encoding", "gzip"}, {"User-Agent", clientInfo.UserAgentName + " $gzip"}},
        .timeout = TimeSpan::FromSeconds(std::max(ShortestTimeoutSeconds, seconds)),
    };
    if (!content || useGzipCompressionForRequests) // A server may expect this header on requests without a body, too.
        request.headers.emplace_back("Content-Encoding", "gzip");
    if (content)
    {
        request.headers.emplace_back("Content-Type", "application/json");
        request.body = useGzipCompressionForRequests ? Gzip(*content) : *content;
    }
    return request;
}

Task<std::string> ApiClient::SendAsync(
    HttpMethod method, ApiRequestParameters parameters, std::optional<std::string> content, CancellationToken token)
{
    const Host::HttpRequest request = CreateRequest(method, parameters, content);
    const Host::HttpResponse response = co_await Host::Platform::Current().http->Send(request, token);

    // A response that was cut off may have a good status, but does not count as a response.
    const bool isWhole = response.error.empty() || response.status >= 400;
    responseStatusCode = isWhole ? response.status : 0;
    if (!response.error.empty())
    {
        LogFailure(request.method, parameters.Endpoint, response);
        if (IsTimeout(response.error))
            throw ApiTimeoutException(response.error);

        throw ApiRequestException(
            Format("Failed with status code {0}", responseStatusCode), TryUnpack(response.body), responseStatusCode);
    }

    std::string text;
    try
    {
        text = Unpack(response.body);
    }
    catch (const FormatException&)
    {
        throw ApiRequestException("Failed due to a damaged answer", {}, 0, std::current_exception());
    }
    if (IsWebPage(text))
        throw ApiRequestException("Failed due to a web page in place of an answer", {}, 0);
    co_return text;
}

void ApiClient::ThrowUnreadable(const std::string& text)
{
    Host::WriteLog(Host::LogKind::Warning, "An answer cannot be read. " + Describe(std::current_exception()));
    throw ApiRequestException("Failed due to json deserialization error", text, 0, std::current_exception());
}

}
