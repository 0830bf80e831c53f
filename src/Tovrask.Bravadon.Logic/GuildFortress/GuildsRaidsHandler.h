#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

namespace Tovrask::Bravadon::Logic
{

// Fetches the raid days, and the fortresses that scouts find.
class GuildsRaidsHandler : public TaskOwner
{
public:
    template<class T>
    using Answer = Task<ApiCallResult<Ref<T>>>;

    explicit GuildsRaidsHandler(ISocialBackendHandler& apiHandler) : apiHandler(apiHandler) {}

    Ref<BackendConfigs::GuildsRaidsBackendConfig> RaidsCachedConfig; // Null until it is fetched.

    Answer<BackendConfigs::GuildsRaidsBackendConfig> GetRaidsConfig();
    Answer<Networking::GuildRaidScoutResponse> GetScoutRaids()
    {
        return HandleApiCallExceptions(apiHandler.GetScoutRaids());
    }
    Answer<Networking::GuildRaidDaysEndedResponse> GetRaidsEndedInfo()
    {
        return HandleApiCallExceptions(apiHandler.GetRaidEndInfo());
    }
    Answer<Networking::GuildRaidClaimStashResponse> ClaimStash()
    {
        return HandleApiCallExceptions(apiHandler.ClaimStash());
    }
    bool IsRaidActive() const;

private:
    ISocialBackendHandler& apiHandler;
};

}
