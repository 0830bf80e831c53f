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

TEST_F(LocalNotificationsTest, RemindsAtTheEarliestInAMinute)
{
    const DateTime now = DateTime::UtcNow();
    const DateTime never = DateTime::MaxValue().WithKind(DateTimeKind::Utc);
    const DateTime late = now.AddHours(5);
    const std::tuple<const char*, DateTime, DateTime, DateTime, DateTime> cases[] = {
        // name, fire time, expiration time, and both times as they are sent to the device
        {"a later time does not change", late, late, late, late},
        {"local times are the same moments", late.ToLocal(), late.ToLocal(), late, late},
        {"a time in exactly a minute does not change", now.AddMinutes(1), late, now.AddMinutes(1), late},
        {"a time that is too soon moves both times", now, now.AddMinutes(3), now.AddMinutes(1), now.AddMinutes(4)},
        {"a time in the past moves the end by only a minute", now.AddHours(-2), now.AddHours(-1), now.AddMinutes(1),
            now.AddMinutes(-59)},
        {"an end that never comes does not change", now, never, now.AddMinutes(1), never},
    };
    for (const auto& [name, fires, expires, sentFire, sentExpiration] : cases)
    {
        manager.SetNotification("chest", "Open it", fires, expires, true);
        EXPECT_EQ(activity.TakeCalls(), Format("setReminder(chest, Open it, {0}, True, {1})",
                                            sentFire.UnixMilliseconds(), sentExpiration.UnixMilliseconds()))
            << name;
    }
}

TEST_F(LocalNotificationsTest, FiresByTheClockOfADeviceWhoseDateIsWrong)
{
    const DateTime device = Clock::DeviceUtcNow();
    for (const int daysAhead : {30, -30})
    {
        Clock::SetTrueTime(device.AddDays(-daysAhead));
        manager.SetNotification("chest", "Open it", DateTime::UtcNow().AddHours(5), true);
        EXPECT_TRUE(activity.TakeCalls().starts_with(
            Format("setReminder(chest, Open it, {0}, True", device.AddHours(5).UnixMilliseconds())));
    }
}

TEST_F(LocalNotificationsTest, RefusesOneThatExpiresBeforeItComes)
{
    const DateTime now = DateTime::UtcNow();
    EXPECT_THROW(
        manager.SetNotification("chest", "", now.AddHours(2), now.AddHours(1), true), ArgumentOutOfRangeException);
    EXPECT_EQ(activity.TakeCalls(), "");
}

}

}
