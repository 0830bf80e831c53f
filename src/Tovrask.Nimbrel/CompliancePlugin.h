#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Asks what the player agrees to, and returns the answers.
class CompliancePlugin : public Plugin
{
public:
    CompliancePlugin() : Plugin("getComplianceManagerWrapper")
    {
        OnMessage("_OnCompliancePreferenceCollectionReady", OnPreferenceCollectionReady);
        OnMessage("_OnUserCompliancePreferencesCollected", OnUserCompliancePreferencesCollected);
    }

    Event<> OnPreferenceCollectionReady; // Raised when the player should be asked.
    Event<> OnUserCompliancePreferencesCollected;

    void CollectUserCompliancePreferences() { Call("collectUserCompliancePreferences"); }
    bool CanShowComplianceSettings() const { return Call<bool>("canShowCompliancePreferencesSettings"); }
    void ShowComplianceSettings() { Call("showCompliancePreferencesSettings"); }
    bool IsCompliant(const std::string& complianceCheck, const std::string& id) const
    {
        return Call<bool>("isCompliant", complianceCheck, id);
    }
};

}
