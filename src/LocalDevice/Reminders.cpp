#include "LocalDevice/Reminders.h"

#include "Base/Clock.h"
#include "Base/Json.h"
#include "Host/Log.h"
#include "Host/Preferences.h"

namespace LocalDevice
{

using namespace Base;

RECORD(Reminder, Record, FIELD(text), FIELD(fireTime), FIELD(expirationTime), FIELD(playSound))

namespace
{

int64_t Now() { return Clock::DeviceUtcNow().UnixMilliseconds(); }

// Returns null if the text is damaged.
Ref<Reminder> TryReadReminder(const std::string& json)
{
    try
    {
        return ReadJson<Reminder>(json);
    }
    catch (const FormatException& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "A stored reminder cannot be read. " + error.Message());
        return nullptr;
    }
}

}

Reminders::Reminders(Host::PreferenceStore& store, Notify notify) : store(store), notify(std::move(notify))
{
    timer.callOnTimeout([this] { Guard([this] { ShowDue(); }); });
    const Host::PreferenceStore::Texts stored = store.All(); // a copy, because the loop changes the store
    for (const auto& [id, json] : stored)
    {
        const Ref<Reminder> reminder = TryReadReminder(json);
        // A reminder asks the player to come back. If it was due while the game was closed, the player is back now.
        if (reminder && reminder->fireTime > Now())
            waiting[id] = reminder;
        else
            Guard([&] { store.Remove(id); });
    }
    timer.start(std::chrono::seconds(1)); // The interval is short, because the timer stops while the device sleeps.
}

void Reminders::Set(
    const std::string& id, const std::string& text, int64_t fireTime, bool playSound, int64_t expirationTime)
{
    const auto reminder = New<Reminder>();
    reminder->text = text;
    reminder->fireTime = fireTime;
    reminder->expirationTime = expirationTime;
    reminder->playSound = playSound;
    waiting[id] = reminder;
    Guard([&] { store.Set(id, WriteJson(reminder)); });
}

void Reminders::Clear()
{
    waiting = {};
    Guard([this] { store.Clear(); });
}

void Reminders::ShowDue()
{
    // The due reminders are collected first, because the second loop removes them from `waiting`.
    std::vector<std::pair<std::string, Ref<Reminder>>> due;
    for (const auto& [id, reminder] : waiting)
        if (reminder->fireTime <= Now())
            due.emplace_back(id, reminder);

    for (const auto& [id, reminder] : due)
    {
        waiting.Remove(id);
        Guard([&] { store.Remove(id); });
        if (reminder->expirationTime > Now())
            notify(reminder->text, reminder->playSound);
    }
}

}
