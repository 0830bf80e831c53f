#pragma once

#include "Base/Time.h"
#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Reminders that the device shows while the game is in the background.
class LocalNotificationPlugin : public Plugin
{
public:
    LocalNotificationPlugin() { OnMessage("_SetPushNotificationStart", OnNotificationStart); }

    Event<std::string> OnNotificationStart; // Raised if the player has started the app with a tap on a notification.

    void ClearAllNotifications() { Call("clearAllReminders"); }
    void SetNotification(
        const std::string& id, const std::string& text, DateTime fireTime, DateTime expirationTime, bool playSound)
    {
        Call("setReminder", id, text, ToTimeMillis(fireTime), playSound, ToTimeMillis(expirationTime));
    }

    // Returns milliseconds since 1970. A time without a known kind counts as local time.
    static int64_t ToTimeMillis(DateTime time) { return time.ToUtc().UnixMilliseconds(); }
};

}
