#pragma once

#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

// Reports to the backend that the player enters the new ranked season.
class PrepareSeasonProvider : public TaskOwner
{
public:
    explicit PrepareSeasonProvider(Networking::ApiClientInfo clientInfo) : client(std::move(clientInfo), true) {}

    Task<RequestTaskStatus> GetAsync();

private:
    Networking::ApiClient client;
};

}
