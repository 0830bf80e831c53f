#pragma once

#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

#include <optional>
#include <string>
#include <string_view>

namespace Tovrask::Plinthor
{

class IAppSession;
class Preferences;

// A pop-up that opens by itself: its rules, and how often it was shown.
class PopUp
{
public:
    // The configuration is its author's.
    PopUp(const PopUpBEConfig& config, const IAppSession& session, Preferences& preferences);

    // Why it may not open now on the way between these screens, which may be empty; nothing when it may.
    std::optional<std::string_view> GetFailReason(std::string_view from, std::string_view to) const;

    bool CanPrepare() const;

    void UpdateGrid(const List<Ref<PopUpBEConfig>>& configs); // Takes its own from the backend's.

    void OnPopUpShow();
    void OnPopUpClose();
    void ResetSessionParameters(); // when another session has begun

private:
    const PopUpBEConfig& Config() const { return backendConfig ? *backendConfig : defaultConfig; }

    bool IsNewDay() const; // since it was last shown
    bool IsFirstStartSilence() const;
    bool IsSessionSilence() const;
    bool HasClosedWithin(int32_t seconds) const; // also while it is open
    bool HasTransition(std::string_view from, std::string_view to) const;
    void SavePrefs();

    const PopUpBEConfig& defaultConfig;
    Ref<PopUpBEConfig> backendConfig; // Null: it has none.
    const IAppSession& session;
    Preferences& preferences;
    Ref<PopUpPrefs> prefs;
};

}
