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

// Shows the game's reminders while the game runs, also when its window is minimised. Those that came due while it was
// closed are forgotten: they would ask the player to do what they just did.
class Reminders
{
public:
    using Notify = std::function<void(const std::string& text, bool playSound)>;

    Reminders(Host::PreferenceStore& store, Notify notify);

    // Replaces one of the same id. Times are milliseconds since 1970.
    void Set(const std::string& id, const std::string& text, int64_t fireTime, bool playSound, int64_t expirationTime);
    void Clear();
    void ShowDue();

private:
    Base::Map<std::string, Base::Ref<Reminder>> waiting; // by id
    Host::PreferenceStore& store;                        // keeps what is waiting; on a full disk it may hold older ones
    const Notify notify;
    QTimer timer; // The game's own time stands still in the background.
};

}
