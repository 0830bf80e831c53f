#pragma once

#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/AppSession.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Bravadon::Logic
{
// The services of the app's SDK, each built from those above it.
struct ManagerFactory
{
    explicit ManagerFactory(ApplicationEvents::ApplicationEventsDispatcher& events);

    Plinthor::Preferences Preferences;
    Plinthor::BackendConfigurationManager BackendConfigurationManager;
    Plinthor::BigQueryManager BigQueryManager;
    Plinthor::AppTiming AppTiming;
    Plinthor::AppSession AppSession;
};
}
