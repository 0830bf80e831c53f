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
    const ApiClientInfo clientInfo{
        .UserAgentName = "Game",
        .Uid = "id/7",
        .ServerBaseUrl = "http://server//",
        .CommonQueryParams = "p=1",
    };
    const ApiRequestParameters parameters{.Endpoint = "//rest/rankings"};
    ApiClient client{clientInfo, true};

    ApiClientTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->requestSalt = "15237c2a-4f06-4637-bb98-8acf2056c3bb";
        Host::BuildSettings::SetCurrent(settings);
    }

    std::string Now() const { return std::to_string(DateTime::UtcNow().UnixMilliseconds()); }
    std::string Signature(const std::string& uid) const
    {
        return Sha1(uid + Now() + "15237c2a-4f06-4637-bb98-8acf2056c3bb");
    }

    void Answer(Host::HttpResponse response) { http.requests.back().answer.SetResult(std::move(response)); }

    static std::string HeadersOf(const Host::HttpRequest& request)
    {
        std::string headers;
        for (const auto& [name, value] : request.headers)
            headers += name + ": " + value + "\n";
        return headers;
    }
};

TEST_F(ApiClientTest, SendsEachVerb)
{
    for (const auto& [method, verb] :
        {std::pair(HttpMethod::Put, "PUT"), {HttpMethod::Create, "CREATE"}, {HttpMethod::Delete, "DELETE"}})
    {
        const auto answer = client.CreateRequestWithoutBody<List<int32_t>>(method, parameters);
        EXPECT_EQ(http.requests.back().method, verb);
        Answer({.status = 200, .body = "[7]"});
        Wait(answer);
        EXPECT_EQ(answer.Result()[0], 7);
    }
}

TEST_F(ApiClientTest, SignsAddressesWithThePlayersIdAndTheTime)
{
    const ApiClientInfo nobody{.ServerBaseUrl = "http://server"};
    const std::tuple<const char*, ApiClientInfo, ApiRequestParameters, std::string> cases[] = {
        {"the id is encoded, but signed as it is", clientInfo, parameters,
            "http://server/rest/rankings?p=1&u=id%2F7&t=" + Now() + "&s=" + Signature("id/7")},
        {"a time from the caller is sent but not signed", clientInfo,
            {.Endpoint = "a", .QueryParameters = {{"t", "5"}, {"rId", "x"}}},
            "http://server/a?p=1&t=5&rId=x&u=id%2F7&s=" + Signature("id/7")},
        {"an id that is in all addresses is not repeated",
            {.Uid = "7", .ServerBaseUrl = "http://server", .CommonQueryParams = "v=1&u=7"}, {.Endpoint = "a"},
            "http://server/a?v=1&u=7&t=" + Now() + "&s=" + Signature("7")},
        {"without an id", nobody, {.Endpoint = "a"}, "http://server/a?t=" + Now() + "&s=" + Signature("")},
        {"a complete address stays as it is", clientInfo, {.CompleteUrl = "http://cdn/item"}, "http://cdn/item"},
    };
    for (const auto& [name, info, request, url] : cases)
        EXPECT_EQ(UrlFactory::CreateUrl(info, request), url) << name;

    EXPECT_THROW(UrlFactory::CreateUrl(clientInfo, {}), ArgumentException);
    EXPECT_THROW(UrlFactory::CreateUrl({}, parameters), ArgumentException);
}

TEST_F(ApiClientTest, PacksWhatItSendsOnlyForTheGamesServer)
{
    RankingsUser user;
    user.Id = "7";
    const std::string text = WriteJson(&user, BackendConfigs::BackendJson);
    ApiClient social({.ServerBaseUrl = "http://social"}, false);

    Spawn(client.PostAsync(parameters, user));
    EXPECT_EQ(HeadersOf(http.requests.back()), "Accept-Encoding: gzip\nUser-Agent: Game $gzip\nContent-Encoding: gzip\n"
                                               "Content-Type: application/json\n");
    EXPECT_EQ(Gunzip(http.requests.back().body), text);

    Spawn(social.PostAsync(parameters, user));
    EXPECT_EQ(
        HeadersOf(http.requests.back()), "Accept-Encoding: gzip\nUser-Agent:  $gzip\nContent-Type: application/json\n");
    EXPECT_EQ(http.requests.back().body, text);

    Spawn(social.GetResponseAsync(parameters));
    EXPECT_EQ(HeadersOf(http.requests.back()), "Accept-Encoding: gzip\nUser-Agent:  $gzip\nContent-Encoding: gzip\n");
}

