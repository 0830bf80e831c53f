#include "Tovrask.Plinthor/Http/ThreadedHttpRequest.h"

#include "Base/Gzip.h"
#include "Host/Testing/HostTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class ThreadedHttpRequestTest : public Host::Testing::HostTest
{
protected:
    ThreadedHttpRequest request{.Url = "http://server", .UserAgentName = "Game", .Timeout = TimeSpan::FromSeconds(0.5)};
};

TEST_F(ThreadedHttpRequestTest, PacksLongBodies)
{
    request.Body = std::string(200, 'a');
    Spawn(StartCheckResponse(request));
    EXPECT_EQ(http.requests.back().body, request.Body);
    EXPECT_EQ(http.requests.back().timeout, TimeSpan::FromSeconds(1));
    EXPECT_EQ(http.requests.back().headers, (Host::HttpHeaders{{"Accept-Encoding", "gzip"}, {"User-Agent", "Game gzip"},
                                                {"Content-Type", "application/json"}}));

    request.Body += 'a';
    Spawn(StartCheckResponse(request));
    EXPECT_EQ(Gunzip(http.requests.back().body), request.Body);
    EXPECT_EQ(http.requests.back().headers.back(), (std::pair<std::string, std::string>("Content-Encoding", "gzip")));
}

TEST_F(ThreadedHttpRequestTest, SaysWhyThereIsNoAnswer)
{
    const std::tuple<Host::HttpResponse, std::string> cases[] = {
        {{.status = 200, .body = Gzip("fine")}, "fine"},
        {{.status = 200}, "Empty response body"},
        {{.error = "HostNotFoundError"}, "Error in response: 'HostNotFoundError'"},
        {{.status = 500, .error = "HTTP/1.1 500 Oops", .body = "why"},
            "Error in REST response: 'HTTP/1.1 500 Oops' with body: 'why'"},
    };
    for (const auto& [response, expected] : cases)
    {
        const auto task = StartCheckResponse(request);
        http.requests.back().answer.SetResult(response);
        Wait(task);
        std::string answer;
        try
        {
            answer = task.Result();
        }
        catch (const HttpCallException& error)
        {
            answer = error.Message();
        }
        EXPECT_EQ(answer, expected);
    }
}

}

}
