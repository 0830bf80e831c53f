/*
 * Passes the player's choice about notifications on to the device and tells the rest of the
 * program what the device answers. A request saves the choice and calls the plugin; the plugin's
 * event later updates the state and raises OnSubscriptionChanged. Notifications from both plugins
 * leave through one event.
 */
#include "Tovrask.Plinthor/Reminders/PushManager.h"

#include "Tovrask.Nimbrel/LocalNotificationPlugin.h"
#include "Tovrask.Nimbrel/PushPlugin.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

namespace Tovrask::Plinthor
{

namespace
{

constexpr std::string_view AutoSubscribedKey = "PushManager.DidAutoSubscribe";
// Devices have already saved this key, so its misleading name must stay.
constexpr std::string_view ManuallyUnsubscribedKey = "PushManager.ManuallySubscribedKey";

}

PushManager::PushManager(
    Nimbrel::PushPlugin& plugin, Nimbrel::LocalNotificationPlugin& localNotifications, Preferences& preferences)
    : plugin(plugin), preferences(preferences)
{
    // The flag is the only difference between the two sources: it is true for this plugin and
    // false for the next.
    subscriptions.push_back(localNotifications.OnNotificationStart.Subscribe(
        [this](const std::string& payload) { OnPushNotificationReceived.Raise(/*hasOpenedApp=*/true, payload); }));
    subscriptions.push_back(plugin.OnPushNotification.Subscribe(
        [this](const std::string& payload) { OnPushNotificationReceived.Raise(/*hasOpenedApp=*/false, payload); }));
    subscriptions.push_back(plugin.OnPushNotificationSubscriptionChanged.Subscribe(
        this, &PushManager::OnPushNotificationSubscriptionChanged));
}

bool PushManager::ManuallyUnsubscribed() const { return preferences.GetBool(ManuallyUnsubscribedKey, false); }

void PushManager::ManuallySubscribe()
{
    // Saved even if the device is already subscribed, so that an earlier opt-out ends in either
    // case.
    preferences.Set(ManuallyUnsubscribedKey, false);
    // This flag becomes true when the device reports the new subscription.
    preferences.Set(AutoSubscribedKey, false);
    if (!isSubscribed)
        plugin.StartSubscribingToPushNotifications(/*showIntro=*/false);
}

void PushManager::ManuallyUnsubscribe()
{
    // isSubscribed is also false before the first report, so until then a call saves nothing.
    if (!isSubscribed)
        return;

    preferences.Set(ManuallyUnsubscribedKey, true);
    plugin.StartUnsubscribingFromPushNotifications();
}

void PushManager::OnPushNotificationSubscriptionChanged(bool isNowSubscribed)
{
    // Set for either answer: a report of "not subscribed" also makes
    // ArePushNotificationsAvailable() true.
    hasReported = true;
    isSubscribed = isNowSubscribed;
    if (isSubscribed)
        preferences.Set(AutoSubscribedKey, true);
    // Raised last, so that a handler that calls Subscribed() gets the new state.
    OnSubscriptionChanged.Raise(isSubscribed);
}

}
