#pragma once

#include "Base/Event.h"
#include "Base/Time.h"

#include <string>

namespace Tovrask::Nimbrel
{

// Reminders that the device shows while the game is closed.
class ILocalNotificationPlugin
{
public:
    virtual ~ILocalNotificationPlugin() = default;

    Event<std::string> OnNotificationStart; // A tap on this notification has started the app.

    virtual void ClearAllNotifications() = 0;
    virtual void SetNotification(
        const std::string& id, const std::string& text, DateTime fireTime, DateTime expirationTime, bool playSound) = 0;
};

}
