#pragma once

#include "Base/Event.h"

namespace Tovrask::Bravadon::Config
{
struct StartupStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;
class UserContext;

// For development builds: validates the authored tables, and what the backend sends for as long as the result is
// kept. What is wrong goes into the current player's debug data.
Subscriptions WatchConfigurations(
    const Config::StartupStateConfig& authored, BackendConfigurationsProvider& provider, const UserContext& user);

}
