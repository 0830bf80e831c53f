#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// What the player has agreed to.
class CompliancePlugin : public Plugin
{
public:
    CompliancePlugin() : Plugin("getComplianceManagerWrapper")
    {
        OnMessage("_OnCompliancePreferenceCollectionReady", OnPreferenceCollectionReady);
        OnMessage("_OnUserCompliancePreferencesCollected", OnUserCompliancePreferencesCollected);
    }

    Event<> OnPreferenceCollectionReady; // The player should be asked.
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
