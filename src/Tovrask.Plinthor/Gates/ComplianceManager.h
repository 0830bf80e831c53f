#pragma once

#include "Base/Event.h"

#include <map>
#include <string>

namespace Tovrask::Nimbrel
{
class CompliancePlugin;
}

namespace Tovrask::Plinthor
{

class Preferences;

// What the player has agreed to. The device asks, and keeps the answers.
class ComplianceManager
{
public:
    ComplianceManager(Nimbrel::CompliancePlugin& plugin, Preferences& preferences);

    Event<> OnUserCompliancePreferencesCollected;

    bool IsPreferenceCollectionReady() const { return isPreferenceCollectionReady; } // The player should be asked.
    // Calls at once when it is ready already.
    Subscription RegisterAndTriggerPreferenceCollectionReadyDelegate(std::function<void()> listener);
    void CollectUserCompliancePreferences();

    bool CanShowComplianceSettings() const;
    void ShowComplianceSettings();

    bool IsThirdPartyUserAccountAllowed(const std::string& contentId);

private:
    void HandlePreferencesCollectionReady();
    void HandleCompliancePreferencesCollected();

    Nimbrel::CompliancePlugin& plugin;
    Preferences& preferences;
    bool isPreferenceCollectionReady = false;
    Event<> onPreferenceCollectionReady;
    std::map<std::string, bool> allowedAccounts; // by content id, until the player answers anew
    Subscriptions subscriptions;
};

}
