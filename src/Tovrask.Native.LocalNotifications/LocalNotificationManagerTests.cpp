#include "Tovrask.Native.LocalNotifications/LocalNotificationManager.h"

#include "Base/Clock.h"
#include "Base/Format.h"
#include "Base/Testing.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/LocalNotificationPlugin.h"

namespace Tovrask::Native::LocalNotifications
{

namespace
{

struct LocalNotificationsTest : SteppedTest
{
    AndroidInterface::Testing::FakeActivity activity;
    Nimbrel::LocalNotificationPlugin plugin;
    LocalNotificationManager manager{plugin};
};

TEST_F(LocalNotificationsTest, ReminderComesInAMinuteAtTheEarliest)
{
    const DateTime now = DateTime::UtcNow();
    const DateTime never = DateTime::MaxValue().WithKind(DateTimeKind::Utc);
    const DateTime late = now.AddHours(5);
    struct Case
    {
        const char* name;
        DateTime fireTime;
        DateTime expiration;
        DateTime sentFireTime; // as sent to the device
        DateTime sentExpiration;
    };
    const Case cases[] = {
        {"a later time does not change", late, late, late, late},
        {"local times are the same moments", late.ToLocal(), late.ToLocal(), late, late},
        {"a time in exactly a minute does not change", now.AddMinutes(1), late, now.AddMinutes(1), late},
        {"a time that is too soon moves both times", now, now.AddMinutes(3), now.AddMinutes(1), now.AddMinutes(4)},
        {"a time in the past moves the expiration by only a minute, so an expired reminder stays expired",
            now.AddHours(-2), now.AddHours(-1), now.AddMinutes(1), now.AddMinutes(-59)},
        {"a reminder that never expires", now, never, now.AddMinutes(1), never},
    };
    for (const auto& [name, fireTime, expiration, sentFireTime, sentExpiration] : cases)
    {
        manager.SetNotification("chest", "Open it", fireTime, expiration, /*playSound=*/true);
        EXPECT_EQ(activity.TakeCalls(), Format("setReminder(chest, Open it, {0}, True, {1})",
                                            sentFireTime.UnixMilliseconds(), sentExpiration.UnixMilliseconds()))
            << name;
    }
}

TEST_F(LocalNotificationsTest, WrongDateOfTheDeviceDoesNotMatter)
{
    const DateTime device = Clock::DeviceUtcNow();
    for (const int daysAhead : {30, -30})
    {
        Clock::SetTrueTime(device.AddDays(-daysAhead));
        manager.SetNotification("chest", "Open it", DateTime::UtcNow().AddHours(5), /*playSound=*/true);
        // The device compares the reminder with its own clock.
        EXPECT_TRUE(activity.TakeCalls().starts_with(
            Format("setReminder(chest, Open it, {0}, True", device.AddHours(5).UnixMilliseconds())))
            << "The device is " << daysAhead << " days ahead.";
    }
}

TEST_F(LocalNotificationsTest, ExpirationBeforeTheReminderIsRefused)
{
    const DateTime now = DateTime::UtcNow();
    EXPECT_THROW(manager.SetNotification("chest", "Open it", /*fireTime=*/now.AddHours(2),
                     /*expirationTime=*/now.AddHours(1), /*playSound=*/true),
        ArgumentOutOfRangeException);
    EXPECT_EQ(activity.TakeCalls(), "");
}

}

}
