#pragma once

#include "Base/Event.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUp.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Tovrask::Plinthor
{

class BackendConfigurationManager;
struct CommonBackendConfiguration;

// Prevents pop-ups that open by themselves from following each other too closely. They are identified by the ids of
// their screen states. Only pop-ups with a configuration are limited.
class PopUpManager
{
public:
    using Configs = std::map<std::string, const PopUpBEConfig*, std::less<>>; // authored configurations, by state id

    PopUpManager(BackendConfigurationManager& backendConfiguration, IAppSession& session, Preferences& preferences,
        const Configs& configs);

    bool CanShow(std::string_view stateId, std::string_view from, std::string_view to) const;

    // Returns the reason why the pop-up may not open while the screen changes from `from` to `to`. Returns nothing if
    // it may open. `from` and `to` may be empty.
    std::optional<std::string_view> GetFailReason(
        std::string_view stateId, std::string_view from, std::string_view to) const;

    void OnPopUpOpend(std::string_view stateId);
    void OnPopUpClosed(std::string_view stateId);

private:
    std::optional<std::string_view> GetMasterFailReason() const;
    bool IsStartSessionTimeWindow() const;
    bool IsMidSessionCooldownActive() const;
    void UpdateGridData(const CommonBackendConfiguration& configuration);
    void OnNewSession();
    void Save();

    IAppSession& session;
    Preferences& preferences;
    std::map<std::string, PopUp, std::less<>> popUps; // by state id
    Ref<MasterPopUpBEConfig> config;
    Ref<MasterPopUpPrefs> prefs;
    const PopUp* current = nullptr; // the open pop-up, or null
    Subscription newSession;
    Subscription configurationChanged;
};

}
