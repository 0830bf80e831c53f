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
    struct Times // in seconds
    {
        int dueIn;
        int expiresIn = 10'000;
    };

    static void Set(Reminders& reminders, const std::string& id, const std::string& text, Times times)
    {
        const Base::DateTime now = Base::DateTime::UtcNow();
        reminders.Set(id, text, now.AddSeconds(times.dueIn).UnixMilliseconds(), /*playSound=*/true,
            now.AddSeconds(times.expiresIn).UnixMilliseconds());
    }

    std::string shown;
    Host::PreferenceStore store{files, "Reminders"};
    const Reminders::Notify notify = [this](const std::string& text, bool) { shown += text + " "; };
};

TEST_F(RemindersTest, ShowsEachReminderOnceWhenItIsDue)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "first", {.dueIn = 10});
    Set(reminders, "shop", "second", {.dueIn = 60});
    reminders.ShowDue();
    EXPECT_EQ(shown, "");

    Advance(20);
    reminders.ShowDue();
    reminders.ShowDue();
    EXPECT_EQ(shown, "first ");

    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "first second ");
}

TEST_F(RemindersTest, ANewReminderReplacesTheOldOneWithTheSameId)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "old", {.dueIn = 10});
    Set(reminders, "chest", "new", {.dueIn = 10});
    Advance(20);
    reminders.ShowDue();
    EXPECT_EQ(shown, "new ");
}

TEST_F(RemindersTest, DoesNotShowExpiredReminders)
{
    Reminders reminders(store, notify);
    Set(reminders, "event", "expired", {.dueIn = 10, .expiresIn = 12});
    Set(reminders, "chest", "valid", {.dueIn = 10, .expiresIn = 30});
    Advance(20);
    reminders.ShowDue();
    EXPECT_EQ(shown, "valid ");
}

TEST_F(RemindersTest, ClearRemovesWaitingReminders)
{
    Reminders reminders(store, notify);
    Set(reminders, "shop", "removed", {.dueIn = 60});
    reminders.Clear();
    Advance(80);
    reminders.ShowDue();
    EXPECT_EQ(shown, "");
}

// While the game's window is minimised, no frames run.
TEST_F(RemindersTest, NeedsNoFramesOfTheGame)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "chest", {.dueIn = 0});
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, AreNotLateWhenTheDeviceHasSlept)
{
    Reminders reminders(store, notify);
    Set(reminders, "chest", "chest", {.dueIn = 3600});
    Advance(4000); // While a device sleeps, its clock goes on, but its timers stop.
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, KeepsOnlyFutureRemindersForTheNextStart)
{
    {
        Reminders reminders(store, notify);
        Set(reminders, "chest", "missed", {.dueIn = 10});
        Set(reminders, "shop", "next", {.dueIn = 60});
    }
    Advance(30);
    Reminders reminders(store, notify);
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "next ") << "The other reminder was due while the game was closed.";
}

TEST_F(RemindersTest, ADamagedReminderDoesNotStopTheOthers)
{
    {
        Reminders reminders(store, notify);
        Set(reminders, "shop", "next", {.dueIn = 60});
    }
    store.Set("damaged", "{\"text\": 7, ");
    Reminders reminders(store, notify);
    EXPECT_FALSE(store.Has("damaged"));
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "next ");
}

TEST_F(RemindersTest, ShowsEachReminderOnceOnAFullDisk)
{
    {
        Reminders reminders(store, notify);
        Set(reminders, "chest", "missed", {.dueIn = 10});
        Set(reminders, "shop", "first", {.dueIn = 60});
        Set(reminders, "event", "second", {.dueIn = 70});
    }
    Advance(30); // The first reminder is due while the game is closed.

    files.isFull = true; // From now on, no reminder can be stored or removed from the disk.
    Reminders reminders(store, notify);
    Set(reminders, "guild", "third", {.dueIn = 50});
    for (int i = 0; i < 12; ++i) // a minute, in which all three reminders are due
    {
        Advance(5);
        reminders.ShowDue();
    }
    EXPECT_EQ(shown, "first second third ");

    reminders.Clear(); // This change fails, too.
    EXPECT_FALSE(reports.empty()) << "The failed changes are reported.";
    reports.clear();
}

}

}
