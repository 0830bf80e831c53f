#pragma once

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

// Requests the backend's state and the list of what to load next. If the answer contains the server's time, the game's
// clock is checked and corrected.
class BackendInitializationConfigProvider : public TaskOwner
{
public:
    explicit BackendInitializationConfigProvider(Networking::ApiClientInfo clientInfo)
        : client(std::move(clientInfo), true)
    {
    }

    // Throws the exceptions of the client. Also throws if the answer does not contain the backend's state.
    Task<Ref<BackendConfigs::BackendInitializationConfig>> GetAsync();

private:
    Networking::ApiClient client;
};

}
