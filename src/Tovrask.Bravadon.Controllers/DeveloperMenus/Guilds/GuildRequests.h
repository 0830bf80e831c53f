#pragma once

#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Social/ApiRequestHelper.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

std::string NameOfResult(Logic::ApiCallResultType type);

// A menu that asks the social server and shows what it answers.
class GuildRequests : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

protected:
    Logic::SocialContext& Social() const { return Need(Application().Social); } // the one of now

    void RequireMock() const { Require(Social().LocalMockApi(), "Only the mock of the social server can do that."); }

    // Behind a spinner. A toast tells of an error.
    template<class T>
    Task<Logic::ApiCallResult<T>> ExecuteApiCallRequest(Task<Logic::ApiCallResult<T>> request)
    {
        Logic::ApiCallResult<T> result;
        {
            ApiRequestHelper helper(ScreenMachine(), Context());
            helper.StartLoading();
            result = co_await std::move(request);
            helper.StopLoading();
            co_await helper.WaitForLoadingToBeHidden();
        }
        ShowApiError(Context(), result.ResultType);
        co_return result;
    }

    // What a button does: return Show(handler.GetConfig(), [](const auto& result) { return ...; });
    template<class T, class ToText>
    Task<> Show(Task<Logic::ApiCallResult<T>> request, ToText toText)
    {
        const Logic::ApiCallResult<T> result = co_await ExecuteApiCallRequest(std::move(request));
        endpointsResultType = NameOfResult(result.ResultType);
        endpointsTest = toText(result);
        RefreshDeveloperMenu();
    }

    // The same, with the answer as it is.
    template<class T>
    Task<> Show(Task<Logic::ApiCallResult<T>> request)
    {
        return Show(std::move(request),
            [](const auto& result) { return Logic::DeveloperSessionMetadata::Serialize(result.Response.Get()); });
    }

    DebugRows Results() const
    {
        return {Text("EndpointsResultType", endpointsResultType), Text("EndpointsResult", endpointsTest)};
    }

    std::string endpointsResultType; // of the last request
    std::string endpointsTest;
};

}
