#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"

#include "Base/Clock.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BackendInitializationConfig;

namespace
{

constexpr TimeSpan Tolerance = TimeSpan::FromSeconds(1);

// The server reads its clock between our request and its answer. If the game's clock agrees, it stays unchanged.
// Otherwise, the game's clock is set to the server's time.
void FollowServerTime(DateTime asked, DateTime serverTime)
{
    const DateTime answered = DateTime::UtcNow();
    const bool isRight = asked - Tolerance < serverTime && serverTime < answered + Tolerance;
    Clock::SetTrueTime(isRight ? answered : serverTime);
}

}

Task<Ref<BackendInitializationConfig>> BackendInitializationConfigProvider::GetAsync()
{
    const DateTime asked = DateTime::UtcNow();
    const auto config = co_await client.GetAsync<BackendInitializationConfig>({
        .Endpoint = "/rest/apps/fnw/bravadon/v3/config",
        .Timeout = TimeSpan::FromSeconds(10),
    });
    if (!config || !config->ServerStatus)
        throw Networking::ApiRequestException("The configuration does not contain the server's state");

    if (config->ServerTimeAsLong)
    {
        config->ServerTime = DateTime::FromUnixMilliseconds(config->ServerTimeAsLong);
        FollowServerTime(asked, *config->ServerTime);
    }
    co_return config;
}

}
