/*
 * Checks which body, headers and timeout reach the host, and what the caller gets back. The first
 * two tests start a request and inspect what the test host recorded, without answering it. The
 * last one also supplies the host's answer and waits for the task to finish.
 */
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
    ThreadedHttpRequest request{.Url = "http://server", .UserAgentName = "Game", .Timeout = TimeSpan::FromSeconds(10)};

    Host::HttpRequest Send()
    {
        // The request must be recorded by the time Spawn returns, because back() is read right
        // after it. The task stays unanswered.
        Spawn(StartCheckResponse(request));
        return http.requests.back();
    }
};

TEST_F(ThreadedHttpRequestTest, CompressesBodiesOfMoreThan200Bytes)
{
    // The lists are compared as a whole, so the order must match the one in which Prepare adds the
    // headers.
    Host::HttpHeaders headers = {
        {"Accept-Encoding", "gzip"},
        {"User-Agent", "Game gzip"}, // Some servers only compress an answer if the user agent contains "gzip", too.
        {"Content-Type", "application/json"},
    };
    request.Body = std::string(200, 'a');
    const Host::HttpRequest plain = Send();
    EXPECT_EQ(plain.body, request.Body);
    EXPECT_EQ(plain.headers, headers);

    request.Body = std::string(201, 'a');
    headers.emplace_back("Content-Encoding", "gzip");
    const Host::HttpRequest compressed = Send();
    // Unpacked before the comparison, so that the test does not depend on the exact bytes that the
    // compression produces.
    EXPECT_EQ(Gunzip(compressed.body), request.Body);
    EXPECT_EQ(compressed.headers, headers);
}

TEST_F(ThreadedHttpRequestTest, TimeoutIsAtLeastOneSecond)
{
    // Cut to whole seconds this is 0, which the minimum raises to 1. The 2 seconds below are over
    // the minimum and stay unchanged.
    request.Timeout = TimeSpan::FromSeconds(0.5);
    EXPECT_EQ(Send().timeout, TimeSpan::FromSeconds(1));
    request.Timeout = TimeSpan::FromSeconds(2);
    EXPECT_EQ(Send().timeout, TimeSpan::FromSeconds(2));
}

TEST_F(ThreadedHttpRequestTest, ReturnsTheBodyOrThrowsTheReason)
{
    // Each case holds a name for the failure message, the host's answer and the expected outcome.
    // The outcome depends on the error text and the body; the status is not read by the tested
    // code.
    const std::tuple<const char*, Host::HttpResponse, std::string> cases[] = {
        {"a compressed body", {.status = 200, .body = Gzip("fine")}, "fine"},
        {"no body", {.status = 200}, "HttpCallException: Empty response body"},
        {"no connection", {.error = "HostNotFoundError"}, "HttpCallException: Error in response: 'HostNotFoundError'"},
        {"an error with a body", {.status = 500, .error = "HTTP/1.1 500 Oops", .body = "why"},
            "HttpCallException: Error in REST response: 'HTTP/1.1 500 Oops' with body: 'why'"},
    };
    for (const auto& [name, response, expected] : cases)
    {
        const Task<std::string> task = StartCheckResponse(request);
        http.requests.back().answer.SetResult(response);
        Wait(task);
        // Holds either the body or the description of the exception, so that one comparison covers
        // success and failure.
        std::string result;
        try
        {
            result = task.Result();
        }
        catch (const HttpCallException& error)
        {
            result = Describe(error);
        }
        EXPECT_EQ(result, expected) << name;
    }
}

}

}
