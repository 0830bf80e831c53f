#include "Tovrask.Bravadon.Networking/Client/UrlFactory.h"

#include "Base/Errors.h"
#include "Base/Hash.h"
#include "Base/Time.h"
#include "Base/Url.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

#include <algorithm>

namespace Tovrask::Bravadon::Networking::UrlFactory
{

namespace
{

std::string CombineUrl(std::string_view baseUrl, std::string_view endpoint)
{
    if (baseUrl.empty() || endpoint.empty())
        throw ArgumentException("Base url or endpoint is null or empty.");

    while (baseUrl.ends_with('/'))
        baseUrl.remove_suffix(1);
    while (endpoint.starts_with('/'))
        endpoint.remove_prefix(1);
    return std::string(baseUrl) + "/" + std::string(endpoint);
}

// The server needs the player's id (u), the time (t) and a signature of both (s).
std::string CreateQuery(const ApiClientInfo& clientInfo, const ApiRequestParameters& parameters)
{
    auto pairs = parameters.QueryParameters; // The values are already URL-encoded.
    const auto addUnlessGiven = [&](const std::string& key, const std::string& value)
    {
        if (std::ranges::none_of(pairs, [&](const auto& pair) { return pair.first == key; }))
            pairs.emplace_back(key, value);
    };
    const int64_t now = DateTime::UtcNow().UnixMilliseconds();
    std::string query = clientInfo.CommonQueryParams;
    const bool hasUid = query.starts_with("u=") || query.find("&u=") != query.npos;
    if (!clientInfo.Uid.empty() && !hasUid)
        addUnlessGiven("u", EncodeUrl(clientInfo.Uid));
    addUnlessGiven("t", std::to_string(now));
    addUnlessGiven("s", GenerateSignature(clientInfo.Uid, now));

    for (const auto& [key, value] : pairs)
        query += (query.empty() ? "" : "&") + key + "=" + value;
    return query;
}

}

std::string CreateUrl(const ApiClientInfo& clientInfo, const ApiRequestParameters& parameters)
{
    if (!parameters.CompleteUrl.empty())
        return parameters.CompleteUrl;

    return CombineUrl(clientInfo.ServerBaseUrl, parameters.Endpoint) + "?" + CreateQuery(clientInfo, parameters);
}

std::string GenerateSignature(std::string_view uid, int64_t unixMilliseconds)
{
    return Sha1(std::string(uid) + std::to_string(unixMilliseconds) + Host::BuildSettings::Current().requestSalt);
}

}
