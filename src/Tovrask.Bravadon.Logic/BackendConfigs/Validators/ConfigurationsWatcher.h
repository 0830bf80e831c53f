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

// For development builds. Validates the authored tables at once. Then validates each new configuration of the backend,
// for as long as the returned subscriptions exist. Errors are written to the current player's debug data.
Subscriptions WatchConfigurations(
    const Config::StartupStateConfig& authored, BackendConfigurationsProvider& provider, const UserContext& user);

}
