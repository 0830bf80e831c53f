#pragma once

#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Social/ApiRequestHelper.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

namespace Tovrask::Bravadon::Controllers
{

std::string NameOfResult(Logic::ApiCallResultType type);

// A menu that sends requests to the social server and shows the answers.
class GuildRequests : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

protected:
    Logic::SocialContext& Social() const { return Need(Application().Social); } // the real or the mocked context

    void RequireMock() const { Require(Social().LocalMockApi(), "Only the mock of the social server can do that."); }

    // Closes the menu and simulates a message of the server three seconds later.
    Task<> FireMessageSoon(Networking::MessageTypes type);

    // Shows a spinner while the request runs, and a toast if it fails.
    template<class T>
    Task<Logic::ApiCallResult<T>> ExecuteApiCallRequest(Task<Logic::ApiCallResult<T>> request)
    {
        ApiRequestHelper helper(ScreenMachine(), Context());
        helper.StartLoading();
        const Logic::ApiCallResult<T> result = co_await std::move(request);
        helper.StopLoading();
        co_await helper.WaitForLoadingToBeHidden();
        ShowApiError(Context(), result.ResultType);
        co_return result;
    }

    // Sends a request and shows the answer in the menu. A button uses it like this:
    //   return Show(handler.GetConfig(), [](const auto& result) { return ...; });
    template<class T, class ToText>
    Task<> Show(Task<Logic::ApiCallResult<T>> request, ToText toText)
    {
        const Logic::ApiCallResult<T> result = co_await ExecuteApiCallRequest(std::move(request));
        endpointsResultType = NameOfResult(result.ResultType);
        endpointsTest = toText(result);
        RefreshDeveloperMenu();
    }

    // Sends a request and shows the whole answer.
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

    std::string endpointsResultType; // belongs to the last request
    std::string endpointsTest;
};

}
