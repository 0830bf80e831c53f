#include "LocalServer/Testing/DirectHttp.h"

#include "LocalServer/GameServer.h"

#include <algorithm>

namespace LocalServer::Testing
{

using namespace Base;

Task<Host::HttpResponse> DirectHttp::Send(Host::HttpRequest request, CancellationToken token)
{
    paths.push_back(request.url.substr(0, request.url.find('?')));
    return WithToken(Ask(std::move(request)), std::move(token));
}

int DirectHttp::CountRequests(std::string_view pathEnd) const
{
    return static_cast<int>(std::ranges::count_if(paths, [&](const auto& path) { return path.ends_with(pathEnd); }));
}

Task<Host::HttpResponse> DirectHttp::Ask(Host::HttpRequest request)
{
    co_await Delay(TimeSpan());
    if (!server || server->trouble.isAbsent || reachability == Host::Reachability::None)
        co_return Host::HttpResponse{.error = "ConnectionRefusedError"};

    const Trouble trouble = server->trouble;
    Host::HttpResponse response = server->AnswerTo(request);
    if (trouble.delay > TimeSpan())
        co_await Delay(std::min(trouble.delay, request.timeout));
    if (trouble.delay > request.timeout)
        co_return Host::HttpResponse{.error = "Request timeout"};

    if (trouble.cutsOff && response.error.empty())
    {
        response.error = "RemoteHostClosedError";
        response.body.resize(response.body.size() / 2);
    }
    co_return response;
}

}
