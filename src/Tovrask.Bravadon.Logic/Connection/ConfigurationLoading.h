#pragma once

#include "Base/Event.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;
enum class BackendInitializationStatus;

// How long the steps of loading take. Each step starts when the previous one ends, so the time until the player retries
// is included. Zero if a step has not ended.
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
