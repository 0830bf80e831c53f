#include "LocalServer/Routes.h"

#include "Base/Errors.h"
#include "Base/Gzip.h"
#include "Base/Hash.h"
#include "Base/Url.h"
#include "Host/BuildSettings.h"

#include <algorithm>

namespace LocalServer
{

namespace
{

constexpr const char* SocketMethod = "(socket)"; // No request can have this method.

// Returns the text before and the text behind the first separator. Without a separator, the second one is empty.
std::pair<std::string_view, std::string_view> Cut(std::string_view text, char separator)
{
    const size_t place = std::min(text.find(separator), text.size());
    return {text.substr(0, place), text.substr(std::min(place + 1, text.size()))};
}

// Splits a text and leaves out empty pieces, so "profile/" gives only "profile".
std::vector<std::string> Split(std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    while (!text.empty())
    {
        const auto [piece, rest] = Cut(text, separator);
        if (!piece.empty())
            pieces.emplace_back(piece);
        text = rest;
    }
    return pieces;
}

// "http://host/path?query" becomes "path?query".
std::string_view WithoutHost(std::string_view url)
{
    const size_t scheme = url.find("://");
    return url.starts_with('/') || scheme == url.npos ? url : Cut(url.substr(scheme + 3), '/').second;
}

Request::Values ReadQuery(std::string_view query)
{
    Request::Values values;
    for (const std::string& pair : Split(query, '&'))
    {
        const auto [name, value] = Cut(pair, '=');
        values.emplace_back(Base::DecodeUrl(name), Base::DecodeUrl(value));
    }
    return values;
}

std::optional<Request::Values> TryMatch(const std::vector<std::string>& pattern, const std::vector<std::string>& path)
{
    if (pattern.size() != path.size())
        return std::nullopt;

    Request::Values parameters;
    for (size_t i = 0; i < pattern.size(); ++i)
    {
        if (pattern[i].starts_with('{')) // "{id}" matches any text.
            parameters.emplace_back(pattern[i].substr(1, pattern[i].size() - 2), Base::DecodeUrl(path[i]));
        else if (pattern[i] != path[i])
            return std::nullopt;
    }
    return parameters;
}

}

// The signature "s" is the hash of the player's id "u", the time "t" and a secret text.
std::optional<std::string> PlayerSignature(const Request& request)
{
    const std::string uid = request.Query("u");
    const std::string& salt = Host::BuildSettings::Current().requestSalt;
    return request.Query("s") == Base::Sha1(uid + request.Query("t") + salt) ? std::optional(uid) : std::nullopt;
}

std::optional<std::string> NoSignature(const Request&) { return std::string(); }

void Routes::Get(std::string_view path, Service service, Signature signature)
{
    Add({"GET", Split(path, '/'), std::move(service), std::move(signature)});
}

void Routes::Post(std::string_view path, Service service, Signature signature)
{
    Add({"POST", Split(path, '/'), std::move(service), std::move(signature)});
}

void Routes::Socket(std::string_view path, Reception reception, Signature signature)
{
    Add({SocketMethod, Split(path, '/'), nullptr, std::move(signature), std::move(reception)});
}

void Routes::Remove(std::string_view path)
{
    std::erase_if(routes, [segments = Split(path, '/')](const Route& route) { return route.segments == segments; });
}

bool Routes::Connect(std::string_view url, std::shared_ptr<Line> line) const
{
    const auto [path, query] = Cut(WithoutHost(url), '?');
    Request request{.query = ReadQuery(query)};
    const Route* route = TryFind(SocketMethod, path, request.parameters);
    if (!route)
        return false;

    const std::optional<std::string> signer = route->signature(request);
    if (!signer)
        return false;

    route->reception(*signer, std::move(line));
    return true;
}

Answer Routes::AnswerTo(std::string_view method, std::string_view url, const std::string& body) const
{
    try
    {
        const auto [path, query] = Cut(WithoutHost(url), '?');
        Request request{.query = ReadQuery(query)};
        const Route* route = TryFind(method, path, request.parameters);
        if (!route)
            return {.status = 404};

        const std::optional<std::string> signer = route->signature(request);
        if (!signer)
            return {.status = 403};

        request.uid = *signer;
        // The body of a GET request is ignored. Some GET requests need no signature, and the server must never unpack a
        // body for a client that has not signed its request.
        if (route->method != "GET")
            request.body = Base::IsGzip(body) ? Base::Gunzip(body, LargestBody) : body;
        return route->service(request);
    }
    catch (const Base::FormatException& error)
    {
        return {.body = error.Message(), .status = 400};
    }
    catch (...)
    {
        Base::Report(std::current_exception());
        return {.status = 500};
    }
}

void Routes::Add(Route route)
{
    for (const Route& other : routes)
    {
        if (other.method == route.method && other.segments == route.segments)
            throw Base::InvalidOperationException(
                "Two routes have the same path, which ends in " + route.segments.back() + ".");
    }
    routes.push_back(std::move(route));
}

// Returns the route for a path, or null. Sets `parameters` to the values in the path. If several routes match, returns
// the route with the fewest parameters, because its path is the most exact one.
const Routes::Route* Routes::TryFind(std::string_view method, std::string_view path, Request::Values& parameters) const
{
    const std::vector<std::string> segments = Split(path, '/');
    const Route* best = nullptr;
    size_t fewestParameters = SIZE_MAX;
    for (const Route& route : routes)
    {
        auto found = route.method == method ? TryMatch(route.segments, segments) : std::nullopt;
        if (found && found->size() < fewestParameters)
        {
            best = &route;
            fewestParameters = found->size();
            parameters = std::move(*found);
        }
    }
    return best;
}

}
