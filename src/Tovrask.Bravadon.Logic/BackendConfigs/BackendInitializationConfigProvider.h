#pragma once

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

// Asks the backend for its state and for what else to load. If it tells the time, the game goes by that.
class BackendInitializationConfigProvider : public TaskOwner
{
public:
    explicit BackendInitializationConfigProvider(Networking::ApiClientInfo clientInfo)
        : client(std::move(clientInfo), true)
    {
    }

    // Throws as the client does, also for an answer that does not tell the backend's state.
    Task<Ref<BackendConfigs::BackendInitializationConfig>> GetAsync();

private:
    Networking::ApiClient client;
};

}
