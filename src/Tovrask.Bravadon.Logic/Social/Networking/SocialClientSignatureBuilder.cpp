#include "Tovrask.Bravadon.Logic/Social/Networking/SocialClientSignatureBuilder.h"

#include "Base/Hash.h"
#include "Host/BuildSettings.h"

namespace Tovrask::Bravadon::Logic
{

std::vector<std::pair<std::string, std::string>> SocialClientSignatureBuilder::CreateQueryParams(
    const std::string& socialId) const
{
    const std::string timestamp = std::to_string(DateTime::UtcNow().UnixMilliseconds());
    return {{"t", timestamp}, {"s", GetSignatureHash(socialId, timestamp)}};
}

std::string SocialClientSignatureBuilder::GetSignatureHash(
    const std::string& socialId, const std::string& timestamp) const
{
    return customSignature.empty() ? Sha256(Host::BuildSettings::Current().socialSalt + socialId + timestamp)
                                   : customSignature;
}

}
