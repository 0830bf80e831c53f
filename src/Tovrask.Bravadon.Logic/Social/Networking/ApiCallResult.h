#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

enum class ApiCallResultType
{
    ServerResponded,
    Timeout,
    Error,
};

// The outcome of a call and the server's answer. `Response` is null if there is no answer.
template<class T = void>
struct ApiCallResult;

template<>
struct ApiCallResult<void>
{
    ApiCallResultType ResultType = ApiCallResultType::Error;

    static ApiCallResult Success() { return {ApiCallResultType::ServerResponded}; }
    static ApiCallResult Timeout() { return {ApiCallResultType::Timeout}; }
    static ApiCallResult Error() { return {ApiCallResultType::Error}; }

    bool IsSuccess() const { return ResultType == ApiCallResultType::ServerResponded; }
};

template<class T>
struct ApiCallResult
{
    ApiCallResultType ResultType = ApiCallResultType::Error;
    T Response{};

    static ApiCallResult FromResult(T result) { return {ApiCallResultType::ServerResponded, std::move(result)}; }

    bool DidServerRespond() const { return ResultType == ApiCallResultType::ServerResponded; }
    ApiCallResult<> WithoutData() const { return {ResultType}; }

    // Converts the response with `function`. If the server did not respond, returns the same failure.
    template<class Function>
    ApiCallResult<std::invoke_result_t<Function, const T&>> Select(Function function) const
    {
        if (!DidServerRespond())
            return {ResultType};
        return {ResultType, function(Response)};
    }
};

// Returns failures of the network and the server as results instead of throwing.
template<class T>
Task<ApiCallResult<T>> HandleApiCallExceptions(Task<T> call)
{
    try
    {
        if constexpr (std::is_void_v<T>)
        {
            co_await std::move(call);
            co_return ApiCallResult<>::Success();
        }
        else
            co_return ApiCallResult<T>::FromResult(co_await std::move(call));
    }
    catch (const Networking::ApiTimeoutException&)
    {
        co_return {ApiCallResultType::Timeout};
    }
    catch (const Networking::ApiRequestException&)
    {
        co_return {ApiCallResultType::Error};
    }
    catch (const NotImplementedException&) // for a backend that does not offer every call
    {
        co_return {ApiCallResultType::Error};
    }
}

}
