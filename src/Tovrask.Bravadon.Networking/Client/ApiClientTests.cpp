#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

#include "Base/Gzip.h"
#include "Base/Hash.h"
#include "Host/BuildSettings.h"
#include "Host/Log.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.Networking/Client/UrlFactory.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace Tovrask::Bravadon::Networking
{

class ApiClientTest : public Host::Testing::HostTest
{
protected:
    static constexpr const char* salt = "salt of the signature";

    const ApiClientInfo clientInfo{
        .UserAgentName = "Game",
        .Uid = "id/7",
        .ServerBaseUrl = "http://server",
        .CommonQueryParams = "p=1",
    };
    const ApiRequestParameters parameters{.Endpoint = "rankings"};
    ApiClient client{clientInfo, /*useGzipCompressionForRequests=*/true};

    ApiClientTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->requestSalt = salt;
        Host::BuildSettings::SetCurrent(settings);
    }

    std::string Now() const { return std::to_string(DateTime::UtcNow().UnixMilliseconds()); }
    std::string Signature(const std::string& uid) const { return Sha1(uid + Now() + salt); }

    void Answer(Host::HttpResponse response) { http.requests.back().answer.SetResult(std::move(response)); }

    static std::string HeadersOf(const Host::HttpRequest& request)
    {
        std::string headers;
        for (const auto& [name, value] : request.headers)
            headers += name + ": " + value + "\n";
        return headers;
    }
};

TEST_F(ApiClientTest, SendsEachMethodAndReadsTheAnswer)
{
    const std::pair<HttpMethod, const char*> cases[] = {
        {HttpMethod::Get, "GET"},
        {HttpMethod::Post, "POST"},
        {HttpMethod::Put, "PUT"},
        {HttpMethod::Create, "CREATE"},
        {HttpMethod::Delete, "DELETE"},
    };
    for (const auto& [method, name] : cases)
    {
        const auto answer = client.CreateRequestWithoutBody<List<int32_t>>(method, parameters);
        EXPECT_EQ(http.requests.back().method, name);
        Answer({.status = 200, .body = "[7]"});
        Wait(answer);
        EXPECT_EQ(answer.Result()[0], 7);
    }
}

TEST_F(ApiClientTest, SignsAddressesWithThePlayersIdAndTheTime)
{
    // The server reads the id from `u`, the time from `t` and the signature from `s`.
    const ApiClientInfo player{.Uid = "id/7", .ServerBaseUrl = "http://server", .CommonQueryParams = "p=1"};
    const std::tuple<const char*, ApiClientInfo, ApiRequestParameters, std::string> cases[] = {
        {"the id is encoded, but signed as it is", player, {.Endpoint = "a"},
            "http://server/a?p=1&u=id%2F7&t=" + Now() + "&s=" + Signature("id/7")},
        {"a time from the caller is sent, but not signed", player,
            {.Endpoint = "a", .QueryParameters = {{"t", "5"}, {"rId", "x"}}},
            "http://server/a?p=1&t=5&rId=x&u=id%2F7&s=" + Signature("id/7")},
        {"an id that is in all addresses is not repeated",
            {.Uid = "7", .ServerBaseUrl = "http://server", .CommonQueryParams = "v=1&u=7"}, {.Endpoint = "a"},
            "http://server/a?v=1&u=7&t=" + Now() + "&s=" + Signature("7")},
        {"without an id", {.ServerBaseUrl = "http://server"}, {.Endpoint = "a"},
            "http://server/a?t=" + Now() + "&s=" + Signature("")},
    };
    for (const auto& [name, info, request, url] : cases)
        EXPECT_EQ(UrlFactory::CreateUrl(info, request), url) << name;
}

TEST_F(ApiClientTest, OneSlashSeparatesServerAndEndpoint)
{
    EXPECT_EQ(UrlFactory::CreateUrl({.ServerBaseUrl = "http://server//"}, {.Endpoint = "//rest/a"}),
        "http://server/rest/a?t=" + Now() + "&s=" + Signature(""));
}

TEST_F(ApiClientTest, CompleteAddressesAreNotChanged)
{
    EXPECT_EQ(UrlFactory::CreateUrl(clientInfo, {.CompleteUrl = "http://cdn/item"}), "http://cdn/item");
}

TEST_F(ApiClientTest, AddressesNeedAServerAndAnEndpoint)
{
    EXPECT_THROW(UrlFactory::CreateUrl(clientInfo, /*parameters=*/{}), ArgumentException);
    EXPECT_THROW(UrlFactory::CreateUrl(/*clientInfo=*/{}, parameters), ArgumentException);
}

TEST_F(ApiClientTest, CompressesRequestsOnlyForTheGameServer)
{
    RankingsUser user;
    user.Id = "7";
    const std::string json = WriteJson(&user, BackendConfigs::BackendJson);

    ApiClient gameClient(clientInfo, /*useGzipCompressionForRequests=*/true);
    Spawn(gameClient.PostAsync(parameters, user));
    EXPECT_EQ(HeadersOf(http.requests.back()),
        "Accept-Encoding: gzip\n"
        "User-Agent: Game $gzip\n"
        "Content-Encoding: gzip\n"
        "Content-Type: application/json\n");
    EXPECT_EQ(Gunzip(http.requests.back().body), json);

    ApiClient socialClient(clientInfo, /*useGzipCompressionForRequests=*/false);
    Spawn(socialClient.PostAsync(parameters, user));
    EXPECT_EQ(HeadersOf(http.requests.back()),
        "Accept-Encoding: gzip\n"
        "User-Agent: Game $gzip\n"
        "Content-Type: application/json\n");
    EXPECT_EQ(http.requests.back().body, json);
}

