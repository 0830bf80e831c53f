#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"

#include "Base/Clock.h"
#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Stores the duration of the step that ends now. The next step starts at once.
void EndStep(TimeSpan& duration, DateTime& stepStart)
{
    const DateTime now = Clock::DeviceUtcNow();
    duration = now - stepStart;
    stepStart = now;
}

}

Subscriptions BackendConfigurationLoadMetrics::Measure(BackendConfigurationsProvider& provider)
{
    // All subscriptions share this time, because each step starts when the previous step ends.
    const auto stepStart = std::make_shared<DateTime>(Clock::DeviceUtcNow());
    Subscriptions subscriptions;
    subscriptions.push_back(
        provider.OnGridConfigUpdated.Subscribe([this, stepStart] { EndStep(GridLoadTime, *stepStart); }));
    subscriptions.push_back(
        provider.OnInitializationConfigUpdated.Subscribe([this, stepStart] { EndStep(InitLoadTime, *stepStart); }));
    subscriptions.push_back(
        provider.OnAllCdnItemsLoaded.Subscribe([this, stepStart] { EndStep(CdnItemsLoadTime, *stepStart); }));
    return subscriptions;
}

Task<BackendInitializationStatus> TryLoadConfigurations(BackendConfigurationsProvider* provider)
{
    return ReportErrors(provider->LoadBackendConfigsAsync(), BackendInitializationStatus::CriticalError);
}

}
