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

    Event<std::string> OnNotificationStart; // A tap on this notification has started the app.

    void ClearAllNotifications() { Call("clearAllReminders"); }
    void SetNotification(
        const std::string& id, const std::string& text, DateTime fireTime, DateTime expirationTime, bool playSound)
    {
        Call("setReminder", id, text, ToTimeMillis(fireTime), playSound, ToTimeMillis(expirationTime));
    }

    // Since 1970. A time of no known kind counts as local.
    static int64_t ToTimeMillis(DateTime time) { return time.ToUtc().UnixMilliseconds(); }
};

}
