#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"

namespace Tovrask::Bravadon::Logic
{
using BackendConfigs::BackendInitializationConfig;

Task<Ref<BackendInitializationConfig>> BackendInitializationConfigProvider::GetAsync()
{
    const auto config = co_await client.GetAsync<BackendInitializationConfig>({
        .Endpoint = "/rest/apps/fnw/bravadon/v3/config",
        .Timeout = TimeSpan::FromSeconds(10),
    });
    if (!config || !config->ServerStatus)
        throw Networking::ApiRequestException("The configuration does not tell the server's state");

    config->ServerTime = DateTime::FromUnixMilliseconds(config->ServerTimeAsLong);
    co_return config;
}
}
