#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Logic
{

class ISocialBackendHandler;

// Requests the profiles of other players. Nothing is cached.
class SocialProfileProvider : public TaskOwner
{
public:
    explicit SocialProfileProvider(ISocialBackendHandler& apiHandler) : apiHandler(apiHandler) {}

    Task<ApiCallResult<Ref<Networking::SocialUserData>>> GetSocialUser(std::string socialId);
    Task<ApiCallResult<Ref<Networking::SocialProfileData>>> GetSocialProfile(std::string socialId);
    Task<ApiCallResult<List<Ref<Networking::SocialUserData>>>> GetMultipleSocialUserData(
        std::vector<std::string> socialIds);

private:
    ISocialBackendHandler& apiHandler;
};

}
