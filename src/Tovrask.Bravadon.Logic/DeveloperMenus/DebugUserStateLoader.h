#pragma once

#include "Base/Event.h"

#include <string_view>

namespace Tovrask::Bravadon::Config
{
struct DeveloperConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Replaces the player with a prepared one, whose name begins with "DBG".
class DebugUserStateLoader
{
public:
    DebugUserStateLoader(ApplicationContext& application, const Config::DeveloperConfig& developerConfig)
        : application(application), developerConfig(developerConfig)
    {
    }

    Event<> OnApplyUserState;

    std::vector<std::string> DisplayNames() const;

    void SetStateAfterTutorial();
    // If `useRestorePopup` or `forceOverride` is true, a popup asks the player before the state is replaced.
    void SetUserState(std::string_view displayName, bool useRestorePopup);
    void LoadUserState(std::string_view userStateJson, bool forceOverride);

private:
    ApplicationContext& application;
    const Config::DeveloperConfig& developerConfig;
};

}
