/*
 * Carries requests and socket messages to a GameServer by plain calls and simulates network
 * trouble on the way. A request waits one frame, lets `onSent` choose the trouble, gets the
 * server's answer and then meets the delay or damage. A socket connects and delivers when its
 * owner calls TakeFrames; until then, the server's messages wait in a queue. Sockets refer to
 * their DirectHttp and must not be used after its end.
 */
#include "LocalServer/Testing/DirectHttp.h"

#include "LocalServer/GameServer.h"
#include "LocalServer/Line.h"

#include <algorithm>
#include <deque>

namespace LocalServer::Testing
{

using namespace Base;

namespace
{

constexpr TimeSpan LostAfter = TimeSpan::FromMinutes(1);
constexpr TimeSpan DiskPollTime = TimeSpan::FromMilliseconds(100);

// Removes the query, so "/v3/users?page=2" becomes "/v3/users". Scheme and host stay, so
// CountRequests compares the ends.
std::string PathOf(const std::string& url) { return url.substr(0, url.find('?')); }

}

// Opens at the first call of TakeFrames, and closes when the network fails.
class DirectHttp::Socket : public Host::IWebSocket
{
public:
    Socket(DirectHttp& http, const std::string& url) : http(http), address(url), url(url) {}
    ~Socket() override { line->Close(); }

    State GetState() const override
    {
        // A non-empty `url` means that TakeFrames has not connected yet.
        return !line->IsOpen() ? State::Closed : url.empty() ? State::Open : State::Opening;
    }
    std::string GetError() const override { return "RemoteHostClosedError"; }

    void Send(const std::string& text) override
    {
        // Messages that get lost count too.
        ++http.framesSent;
        if (http.IsCutOff(address))
            return;
        std::string frame = text;
        if (Meets(http.TroubleOf("> " + text, {}), frame) <= LostAfter)
            line->OnHeard.Raise(frame);
    }

    std::vector<std::string> TakeFrames() override
    {
        // The exchange empties `url`, so Connect gets it just once. The line closes if the server
        // refuses.
        if (http.IsCutOff(address) || (!url.empty() && !http.server->routes.Connect(std::exchange(url, {}), line)))
            line->Close();
        std::vector<std::string> arrived;
        // Stops at the first frame that is not due, which keeps the order. A frame without delay
        // waits behind one that takes five seconds.
        while (!frames.empty() && frames.front().first <= DateTime::UtcNow())
        {
            arrived.push_back(std::move(frames.front().second));
            frames.pop_front();
        }
        return arrived;
    }

private:
    // Applies the simulated network trouble to the frame, and returns the frame's delay.
    TimeSpan Meets(const Trouble& trouble, std::string& frame)
    {
        if (trouble.isAbsent)
            line->Close();
        if (trouble.cutsOff)
            frame.resize(frame.size() / 2);
        if (trouble.changesFrame)
            trouble.changesFrame(frame);
        // A day is longer than LostAfter, so both callers drop the frame.
        return trouble.isAbsent ? TimeSpan::FromDays(1) : trouble.delay;
    }

    DirectHttp& http;
    const std::string address;
    std::string url; // empty once the socket is open
    const std::shared_ptr<Line> line = std::make_shared<Line>();
    std::deque<std::pair<DateTime, std::string>> frames; // with the time when they arrive
    // Declared after the members that it uses, so it is destroyed before them.
    const Subscription said = line->OnSaid.Subscribe(
        [this](std::string frame)
        {
            const TimeSpan delay =
                Meets(http.TroubleOf("< " + frame, {.changesFrame = http.server->trouble.changesFrame}), frame);
            if (delay <= LostAfter)
                frames.emplace_back(DateTime::UtcNow() + delay, std::move(frame));
        });
};

std::unique_ptr<Host::IWebSocket> DirectHttp::OpenWebSocket(const std::string& url)
{
    ++socketsOpened;
    return std::make_unique<Socket>(*this, url);
}

bool DirectHttp::IsCutOff(const std::string& url) const
{
    return !server || server->trouble.isAbsent || reachability == Host::Reachability::None ||
           (!cutOffId.empty() && url.find(cutOffId) != url.npos);
}

// Works on a copy, so a change by `onSent` affects one request or message.
Trouble DirectHttp::TroubleOf(const std::string& name, Trouble trouble) const
{
    if (onSent)
        onSent(name, trouble);
    return trouble;
}

Task<Host::HttpResponse> DirectHttp::Send(Host::HttpRequest request, CancellationToken token)
{
    // Noted before sending, so failed requests count as well.
    paths.push_back(PathOf(request.url));
    return WithToken(Ask(std::move(request)), std::move(token));
}

int DirectHttp::CountRequests(std::string_view pathEnd) const
{
    return static_cast<int>(std::ranges::count_if(paths, [&](const auto& path) { return path.ends_with(pathEnd); }));
}

Task<Host::HttpResponse> DirectHttp::Ask(Host::HttpRequest request)
{
    co_await NextFrame();
    const Trouble trouble = TroubleOf(PathOf(request.url), server ? server->trouble : Trouble());
    if (IsCutOff(request.url) || trouble.isAbsent)
        co_return Host::HttpResponse{.error = "ConnectionRefusedError"};

    // The server answers under this request's trouble. No co_await comes before the reset, so no
    // other request can meet it.
    const Trouble usual = std::exchange(server->trouble, trouble);
    Host::HttpResponse response = server->AnswerTo(request);
    server->trouble = usual;
    while (request.method != "GET" && !server->AreSavesSecure())
        co_await Delay(DiskPollTime);
    if (trouble.delay > TimeSpan())
        co_await Delay(std::min(trouble.delay, request.timeout));
    // With a delay of 30 seconds and a timeout of 10, the caller gets this error after 10,
    // although the server has handled the request.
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
