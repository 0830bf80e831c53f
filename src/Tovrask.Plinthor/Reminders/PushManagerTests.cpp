/*
 * Plays the device's part in a subscription: Tell delivers its reports, and TakeCalls returns what
 * was asked of it. The test checks that a request alone leaves the state as it was.
 */
#include "Tovrask.Plinthor/Reminders/PushManager.h"

#include "Tovrask.Nimbrel/LocalNotificationPlugin.h"
#include "Tovrask.Nimbrel/PushPlugin.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class PushManagerTest : public Testing::PlinthorTest
{
protected:
    Nimbrel::PushPlugin plugin;
    Nimbrel::LocalNotificationPlugin localNotifications;
    // Must be declared after both plugins, because its constructor subscribes to their events.
    PushManager manager{plugin, localNotifications, preferences};
};

// The settings have a switch for notifications.
TEST_F(PushManagerTest, ThePlayerCanSwitchNotificationsOffAndOnAgain)
{
    // Without this report the manager is not subscribed, and ManuallyUnsubscribe would return
    // without a call.
    activity.Tell("_SetSubscribedToPushNotifications", "true");

    manager.ManuallyUnsubscribe();
    EXPECT_EQ(activity.TakeCalls(), "startUnsubscribingFromPushNotifications()");
    EXPECT_TRUE(manager.Subscribed()) << "The device has not answered yet.";
    activity.Tell("_SetSubscribedToPushNotifications", "false");
    EXPECT_FALSE(manager.Subscribed());

    manager.ManuallySubscribe();
    EXPECT_EQ(activity.TakeCalls(), "startSubscribingToPushNotifications(False)")
        << "The device shows no introduction.";
    activity.Tell("_SetSubscribedToPushNotifications", "true");
    EXPECT_TRUE(manager.Subscribed());
}

}

}
