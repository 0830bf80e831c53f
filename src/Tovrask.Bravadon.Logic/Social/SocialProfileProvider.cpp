#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"

#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

Task<ApiCallResult<Ref<SocialUserData>>> SocialProfileProvider::GetSocialUser(std::string socialId)
{
    return HandleApiCallExceptions(apiHandler.GetProfile(socialId));
}

Task<ApiCallResult<Ref<SocialProfileData>>> SocialProfileProvider::GetSocialProfile(std::string socialId)
{
    const auto user = co_await GetSocialUser(std::move(socialId));
    co_return user.Select([](const Ref<SocialUserData>& found) { return found ? found->ProfileData : nullptr; });
}

Task<ApiCallResult<List<Ref<SocialUserData>>>> SocialProfileProvider::GetMultipleSocialUserData(
    std::vector<std::string> socialIds)
{
    using Users = List<Ref<SocialUserData>>;
    if (socialIds.empty())
        co_return ApiCallResult<Users>::FromResult(Users::New());
    co_return co_await HandleApiCallExceptions(apiHandler.GetProfiles(socialIds));
}

}
