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

// Talks to the game's servers. All calls throw an ApiTimeoutException or an ApiRequestException
// when there is no good answer, and none tries again.
//   const Ref<PrepareSeasonResponse> response = co_await client.GetAsync<PrepareSeasonResponse>(parameters);
class ApiClient : public TaskOwner
{
public:
    ApiClient(ApiClientInfo clientInfo, bool useGzipCompressionForRequests);
    ~ApiClient() { EndTasks(); }

    template<class T>
    using Answer = typename Details::JsonResult<T>::Type; // A Ref for records, which may be null.

    // The text of the answer, unpacked.
    Task<std::string> GetResponseAsync(ApiRequestParameters parameters)
    {
        return SendAsync(HttpMethod::Get, std::move(parameters), {}, {});
    }

    template<class T>
    Task<Answer<T>> GetAsync(ApiRequestParameters parameters, CancellationToken token = {},
        const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return ReadAsync<T>(SendAsync(HttpMethod::Get, std::move(parameters), {}, std::move(token)), format);
    }

    template<class T>
    Task<Answer<T>> PostAsync(ApiRequestParameters parameters)
    {
        return ReadAsync<T>(SendAsync(HttpMethod::Post, std::move(parameters), {}, {}), BackendConfigs::BackendJson);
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
        return ReadAsync<T>(
            SendAsync(HttpMethod::Post, std::move(parameters), WriteJson(&content, format), std::move(token)), format);
    }

    // Only success counts.
    Task<> PostAsync(ApiRequestParameters parameters, const Record& content);
    Task<> PostAsync(ApiRequestParameters parameters, std::string content);

    // With any verb.
    template<class T>
    Task<Answer<T>> CreateRequestWithoutBody(HttpMethod method, ApiRequestParameters parameters,
        CancellationToken token = {}, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return ReadAsync<T>(SendAsync(method, std::move(parameters), {}, std::move(token)), format);
    }

    template<class T>
    Task<Answer<T>> CreateRequestWithBody(HttpMethod method, ApiRequestParameters parameters, const Record& content,
        CancellationToken token = {}, const JsonFormat& format = BackendConfigs::BackendJson)
    {
        return ReadAsync<T>(
            SendAsync(method, std::move(parameters), WriteJson(&content, format), std::move(token)), format);
    }

    // Texts in both directions.
    Task<std::string> SendAsync(HttpMethod method, ApiRequestParameters parameters, std::optional<std::string> content,
        CancellationToken token);

    // Of the last answer, whichever call it belonged to.
    int ResponseStatusCode() const { return responseStatusCode; }

private:
    Host::HttpRequest CreateRequest(
        HttpMethod method, const ApiRequestParameters& parameters, const std::optional<std::string>& content) const;

    template<class T>
    Task<Answer<T>> ReadAsync(Task<std::string> response, JsonFormat format)
    {
        const std::string text = co_await std::move(response);
        if (text.empty())
            co_return {};

        try
        {
            // A saved game is read as a whole or not at all.
            co_return format.typePrefix.empty() ? Gate::Read<T>(text, format) : ReadJson<T>(text, format);
        }
        catch (const FormatException&)
        {
            ThrowUnreadable(text);
        }
    }

    Task<> ReadNothingAsync(Task<std::string> response);

    [[noreturn]] static void ThrowUnreadable(const std::string& text); // Inside of a catch block.

    const ApiClientInfo clientInfo;
    const bool useGzipCompressionForRequests;
    int responseStatusCode = 0;
};

}
