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

// The address with the player's id, the time and the signature of both. A complete one stays as it is.
std::string CreateUrl(const ApiClientInfo& clientInfo, const ApiRequestParameters& parameters);

std::string GenerateSignature(std::string_view uid, int64_t unixMilliseconds);

}

}
