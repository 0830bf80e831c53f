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

// The backend returns the trophies of the rank. If it does not answer, the rank changes only on this device.
Task<> SetPlayerRank(Ref<Data::PlayerUserData> player, const ApplicationContext* application,
    Networking::ApiClientInfo clientInfo, std::string rankId);

}

}