// A server may expect the header Content-Encoding on requests without a body, too.
TEST_F(ApiClientTest, RequestsWithoutABodyHaveAContentEncoding)
{
    ApiClient socialClient(clientInfo, /*useGzipCompressionForRequests=*/false);
    Spawn(socialClient.GetResponseAsync(parameters));
    EXPECT_EQ(HeadersOf(http.requests.back()),
        "Accept-Encoding: gzip\n"
        "User-Agent: Game $gzip\n"
        "Content-Encoding: gzip\n");
}

TEST_F(ApiClientTest, TimeoutsAreWholeSeconds)
{
    const std::tuple<const char*, std::optional<TimeSpan>, int> cases[] = {
        {"the default", std::nullopt, 30},
        {"a part of a second is cut off", TimeSpan::FromSeconds(1.9), 1},
        {"at least one second", TimeSpan::FromSeconds(0.5), 1},
    };
    for (const auto& [name, timeout, seconds] : cases)
    {
        Spawn(client.GetResponseAsync({.Endpoint = "a", .Timeout = timeout}));
        EXPECT_EQ(http.requests.back().timeout, TimeSpan::FromSeconds(seconds)) << name;
    }
}

TEST_F(ApiClientTest, ReadsCompressedAndPlainAnswers)
{
    const std::string json = R"({"rUs": []})"; // an empty list of rank updates
    for (const std::string& body : {json, Gzip(json)})
    {
        SCOPED_TRACE(body == json ? "plain" : "compressed");
        const auto task = client.GetAsync<BravadonRankedResponseSchema>(parameters);
        Answer({.status = 200, .body = body});
        Wait(task);
        EXPECT_TRUE(task.Result()->RankUpdates);
        EXPECT_EQ(client.ResponseStatusCode(), 200);
    }
}

TEST_F(ApiClientTest, AnswersMayBeEmpty)
{
    const auto task = client.PostAsync<std::string>(parameters);
    Answer({.status = 204});
    Wait(task);
    EXPECT_EQ(task.Result(), "");
}

TEST_F(ApiClientTest, FailuresHaveAReason)
{
    const std::string compressed = Gzip("why");
    const std::string damaged = compressed.substr(0, 9); // The end is missing.
    const struct
    {
        const char* name;
        Host::HttpResponse response;
        std::string message;
        int code;         // the status if the server refused the request, otherwise 0
        std::string body; // uncompressed; empty if it is damaged
    } cases[] = {
        {"refused", {.status = 500, .error = "HTTP/1.1 500 Oops", .body = compressed}, "Failed with status code 500",
            500, "why"},
        {"refused, with a damaged reason", {.status = 409, .error = "HTTP/1.1 409 Conflict", .body = damaged},
            "Failed with status code 409", 409, ""},
        {"the server is not reached", {.error = "ConnectionRefusedError"}, "Failed with status code 0", 0, ""},
        {"an answer that was cut off, so its good status does not count",
            {.status = 200, .error = "RemoteHostClosedError", .body = "{"}, "Failed with status code 0", 0, "{"},
        {"a damaged answer", {.status = 200, .body = damaged}, "Failed due to a damaged answer", 0, ""},
        {"no JSON", {.status = 200, .body = "abc"}, "Failed due to json deserialization error", 0, "abc"},
    };
    for (const auto& [name, response, message, code, body] : cases)
    {
        const auto task = client.GetAsync<BravadonRankedResponseSchema>(parameters);
        Answer(response);
        Wait(task);
        try
        {
            task.Result();
            ADD_FAILURE() << name;
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.Message(), message) << name;
            EXPECT_EQ(error.ErrorCode(), code) << name;
            EXPECT_EQ(error.ErrorBody(), body) << name;
        }
    }
}

TEST_F(ApiClientTest, TimeoutsHaveTheirOwnException)
{
    for (const char* error : {"Request timeout", "HTTP/1.1 504 Gateway Timeout"})
    {
        const auto task = client.GetResponseAsync(parameters);
        Answer({.error = error});
        Wait(task);
        EXPECT_THROW(task.Result(), ApiTimeoutException) << error;
    }
}

// The Wi-Fi of some hotels answers every request with its login page.
TEST_F(ApiClientTest, ALoginPageIsNoSuccess)
{
    const auto task = client.PostAsync(parameters, "{}");
    // The page may begin with a byte order mark and an empty line.
    Answer({.status = 200,
        .body = "\xEF\xBB\xBF\n<!DOCTYPE html><html><body>Welcome! Your room number, please.</body></html>"});
    Wait(task);
    EXPECT_THROW(task.Result(), ApiRequestException);
}

TEST_F(ApiClientTest, TheLogContainsNoSecretOfTheAddress)
{
    std::string log;
    const Host::LogListener listener([&](const Host::LogMessage& message) { log += message.text; });
    const auto task = client.GetResponseAsync(parameters);
    Answer({.error = "ConnectionRefusedError"});
    Wait(task);
    EXPECT_THROW(task.Result(), ApiRequestException);
    EXPECT_EQ(log, "GET rankings failed with status 0: ConnectionRefusedError (0 bytes)")
        << "The rest of the address contains the player's id and a signature.";
}

}
