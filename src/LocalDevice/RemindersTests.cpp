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
    static int64_t In(int seconds) { return Base::DateTime::UtcNow().AddSeconds(seconds).UnixMilliseconds(); }

    std::string shown;
    Host::PreferenceStore store{files, "Reminders"};
    const Reminders::Notify notify = [this](const std::string& text, bool) { shown += text + " "; };
};

TEST_F(RemindersTest, ShowsEachOnceWhenItsTimeHasCome)
{
    Reminders reminders(store, notify);
    reminders.Set("chest", "old", In(10), true, In(100));
    reminders.Set("chest", "chest", In(10), true, In(100));
    reminders.Set("expired", "expired", In(11), true, In(12));
    reminders.Set("later", "later", In(60), true, In(100));
    reminders.ShowDue();
    EXPECT_EQ(shown, "");

    Advance(20);
    reminders.ShowDue();
    reminders.ShowDue();
    EXPECT_EQ(shown, "chest ");

    reminders.Clear();
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "chest ");
}

TEST_F(RemindersTest, NeedsNoFramesOfTheGame)
{
    Reminders reminders(store, notify);
    reminders.Set("chest", "chest", In(0), true, In(100));
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, AreNotLateWhenTheDeviceHasSlept)
{
    Reminders reminders(store, notify);
    reminders.Set("chest", "chest", In(3600), true, In(9000));
    Advance(4000);
    EXPECT_TRUE(Host::Testing::WaitFor([this] { return shown == "chest "; }));
}

TEST_F(RemindersTest, KeepsThoseToComeForTheNextStart)
{
    {
        Reminders reminders(store, notify);
        reminders.Set("missed", "missed", In(10), true, In(1000));
        reminders.Set("next", "next", In(60), true, In(1000));
    }
    Advance(30);
    Reminders reminders(store, notify);
    Advance(60);
    reminders.ShowDue();
    EXPECT_EQ(shown, "next ");
}

TEST_F(RemindersTest, NeitherAFullDiskNorADamagedOneStopsTheOthers)
{
    store.Set("damaged", "{\"text\": 7, ");
    {
        Reminders reminders(store, notify);
        reminders.Set("missed", "missed", In(10), true, In(1000));
        reminders.Set("first", "first", In(60), true, In(1000));
        reminders.Set("second", "second", In(70), true, In(1000));
    }
    Advance(30);
    files.isFull = true;
    Reminders reminders(store, notify);
    reminders.Set("third", "third", In(50), true, In(1000));
    for (int second = 0; second < 60; second += 5, Advance(5))
        reminders.ShowDue();
    EXPECT_EQ(shown, "first second third ");
    reminders.Clear();
    reports.clear();
}

}

}
