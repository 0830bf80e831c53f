#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"

#include "Base/Unicode.h"
#include "Host/Http.h"
#include "Host/Platform.h"
#include "Tovrask.Nimbrel/BigQueryPlugin.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Plinthor
{

namespace
{

BigQueryManager* current = nullptr;

const JsonFormat EventJson{.skipNulls = true};

}

BigQueryManager::BigQueryManager(Nimbrel::BigQueryPlugin& plugin, BackendConfigurationManager& backendConfiguration)
    : plugin(plugin)
{
    if (current)
        throw InvalidOperationException("Another object already sends analytics events.");

    current = this; // The next line may send an event about an invalid configuration, and events need `current`.
    configurationSubscription = backendConfiguration.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        [this](const CommonBackendConfiguration& configuration) { ApplyActiveGroups(configuration); });
}

BigQueryManager::~BigQueryManager() { current = nullptr; }

BigQueryManager* BigQueryManager::TryGetCurrent() { return current; }

void BigQueryManager::Send(BigQueryEventData& event)
{
    const DateTime now = AppTiming::UtcNow();
    event.Wifi = static_cast<int32_t>(Host::Platform::Current().http->GetReachability());
    event.Timestamp = now.UnixMilliseconds();
    event.TimezomeOffset = static_cast<int32_t>((now.ToLocal() - now).TotalMilliseconds());
    event.SessionId = sessionId;

    const std::string json = WriteJson(&event, EventJson);
    Guard([&] { OnAddEvent.Raise(json); }); // If a subscriber throws, the event is still sent.
    plugin.AddEvent(json);
}

void BigQueryManager::ApplyActiveGroups(const CommonBackendConfiguration& configuration)
{
    activeGroupIds.clear();
    for (const std::string& groupId : configuration.ActiveBqEventGroups)
    {
        if (!IsBlank(groupId))
            activeGroupIds.insert(groupId);
    }
    OnActiveGroupsChanged.Raise();
}

}
