#pragma once

#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

#include <optional>
#include <string>
#include <string_view>

namespace Tovrask::Plinthor
{

class IAppSession;
class Preferences;

// The rules of a pop-up that opens by itself, and how often it was shown.
class PopUp
{
public:
    // `config` is the authored configuration. The backend may send another one.
    PopUp(const PopUpBEConfig& config, const IAppSession& session, Preferences& preferences);

    // Returns the reason why the pop-up may not open while the screen changes from `from` to `to`. Returns nothing if
    // it may open. `from` and `to` may be empty.
    std::optional<std::string_view> GetFailReason(std::string_view from, std::string_view to) const;

    bool CanPrepare() const;

    void UpdateGrid(const List<Ref<PopUpBEConfig>>& configs); // finds this pop-up's configuration in the backend's list

    void OnPopUpShow();
    void OnPopUpClose();
    void ResetSessionParameters(); // Call it when a new session has begun.

private:
    const PopUpBEConfig& Config() const { return backendConfig ? *backendConfig : defaultConfig; }

    bool IsNewDay() const; // true if the day has changed since the pop-up was last shown
    bool IsFirstStartSilence() const;
    bool IsSessionSilence() const;
    bool HasClosedWithin(int32_t seconds) const; // also true while the pop-up is open
    bool HasTransition(std::string_view from, std::string_view to) const;
    void SavePrefs();

    const PopUpBEConfig& defaultConfig;
    Ref<PopUpBEConfig> backendConfig; // null if the backend has none for this pop-up
    const IAppSession& session;
    Preferences& preferences;
    Ref<PopUpPrefs> prefs;
};

}
