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

// Sends analytics events, and knows which groups of them the backend wants. There is one at a time; events that come
// without it are lost.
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
    int32_t sessionId = -1; // None has begun.
    Subscription configurationChanged;
};

}
