#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Signs requests to the social server, and the address of its socket.
struct SocialClientSignatureBuilder
{
    std::string customSignature; // used instead of every signature, unless it is empty

    // Returns the parameters "t" (the time) and "s" (the signature).
    std::vector<std::pair<std::string, std::string>> CreateQueryParams(const std::string& socialId) const;
    std::string GetSignatureHash(const std::string& socialId, const std::string& timestamp) const;
};

}
