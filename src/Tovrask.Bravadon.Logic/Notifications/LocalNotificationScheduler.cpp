#include "Tovrask.Bravadon.Logic/Notifications/LocalNotificationScheduler.h"

#include "Base/Unicode.h"
#include "Tovrask.Native.LocalNotifications/LocalNotificationManager.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

auto Manager()
{
    return Native::LocalNotifications::LocalNotificationManager(
        Nimbrel::NimbrelContext::Instance().LocalNotificationPlugin);
}

}

void DeviceLocalNotificationScheduler::ScheduleNotification(
    const std::string& groupId, const std::string& message, DateTime fireTime)
{
    if (fireTime.Kind() != DateTimeKind::Utc)
        throw ArgumentException("fireTime should be in utc format");
    if (fireTime < DateTime::UtcNow())
        throw ArgumentException(Format("fireTime should be in future (currently set to {0})", fireTime));
    if (IsBlank(message))
        throw ArgumentException("message should not be null or whitespace");

    Manager().SetNotification(groupId, message, fireTime, true);
}

void DeviceLocalNotificationScheduler::RemoveAllScheduledNotifications() { Manager().ClearAllNotifications(); }

}
