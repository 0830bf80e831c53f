#pragma once

#include "Base/Json.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

namespace Host
{
struct HttpRequest;
}

namespace Tovrask::Bravadon::Networking
{

enum class HttpMethod
{
    Get,
    Post,
    Put,
    Create,
    Delete,
};

// Sends requests to the game's servers. Without a good answer, all calls throw an ApiTimeoutException or an
// ApiRequestException. They never try again.
//   const Ref<PrepareSeasonResponse> response = co_await client.GetAsync<PrepareSeasonResponse>(parameters);
class ApiClient : public TaskOwner
{
public:
    ApiClient(ApiClientInfo clientInfo, bool useGzipCompressionForRequests);
    ~ApiClient() { EndTasks(); }

    template<class T>
    using Answer = typename Details::JsonResult<T>::Type; // For a record, this is a Ref that may be null.

    // Returns the uncompressed text of the answer.
    Task<std::string> GetResponseAsync(ApiRequestParameters parameters)
    {
        return SendAsync(HttpMethod::Get, std::move(parameters), {}, {});
    }

    template<class T>
    Task<Answer<T>> GetAsync(ApiRequestParameters parameters, CancellationToken token = {},
        const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return CreateRequestWithoutBody<T>(HttpMethod::Get, std::move(parameters), std::move(token), format);
    }

    template<class T>
    Task<Answer<T>> PostAsync(ApiRequestParameters parameters)
    {
        return CreateRequestWithoutBody<T>(HttpMethod::Post, std::move(parameters));
    }

    template<class T>
    Task<Answer<T>> PostAsync(ApiRequestParameters parameters, std::string content)
    {
        return ReadAsync<T>(
            SendAsync(HttpMethod::Post, std::move(parameters), std::move(content), {}), BackendConfigs::BackendJson);
    }

    template<class T>
    Task<Answer<T>> PostAsync(ApiRequestParameters parameters, const Record& content, CancellationToken token = {},
        const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return CreateRequestWithBody<T>(HttpMethod::Post, std::move(parameters), content, std::move(token), format);
    }

    // These calls return nothing. They only check for success.
    Task<> PostAsync(ApiRequestParameters parameters, const Record& content);
    Task<> PostAsync(ApiRequestParameters parameters, std::string content);

    // Sends a request with any HTTP method and reads the answer.
    template<class T>
    Task<Answer<T>> CreateRequestWithoutBody(HttpMethod method, ApiRequestParameters parameters,
        CancellationToken token = {}, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return ReadAsync<T>(SendAsync(method, std::move(parameters), {}, std::move(token)), format);
    }

    // Sends a record with any HTTP method and reads the answer.
    template<class T>
    Task<Answer<T>> CreateRequestWithBody(HttpMethod method, ApiRequestParameters parameters, const Record& content,
        CancellationToken token = {}, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return ReadAsync<T>(
            SendAsync(method, std::move(parameters), WriteJson(&content, format), std::move(token)), format);
    }

    // Sends a text and returns the text of the answer.
    Task<std::string> SendAsync(HttpMethod method, ApiRequestParameters parameters, std::optional<std::string> content,
        CancellationToken token);

    // The HTTP status of the last call, or 0 if there was no complete answer.
    int ResponseStatusCode() const { return responseStatusCode; }

private:
    Host::HttpRequest CreateRequest(
        HttpMethod method, const ApiRequestParameters& parameters, const std::optional<std::string>& content) const;

    template<class T>
    Task<Answer<T>> ReadAsync(Task<std::string> response, JsonFormat format)
    {
        const std::string text = co_await std::move(response);
        if (text.empty())
            co_return {}; // The response has no content.

        try
        {
            // A saved game must be read completely or not at all. For other data, Gate::Read leaves out values that are
            // unknown to this version.
            const bool isSavedGame = !format.typePrefix.empty(); // Only the formats of saved games have a prefix.
            co_return isSavedGame ? ReadJson<T>(text, format) : Gate::Read<T>(text, format);
        }
        catch (const FormatException&)
        {
            ThrowUnreadable(text);
        }
    }

    Task<> ReadNothingAsync(Task<std::string> response);

    [[noreturn]] static void ThrowUnreadable(const std::string& text); // Call it in a catch block.

    const ApiClientInfo clientInfo;
    const bool useGzipCompressionForRequests;
    int responseStatusCode = 0;
};

}
