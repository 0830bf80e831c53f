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

// The player's consents. The device asks for them and stores the answers.
class ComplianceManager
{
public:
    ComplianceManager(Nimbrel::CompliancePlugin& plugin, Preferences& preferences);

    Event<> OnUserCompliancePreferencesCollected;

    // true if the player should be asked for the consents
    bool IsPreferenceCollectionReady() const { return isPreferenceCollectionReady; }
    // If the player should already be asked, the listener is called at once.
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
    std::map<std::string, bool> allowedAccounts; // answers of the plugin by content id; cleared when consents change
    Subscriptions subscriptions;
};

}
