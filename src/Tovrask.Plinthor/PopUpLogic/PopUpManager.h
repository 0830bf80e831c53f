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

// Keeps pop-ups that open by themselves from following each other too closely. It knows them by the ids of their
// screen states, and limits only those that have a configuration.
class PopUpManager
{
public:
    using Configs = std::map<std::string, const PopUpBEConfig*, std::less<>>; // authored ones, by state id

    PopUpManager(BackendConfigurationManager& backendConfiguration, IAppSession& session, Preferences& preferences,
        const Configs& configs);

    bool CanShow(std::string_view stateId, std::string_view from, std::string_view to) const;

    // Why it may not open now on the way between these screens, which may be empty; nothing when it may.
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
    const PopUp* current = nullptr; // the one that is open
    Subscription newSession;
    Subscription configurationChanged;
};

}
