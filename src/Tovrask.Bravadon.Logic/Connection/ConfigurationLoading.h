#pragma once

#include "Base/Event.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;
enum class BackendInitializationStatus;

// Each step counts from the end of the one before, with any wait for the player's retry. Zero: it has not ended.
struct BackendConfigurationLoadMetrics
{
    TimeSpan GridLoadTime;
    TimeSpan InitLoadTime;
    TimeSpan CdnItemsLoadTime;

    Subscriptions Measure(BackendConfigurationsProvider& provider); // from now on, for as long as these are kept
};

// An exception is reported and counts as a critical error, so that the player is offered another try.
Task<BackendInitializationStatus> TryLoadConfigurations(BackendConfigurationsProvider* provider);

}
