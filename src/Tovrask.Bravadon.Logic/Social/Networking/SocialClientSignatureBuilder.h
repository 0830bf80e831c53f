#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Signs requests to the social server, and the address of its socket.
struct SocialClientSignatureBuilder
{
    std::string customSignature; // Unless it is empty, it stands for every signature.

    std::vector<std::pair<std::string, std::string>> CreateQueryParams(const std::string& socialId) const; // "t", "s"
    std::string GetSignatureHash(const std::string& socialId, const std::string& timestamp) const;
};

}
