#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"

#include "Base/Clock.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BackendInitializationConfig;

namespace
{

constexpr TimeSpan Tolerance = TimeSpan::FromSeconds(1);

void CorrectClock(DateTime requestTime, DateTime serverTime)
{
    // The server reads its clock between the game's request and the answer.
    const DateTime answerTime = DateTime::UtcNow();
    const bool isClockRight = requestTime - Tolerance < serverTime && serverTime < answerTime + Tolerance;
    // This call is needed even if the clock is right. After the call, the player can no longer change the game's clock.
    Clock::SetTrueTime(isClockRight ? answerTime : serverTime);
}

}

Task<Ref<BackendInitializationConfig>> BackendInitializationConfigProvider::GetAsync()
{
    const DateTime requestTime = DateTime::UtcNow();
    const auto config = co_await client.GetAsync<BackendInitializationConfig>({
        .Endpoint = "/rest/apps/fnw/bravadon/v3/config",
        .Timeout = TimeSpan::FromSeconds(10),
    });
    if (!config || !config->ServerStatus)
        throw Networking::ApiRequestException("The configuration does not contain the server's state");

    if (config->ServerTimeAsLong)
    {
        config->ServerTime = DateTime::FromUnixMilliseconds(config->ServerTimeAsLong);
        CorrectClock(requestTime, *config->ServerTime);
    }
    co_return config;
}

}
