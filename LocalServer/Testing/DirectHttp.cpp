#include "LocalServer/Testing/DirectHttp.h"

#include "LocalServer/GameServer.h"
#include "LocalServer/Line.h"

#include <algorithm>

namespace LocalServer::Testing
{

using namespace Base;

// Opens when it is first looked at, and ends when the network does.
class DirectHttp::Socket : public Host::IWebSocket
{
public:
    Socket(DirectHttp& http, std::string url) : http(http), url(std::move(url)) {}
    ~Socket() override { line->Close(); }

    State GetState() const override
    {
        return !line->IsOpen() ? State::Closed : url.empty() ? State::Open : State::Opening;
    }
    std::string GetError() const override { return "RemoteHostClosedError"; }

    void Send(const std::string& text) override
    {
        ++http.framesSent;
        if (!http.IsCutOff())
            line->OnHeard.Raise(text);
    }

    std::vector<std::string> TakeFrames() override
    {
        if (http.IsCutOff() || (!url.empty() && !http.server->routes.Connect(std::exchange(url, {}), line)))
            line->Close();
        return std::exchange(frames, {});
    }

private:
    DirectHttp& http;
    std::string url; // until it is open
    const std::shared_ptr<Line> line = std::make_shared<Line>();
    std::vector<std::string> frames;
    const Subscription said = line->OnSaid.Subscribe(
        [this](std::string frame)
        {
            if (http.server->trouble.changesFrame)
                http.server->trouble.changesFrame(frame);
            frames.push_back(std::move(frame));
        });
};

std::unique_ptr<Host::IWebSocket> DirectHttp::OpenWebSocket(const std::string& url)
{
    ++socketsOpened;
    return std::make_unique<Socket>(*this, url);
}

bool DirectHttp::IsCutOff() const
{
    return !server || server->trouble.isAbsent || reachability == Host::Reachability::None;
}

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
    if (IsCutOff())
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
