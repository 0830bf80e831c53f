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

// Whether the device gets notifications from the backend. Only the device's reports change that: asking does not.
class PushManager
{
public:
    PushManager(
        Nimbrel::PushPlugin& plugin, Nimbrel::LocalNotificationPlugin& localNotifications, Preferences& preferences);

    Event<bool> OnSubscriptionChanged;                   // subscribed
    Event<bool, std::string> OnPushNotificationReceived; // whether it has opened the app, and what it carries

    bool ArePushNotificationsAvailable() const { return hasReported; }
    bool Subscribed() const { return isSubscribed; }
    bool ManuallyUnsubscribed() const;

    void ManuallySubscribe();
    void ManuallyUnsubscribe(); // Does nothing unless it is subscribed.

private:
    void OnPushNotificationSubscriptionChanged(bool isNowSubscribed);

    Nimbrel::PushPlugin& plugin;
    Preferences& preferences;
    bool hasReported = false;
    bool isSubscribed = false;
    Subscriptions subscriptions;
};

}