TEST_F(ApiClientTest, WaitsWholeSecondsButNeverForEver)
{
    const std::tuple<std::optional<TimeSpan>, double> cases[] = {
        {std::nullopt, 30},
        {TimeSpan::FromSeconds(1.9), 1},
        {TimeSpan::FromSeconds(0.5), 1},
    };
    for (const auto& [timeout, seconds] : cases)
    {
        Spawn(client.GetResponseAsync({.Endpoint = "a", .Timeout = timeout}));
        EXPECT_EQ(http.requests.back().timeout, TimeSpan::FromSeconds(seconds));
    }
}

TEST_F(ApiClientTest, ReadsPackedAndPlainAnswers)
{
    const std::string text = R"({"rUs": []})";
    for (const std::string& body : {text, Gzip(text)})
    {
        const auto task = client.GetAsync<BravadonRankedResponseSchema>(parameters);
        Answer({.status = 200, .body = body});
        Wait(task);
        EXPECT_TRUE(task.Result()->RankUpdates);
        EXPECT_EQ(client.ResponseStatusCode(), 200);
    }

    const auto empty = client.PostAsync<std::string>(parameters);
    Answer({.status = 204});
    Wait(empty);
    EXPECT_EQ(empty.Result(), "");
}

TEST_F(ApiClientTest, TellsFailuresApart)
{
    const std::string packed = Gzip("why");
    const std::tuple<const char*, Host::HttpResponse, std::string, int, std::string> cases[] = {
        {"refused", {.status = 500, .error = "HTTP/1.1 500 Oops", .body = packed}, "Failed with status code 500", 500,
            "why"},
        {"refused, with a damaged reason", {.status = 409, .error = "x", .body = packed.substr(0, 9)},
            "Failed with status code 409", 409, ""},
        {"not reached", {.error = "ConnectionRefusedError"}, "Failed with status code 0", 0, ""},
        {"cut off, which is no success", {.status = 200, .error = "RemoteHostClosedError", .body = "{"},
            "Failed with status code 0", 0, "{"},
        {"damaged", {.status = 200, .body = packed.substr(0, 9)}, "Failed due to a damaged answer", 0, ""},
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

    for (const char* error : {"Request timeout", "HTTP/1.1 504 Gateway Timeout"})
    {
        const auto task = client.GetResponseAsync(parameters);
        Answer({.error = error});
        Wait(task);
        EXPECT_THROW(task.Result(), ApiTimeoutException);
    }
}

// The Wi-Fi of some hotels answers every request with its login page.
TEST_F(ApiClientTest, ALoginPageIsNoSuccess)
{
    const auto task = client.PostAsync(parameters, "{}");
    Answer({.status = 200,
        .body = "\xEF\xBB\xBF\n<!DOCTYPE html><html><body>Welcome! Your room number, please.</body></html>"});
    Wait(task);
    EXPECT_THROW(task.Result(), ApiRequestException);
}

TEST_F(ApiClientTest, TheLogNamesNoSecretOfTheAddress)
{
    std::string log;
    const Host::LogListener listener([&](const Host::LogMessage& message) { log += message.text; });
    const auto task = client.GetResponseAsync(parameters);
    Answer({.error = "ConnectionRefusedError"});
    Wait(task);
    EXPECT_THROW(task.Result(), ApiRequestException);
    EXPECT_EQ(log, "GET //rest/rankings failed with status 0: ConnectionRefusedError (0 bytes)");
}

}
