#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Networking
{

struct ApiClientInfo;
struct ApiRequestParameters;

namespace UrlFactory
{

// Returns the URL with the player's id, the time and a signature of both. A CompleteUrl is returned unchanged.
std::string CreateUrl(const ApiClientInfo& clientInfo, const ApiRequestParameters& parameters);

std::string GenerateSignature(std::string_view uid, int64_t unixMilliseconds);

}

}
