#pragma once

#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Social/ApiRequestHelper.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"

namespace Tovrask::Bravadon::Controllers
{

struct ApiRequestOptions
{
    bool ShowSpinner = true;  // The spinner blocks all input.
    bool HandleErrors = true; // Timeouts and errors are shown in a toast.
};

// A screen that sends requests to the social server. Requests continue after the screen has closed.
template<class TUiView, class TWorldView = Views::StateWorldView>
class SocialStateController : public StateController<TUiView, TWorldView>
{
protected:
    using StateController<TUiView, TWorldView>::StateController;

    // If a spinner is shown, this task ends after the spinner has closed. So the caller can open and close screens at
    // once. An exception in the request is reported and returned as an error result.
    template<class T>
    Task<Logic::ApiCallResult<T>> ExecuteApiCallRequest(
        Task<Logic::ApiCallResult<T>> request, ApiRequestOptions options = {})
    {
        ApiRequestHelper helper(this->Machine(), this->Context());
        if (options.ShowSpinner)
            helper.StartLoading();

        Logic::ApiCallResult<T> result = co_await ReportErrors(std::move(request));
        helper.StopLoading();
        if (options.ShowSpinner)
            co_await helper.WaitForLoadingToBeHidden();
        if (options.HandleErrors)
            ShowApiError(this->Context(), result.ResultType);
        co_return result;
    }

    // Calls `onResponse` with the server's answer, but not after a timeout or an error:
    // Ask(model.LeaveGuild(), [this](const auto& result) { PopState(); });
    template<class T, class Handler>
    void Ask(Task<Logic::ApiCallResult<T>> request, Handler onResponse, ApiRequestOptions options = {})
    {
        Spawn(AskAsync(std::move(request), std::move(onResponse), options));
    }

private:
    template<class T, class Handler>
    Task<> AskAsync(Task<Logic::ApiCallResult<T>> request, Handler onResponse, ApiRequestOptions options)
    {
        const Logic::ApiCallResult<T> result = co_await ExecuteApiCallRequest(std::move(request), options);
        // By default, ExecuteApiCallRequest shows a message after a timeout or an error.
        if (result.ResultType == Logic::ApiCallResultType::ServerResponded)
            onResponse(result);
    }
};

}
