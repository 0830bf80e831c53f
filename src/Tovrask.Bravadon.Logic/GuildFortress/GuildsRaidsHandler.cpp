#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"

namespace Tovrask::Bravadon::Logic
{

GuildsRaidsHandler::Answer<BackendConfigs::GuildsRaidsBackendConfig> GuildsRaidsHandler::GetRaidsConfig()
{
    const auto result = co_await HandleApiCallExceptions(apiHandler.GetRaidsConfig());
    if (result.Response)
        RaidsCachedConfig = result.Response;
    co_return result;
}

bool GuildsRaidsHandler::IsRaidActive() const
{
    if (!RaidsCachedConfig)
        return false;

    const DateTime now = DateTime::UtcNow();
    return (!RaidsCachedConfig->StartDate || now >= *RaidsCachedConfig->StartDate) &&
           (!RaidsCachedConfig->EndDate || now < *RaidsCachedConfig->EndDate);
}

}
