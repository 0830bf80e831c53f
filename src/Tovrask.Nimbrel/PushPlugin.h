#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Notifications that the backend sends.
class PushPlugin : public Plugin
{
public:
    PushPlugin()
    {
        OnMessage("_OnPushNotification", OnPushNotification);
        OnMessage("_SetSubscribedToPushNotifications", OnPushNotificationSubscriptionChanged);
    }

    Event<std::string> OnPushNotification;             // the data of the notification
    Event<bool> OnPushNotificationSubscriptionChanged; // true if subscribed

    void StartSubscribingToPushNotifications(bool showIntro) { Call("startSubscribingToPushNotifications", showIntro); }
    void StartUnsubscribingFromPushNotifications() { Call("startUnsubscribingFromPushNotifications"); }
    bool IsManualPushSubscriptionAvailable() const { return Call<bool>("isManualPushSubscriptionAvailable"); }
};

}
