#pragma once

#include "Base/Event.h"

#include <set>
#include <string>

namespace Tovrask::Nimbrel
{
class BigQueryPlugin;
}

namespace Tovrask::Plinthor
{

class BackendConfigurationManager;
struct BigQueryEventData;
struct CommonBackendConfiguration;

// Sends analytics events. The backend decides which groups of events are active. Only one instance can exist at a time.
// Without an instance, events are lost.
class BigQueryManager
{
public:
    BigQueryManager(Nimbrel::BigQueryPlugin& plugin, BackendConfigurationManager& backendConfiguration);
    ~BigQueryManager();
    BigQueryManager(const BigQueryManager&) = delete;
    BigQueryManager& operator=(const BigQueryManager&) = delete;

    static BigQueryManager* TryGetCurrent();

    Event<> OnActiveGroupsChanged;
    Event<std::string> OnAddEvent; // the JSON of each event

    bool IsGroupActive(std::string_view groupId) const { return activeGroupIds.contains(groupId); }
    void SetSessionId(int32_t id) { sessionId = id; }

    void Send(BigQueryEventData& event);

private:
    void ApplyActiveGroups(const CommonBackendConfiguration& configuration);

    Nimbrel::BigQueryPlugin& plugin;
    std::set<std::string, std::less<>> activeGroupIds;
    int32_t sessionId = -1; // -1 until SetSessionId is called
    Subscription configurationSubscription;
};

}
