#pragma once

#include "Base/Record.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// For developers.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

namespace DebugUserRank
{

// With the trophies that the backend answers. Without an answer only this device knows of it.
Task<> SetPlayerRank(Ref<Data::PlayerUserData> player, const ApplicationContext* application,
    Networking::ApiClientInfo clientInfo, std::string rankId);

}

}
