#pragma once

#include "Base/Record.h"

#include <QtCore/QTimer>

#include <functional>

namespace Host
{
class PreferenceStore;
}

namespace LocalDevice
{

struct Reminder : Base::Record
{
    std::string text;
    int64_t fireTime = 0;
    int64_t expirationTime = 0;
    bool playSound = false;
    RECORD_TYPE
};

// Shows the game's reminders while the game runs, also if its window is minimised. Reminders that were due while the
// game was closed are dropped: they ask the player to come back, and the player has just done that.
class Reminders
{
public:
    using Notify = std::function<void(const std::string& text, bool playSound)>;

    Reminders(Host::PreferenceStore& store, Notify notify);

    // Adds a reminder, or replaces the one with the same id. Times are milliseconds since 1970.
    void Set(const std::string& id, const std::string& text, int64_t fireTime, bool playSound, int64_t expirationTime);
    void Clear();
    void ShowDue();

private:
    Base::Map<std::string, Base::Ref<Reminder>> waiting; // by id
    Host::PreferenceStore& store;                        // stores the waiting reminders; outdated if the disk is full
    const Notify notify;
    QTimer timer; // not a game timer, because game timers stop in the background
};

}
