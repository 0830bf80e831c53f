#include "Tovrask.Native.LocalNotifications/LocalNotificationManager.h"

#include "Base/Clock.h"
#include "Base/Format.h"
#include "Tovrask.Nimbrel/LocalNotificationPlugin.h"

namespace Tovrask::Native::LocalNotifications
{

namespace
{

constexpr TimeSpan ShortestWait(0, 1, 0);
constexpr DateTime Never = DateTime::MaxValue().WithKind(DateTimeKind::Utc);

DateTime Postpone(DateTime expiration, TimeSpan time)
{
    return expiration == Never || Never - expiration < time ? Never : expiration + time;
}

}

void LocalNotificationManager::SetNotification(
    const std::string& id, const std::string& text, DateTime fireTime, bool playSound)
{
    SetNotification(id, text, fireTime, Never, playSound);
}

void LocalNotificationManager::SetNotification(
    const std::string& id, const std::string& text, DateTime fireTime, DateTime expirationTime, bool playSound)
{
    fireTime = fireTime.ToUtc();
    expirationTime = expirationTime.ToUtc();
    if (expirationTime < fireTime)
        throw ArgumentOutOfRangeException("expirationTime",
            Format("Expiration time ({0}) for notification with ID ({1}) is sooner than it's fire time ({2})!",
                expirationTime.ToLocal(), id, fireTime.ToLocal()));

    // The device shows notifications by its own clock, which may differ from the server's.
    const TimeSpan ahead = Clock::DeviceUtcNow() - DateTime::UtcNow();
    fireTime += ahead;
    expirationTime = Postpone(expirationTime, ahead);

    const DateTime earliest = Clock::DeviceUtcNow() + ShortestWait;
    if (earliest > fireTime)
    {
        fireTime = earliest;
        expirationTime = Postpone(expirationTime, ShortestWait);
    }
    plugin.SetNotification(id, text, fireTime, expirationTime, playSound);
}

void LocalNotificationManager::ClearAllNotifications() { plugin.ClearAllNotifications(); }

}
