#pragma once

#include "Base/Time.h"

#include <string>

namespace Tovrask::Nimbrel
{
class LocalNotificationPlugin;
}

namespace Tovrask::Native::LocalNotifications
{

// Schedules reminders for the player. The earliest possible time is in one minute.
class LocalNotificationManager
{
public:
    explicit LocalNotificationManager(Nimbrel::LocalNotificationPlugin& plugin) : plugin(plugin) {}

    void SetNotification(const std::string& id, const std::string& text, DateTime fireTime, bool playSound);
    // Throws when `expirationTime` is before `fireTime`.
    void SetNotification(
        const std::string& id, const std::string& text, DateTime fireTime, DateTime expirationTime, bool playSound);
    void ClearAllNotifications();

private:
    Nimbrel::LocalNotificationPlugin& plugin;
};

}
