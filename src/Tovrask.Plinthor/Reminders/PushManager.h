#pragma once

#include "Base/Event.h"

#include <string>

namespace Tovrask::Nimbrel
{
class LocalNotificationPlugin;
class PushPlugin;
}

namespace Tovrask::Plinthor
{

class Preferences;

// Manages whether the device gets notifications from the backend. The state only changes when the device reports a
// change, not when one is requested.
class PushManager
{
public:
    PushManager(
        Nimbrel::PushPlugin& plugin, Nimbrel::LocalNotificationPlugin& localNotifications, Preferences& preferences);

    Event<bool> OnSubscriptionChanged;                   // true if subscribed
    Event<bool, std::string> OnPushNotificationReceived; // whether the notification opened the app, and its payload

    bool ArePushNotificationsAvailable() const { return hasReported; }
    bool Subscribed() const { return isSubscribed; }
    bool ManuallyUnsubscribed() const;

    void ManuallySubscribe();
    void ManuallyUnsubscribe(); // Does nothing if the device is not subscribed.

private:
    void OnPushNotificationSubscriptionChanged(bool isNowSubscribed);

    Nimbrel::PushPlugin& plugin;
    Preferences& preferences;
    bool hasReported = false;
    bool isSubscribed = false;
    Subscriptions subscriptions;
};

}
