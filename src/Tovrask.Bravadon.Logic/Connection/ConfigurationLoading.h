#pragma once

#include "Base/Event.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;
enum class BackendInitializationStatus;

// How long the steps of loading take. Each step starts when the previous one ends. So if loading fails, the time until
// the player tries again is included, too. A time is zero if its step has not ended.
struct BackendConfigurationLoadMetrics
{
    TimeSpan GridLoadTime;
    TimeSpan InitLoadTime;
    TimeSpan CdnItemsLoadTime;

    Subscriptions Measure(BackendConfigurationsProvider& provider); // Measures while the returned subscriptions exist.
};

// An exception is reported and returned as a CriticalError, so that the player can try again.
Task<BackendInitializationStatus> TryLoadConfigurations(BackendConfigurationsProvider* provider);

}
