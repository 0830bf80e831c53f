#include "Tovrask.Bravadon.Logic/Connection/ConfigurationLoading.h"

#include "Base/Clock.h"
#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Bravadon::Logic
{

Subscriptions BackendConfigurationLoadMetrics::Measure(BackendConfigurationsProvider& provider)
{
    const auto stepStart = std::make_shared<DateTime>(Clock::DeviceUtcNow());
    Subscriptions subscriptions;
    for (const auto& [stepEnd, time] : {std::pair(&provider.OnGridConfigUpdated, &GridLoadTime),
             std::pair(&provider.OnInitializationConfigUpdated, &InitLoadTime),
             std::pair(&provider.OnAllCdnItemsLoaded, &CdnItemsLoadTime)})
    {
        subscriptions.push_back(stepEnd->Subscribe(
            [stepStart, time = time]
            {
                const DateTime now = Clock::DeviceUtcNow();
                *time = now - std::exchange(*stepStart, now);
            }));
    }
    return subscriptions;
}

Task<BackendInitializationStatus> TryLoadConfigurations(BackendConfigurationsProvider* provider)
{
    return ReportErrors(provider->LoadBackendConfigsAsync(), BackendInitializationStatus::CriticalError);
}

}
