/*
 * Passes consent events from the device's plugin on to listeners and caches the plugin's answers
 * about third-party accounts. When the plugin reports that consents can be collected, a flag is
 * set and listeners are told. CollectUserCompliancePreferences clears the flag and starts the
 * collection. Once the answers are in, the cache is emptied, and the completion is stored and
 * announced.
 */
#include "Tovrask.Plinthor/Gates/ComplianceManager.h"

#include "Tovrask.Nimbrel/CompliancePlugin.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

namespace Tovrask::Plinthor
{

ComplianceManager::ComplianceManager(Nimbrel::CompliancePlugin& plugin, Preferences& preferences)
    : plugin(plugin), preferences(preferences)
{
    subscriptions.push_back(
        plugin.OnPreferenceCollectionReady.Subscribe(this, &ComplianceManager::HandlePreferencesCollectionReady));
    subscriptions.push_back(plugin.OnUserCompliancePreferencesCollected.Subscribe(
        this, &ComplianceManager::HandleCompliancePreferencesCollected));
}

Subscription ComplianceManager::RegisterAndTriggerPreferenceCollectionReadyDelegate(std::function<void()> listener)
{
    // The event alone would not reach a listener that registers after the plugin's report, so the
    // flag makes up for it. In that case the listener runs before the caller has received the
    // subscription.
    Subscription subscription = onPreferenceCollectionReady.Subscribe(listener);
    if (isPreferenceCollectionReady)
        listener();
    return subscription;
}

void ComplianceManager::CollectUserCompliancePreferences()
{
    // Cleared before the plugin is called, so that a report raised during the call is not
    // overwritten.
    isPreferenceCollectionReady = false;
    plugin.CollectUserCompliancePreferences();
}

bool ComplianceManager::CanShowComplianceSettings() const { return plugin.CanShowComplianceSettings(); }

void ComplianceManager::ShowComplianceSettings() { plugin.ShowComplianceSettings(); }

bool ComplianceManager::IsThirdPartyUserAccountAllowed(const std::string& contentId)
{
    const auto cached = allowedAccounts.find(contentId);
    // Refusals are cached as well as permissions, so the plugin is asked once per content id until
    // consents are collected again.
    if (cached != allowedAccounts.end())
        return cached->second;

    const bool isAllowed = plugin.IsCompliant("THIRD_PARTY_USER_ACCOUNT", contentId);
    allowedAccounts.emplace(contentId, isAllowed);
    return isAllowed;
}

void ComplianceManager::HandlePreferencesCollectionReady()
{
    isPreferenceCollectionReady = true;
    onPreferenceCollectionReady.Raise();
}

void ComplianceManager::HandleCompliancePreferencesCollected()
{
    allowedAccounts.clear();             // The cached answers depend on the player's preferences.
    isPreferenceCollectionReady = false; // The player has answered and need not be asked again.
    preferences.Set("ComplianceManager.InitialCollected", true);
    // Raised last, so that listeners find the preference stored and get fresh answers about
    // accounts.
    OnUserCompliancePreferencesCollected.Raise();
}

}
