#include "LocalDevice/Reminders.h"

#include "Host.Qt/Testing/WaitFor.h"
#include "Host/Testing/HostTest.h"

namespace LocalDevice
{

namespace
{

class RemindersTest : public Host::Testing::HostTest
{
protected:
    struct Times // in seconds from now
    {
        int due;
        int expired = 10'000;
    };

    static void Set(Reminders& reminders, const std::string& id, const std::string& text, Times times)
    {
        const Base::DateTime now = Base::DateTime::UtcNow();
        reminders.Set(id, text, now.AddSeconds(times.due).UnixMilliseconds(), /*playSound=*/true,
            now.AddSeconds(times.expired).UnixMilliseconds());
    }

    std::string shown;
    Host::PreferenceStore store{files, "Reminders"};
    const Reminders::Notify notify = [this](const std::string& text, bool) { shown += text + " "; };
};

TEST_F(RemindersTest, ShowsEachReminderOnceWhenItIsDue)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "replaced", {.due = 10});
    Set(reminders, "chest", "chest", {.due = 10});
    Set(reminders, "event", "expired", {.due = 11, .expired = 12});
    Set(reminders, "shop", "later", {.due = 60});
    reminders.ShowDue();
    EXPECT_EQ(shown, "");

    Advance(20);
    reminders.ShowDue();
    reminders.ShowDue();
    EXPECT_EQ(shown, "chest ");

    reminders.Clear();
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "chest ") << "Clear has removed the last reminder.";
}

TEST_F(RemindersTest, NeedsNoFramesOfTheGame)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "chest", {.due = 0});
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, AreNotLateWhenTheDeviceHasSlept)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "chest", {.due = 3600});
    Advance(4000); // While a device sleeps, its clock goes on, but its timers stop.
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, KeepsOnlyFutureRemindersForTheNextStart)
{
    {
        Reminders reminders(store, notify);
        Set(reminders, "chest", "missed", {.due = 10});
        Set(reminders, "shop", "next", {.due = 60});
    }
    Advance(30);
    Reminders reminders(store, notify);
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "next ") << "The other reminder was due while the game was closed.";
}

TEST_F(RemindersTest, ShowsEachReminderOnceOnAFullOrDamagedDisk)
{
    store.Set("damaged", "{\"text\": 7, ");
    {
        Reminders reminders(store, notify);
        Set(reminders, "chest", "missed", {.due = 10});
        Set(reminders, "shop", "first", {.due = 60});
        Set(reminders, "event", "second", {.due = 70});
    }
    Advance(30);
    files.isFull = true; // From now on, no reminder can be stored or removed from the disk.
    Reminders reminders(store, notify);
    Set(reminders, "guild", "third", {.due = 50});
    for (int second = 0; second < 60; second += 5, Advance(5))
        reminders.ShowDue();
    EXPECT_EQ(shown, "first second third ");
    reminders.Clear();
    reports.clear(); // Each failed change was reported.
}

}

}
