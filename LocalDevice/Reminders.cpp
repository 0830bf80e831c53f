#include "LocalDevice/Reminders.h"

#include "Base/Json.h"
#include "Host/Preferences.h"

namespace LocalDevice
{

using namespace Base;

namespace
{

constexpr int64_t LongestWait = 24 * 60 * 60 * 1000; // A timer counts no more than some weeks.

struct Reminder : Record
{
    std::string text;
    int64_t fireTime = 0;
    int64_t expirationTime = 0;
    bool playSound = false;
    RECORD_TYPE
};
RECORD(Reminder, Record, FIELD(text), FIELD(fireTime), FIELD(expirationTime), FIELD(playSound))

int64_t Now() { return DateTime::UtcNow().UnixMilliseconds(); }

}

Reminders::Reminders(Host::PreferenceStore& store, Notify notify) : store(store), notify(std::move(notify))
{
    timer.setSingleShot(true);
    timer.callOnTimeout([this] { Guard([this] { ShowDue(); }); });
    for (const auto& [id, json] : Host::PreferenceStore::Texts(store.All()))
    {
        if (ReadJson<Reminder>(json)->fireTime <= Now())
            store.Remove(id);
    }
    WaitForNext();
}

void Reminders::Set(
    const std::string& id, const std::string& text, int64_t fireTime, bool playSound, int64_t expirationTime)
{
    Reminder reminder;
    reminder.text = text;
    reminder.fireTime = fireTime;
    reminder.expirationTime = expirationTime;
    reminder.playSound = playSound;
    store.Set(id, WriteJson(&reminder));
    WaitForNext();
}

void Reminders::Clear()
{
    timer.stop();
    store.Clear();
}

void Reminders::ShowDue()
{
    for (const auto& [id, json] : Host::PreferenceStore::Texts(store.All()))
    {
        const auto reminder = ReadJson<Reminder>(json);
        if (reminder->fireTime > Now())
            continue;

        store.Remove(id);
        if (reminder->expirationTime > Now())
            notify(reminder->text, reminder->playSound);
    }
    WaitForNext();
}

void Reminders::WaitForNext()
{
    int64_t wait = LongestWait;
    for (const auto& [id, json] : store.All())
        wait = std::min(wait, ReadJson<Reminder>(json)->fireTime - Now());
    timer.start(std::chrono::milliseconds(std::max<int64_t>(wait, 0)));
}

}
