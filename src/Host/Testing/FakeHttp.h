#pragma once

#include "Host/Http.h"
#include "Host/Testing/FakeWebSocket.h"

namespace Host::Testing
{

// Stores the requests and lets the test answer them:
//   http.requests.back().answer.SetResult({.status = 200, .body = "hello"});
class FakeHttp : public IHttp
{
public:
    struct Request : HttpRequest
    {
        Base::TaskSource<HttpResponse> answer;
        Base::Subscription cancellation;
    };
    std::vector<Request> requests;
    std::vector<std::shared_ptr<FakeWebSocket::Line>> sockets;
    Reachability reachability = Reachability::LocalNetwork;

    Reachability GetReachability() const override { return reachability; }

    Base::Task<HttpResponse> Send(HttpRequest request, Base::CancellationToken token = {}) override
    {
        const Base::TaskSource<HttpResponse> answer;
        requests.push_back({std::move(request), answer, token.OnCanceled([=] { answer.Cancel(); })});
        return answer.GetTask();
    }

    std::unique_ptr<IWebSocket> OpenWebSocket(const std::string& url) override
    {
        sockets.push_back(std::make_shared<FakeWebSocket::Line>());
        sockets.back()->url = url;
        return std::make_unique<FakeWebSocket>(sockets.back());
    }
};

}
