/*
 * Counts how long the app has run in the foreground since several points in time, and remembers
 * the first start, the app version and the active days. Each running time is a total up to
 * lastUpdate, which all of them share; reading one adds the time since then. Resets and pauses
 * bring the totals up to date and save them, and a resume moves lastUpdate past the pause. The
 * current time is cached per frame, so code that asks within one frame normally gets the same
 * answer.
 */
#include "Tovrask.Plinthor/Timers/AppTiming.h"

#include "Base/Clock.h"
#include "Host/Platform.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

namespace Tovrask::Plinthor
{

// Earlier versions stored running times in this format.
struct RunningTime : Record
{
    std::string id;
    TimeSpan time;
    RECORD_TYPE
};

// The keys in JSON are the names of the members, "id" and "time".
RECORD(RunningTime, Record, FIELD(id), FIELD(time))

namespace
{

constexpr const char* FirstStartTimePrefKey = "GameState.FirstStartDateTime";
// Despite the name of the key, the value is used as the running time since the first start, in
// ticks.
constexpr const char* FirstStartTicksPrefKey = "AdManager.TimeSpentInApp"; // written by earlier versions
constexpr const char* AppUpdateTimePrefKey = "AppTiming.AppUpdateTime";
constexpr const char* LastAppVersionPrefKey = "AppTiming.LastAppVersion";
constexpr const char* RunningTimesPrefKey = "AppTiming.RunningTimes";
constexpr const char* ActiveDaysSinceInstallPrefKey = "AppTiming.ActiveDaysSinceInstall";
constexpr const char* LastActiveDayTimePrefKey = "AppTiming.LastActiveDayTimePrefKey";

constexpr std::string_view FirstStartTimeId = "!firstStart";
constexpr std::string_view AppUpdateTimeId = "!appUpdate";
constexpr std::string_view StartTimeId = "!start";

// The time of the current frame, which is cached.
struct
{
    // Starts at -1, so that frame 0 does not look as if its time were already cached.
    int64_t frame = -1;
    DateTime utcNow;
} clock;

int64_t CurrentFrame() { return Host::Platform::Current().frames.Current().number; }

// A stored time may be damaged, so the sum may overflow.
TimeSpan AddSafely(TimeSpan a, TimeSpan b)
{
    int64_t sum = 0;
    if (!__builtin_add_overflow(a.Ticks(), b.Ticks(), &sum))
        return TimeSpan::FromTicks(sum);
    // A sum can only overflow if both times have the same sign, so the sign of one tells the
    // direction. The largest time plus a second stays the largest time.
    return a > TimeSpan::Zero() ? TimeSpan::MaxValue() : TimeSpan::MinValue();
}

// Reads the format of earlier versions, which stored the times as a list. If an id occurs twice, its first time counts.
Map<std::string, TimeSpan> ReadEarlierRunningTimes(const std::string& json)
{
    Map<std::string, TimeSpan> times;
    try
    {
        for (const Ref<RunningTime>& time : ReadJson<List<Ref<RunningTime>>>(json, PlinthorJson))
        {
            if (!times.Contains(time->id))
                times[time->id] = time->time;
        }
    }
    catch (const Exception&)
    {
        return {}; // The stored times cannot be read, so all times start again.
    }
    return times;
}

// The current format is an object such as {"!firstStart":10000000}. A list does not fit it and is
// passed to the older reader, which returns an empty map if it cannot read the text either.
Map<std::string, TimeSpan> ReadRunningTimes(const std::string& json)
{
    try
    {
        return ReadJson<Map<std::string, TimeSpan>>(json, PlinthorJson);
    }
    catch (const FormatException&)
    {
        return ReadEarlierRunningTimes(json);
    }
}

}

AppTiming::AppTiming(Preferences& preferences, ApplicationEvents::ApplicationEventsDispatcher& events)
    : preferences(preferences), events(events)
{
    UpdateCachedTimes(); // Time may have passed since the current frame began.
    // Counting begins here, so the time while the app was closed is not added to the loaded
    // totals.
    lastUpdate = UtcNow();
    CheckFirstStart();

    activeDaysSinceInstall = preferences.GetInt(ActiveDaysSinceInstallPrefKey, 0);
    // Must follow the loading of the count, which it may increase.
    CheckAndUpdateActiveDays();

    runningTimes = ReadRunningTimes(preferences.GetString(RunningTimesPrefKey, "{}"));
    ResetRunningTime(StartTimeId);
    if (!runningTimes.Contains(FirstStartTimeId))
    {
        // Earlier versions stored this time under a key of its own.
        const int64_t ticks = preferences.GetLong(FirstStartTicksPrefKey, 0);
        // Without an older value ticks is 0, and the time begins now. GetRunningTime falls back on
        // this id, so it has to exist.
        ResetRunningTime(FirstStartTimeId, TimeSpan::FromTicks(ticks));
    }
    // Must follow the loading of the running times, which would otherwise replace the time that is
    // reset here.
    CheckAndHandleAppUpdate();

    events.AddListener(this);
}

AppTiming::~AppTiming() { events.RemoveListener(this); }

DateTime AppTiming::UtcNow()
{
    if (clock.frame != CurrentFrame())
        UpdateCachedTimes();
    return clock.utcNow;
}

void AppTiming::UpdateCachedTimes() { clock = {CurrentFrame(), Clock::DeviceUtcNow()}; }

TimeSpan AppTiming::GetRunningTime(std::string_view timeId) const
{
    const TimeSpan* stored = runningTimes.TryGet(timeId);
    if (!stored) // An id that was never reset counts from the first start.
        stored = runningTimes.TryGet(FirstStartTimeId);
    // Adds the newest part without storing it: 10 seconds stored and an update 5 seconds ago give
    // 15.
    return AddSafely(stored ? *stored : TimeSpan(), UtcNow() - lastUpdate);
}

// Returns the running time before the reset.
TimeSpan AppTiming::ResetRunningTime(std::string_view timeId, TimeSpan time)
{
    // All times share lastUpdate, so it must be moved to now first. Otherwise the seconds since
    // the last update would be added to the new value.
    UpdateAllRunningTimes();
    // Must be read before the new value is stored. For an id that is not stored yet, this is the
    // time since the first start.
    const TimeSpan before = GetRunningTime(timeId);
    runningTimes[timeId] = time;
    SaveRunningTimes();
    return before;
}

void AppTiming::UpdateAllRunningTimes()
{
    const DateTime now = UtcNow();
    for (auto&& [id, time] : runningTimes)
        time = AddSafely(time, now - lastUpdate);
    // Moved only after the loop, which needs the old value. If it stayed, the same seconds would
    // be added again next time.
    lastUpdate = now;
}

void AppTiming::SaveRunningTimes() const
{
    preferences.Set(RunningTimesPrefKey, WriteJson(runningTimes, PlinthorJson));
}

void AppTiming::CheckAndUpdateActiveDays()
{
    const DateTime lastActive = preferences.GetDateTime(LastActiveDayTimePrefKey, DateTime::MinValue());
    // Compares dates without their time, so 23:59:59 and the second after it are two active days.
    // If the clock is set back to an earlier day, that day does not count again.
    if (lastActive.Date() >= UtcNow().Date())
        return;

    ++activeDaysSinceInstall;
    preferences.Set(ActiveDaysSinceInstallPrefKey, activeDaysSinceInstall);
    preferences.Set(LastActiveDayTimePrefKey, UtcNow());
}

void AppTiming::CheckFirstStart()
{
    firstStartTime = preferences.GetDateTime(FirstStartTimePrefKey, DateTime::MinValue());
    // DateTime::MinValue() means that no start has been saved yet.
    if (firstStartTime != DateTime::MinValue())
        return;

    isFirstStart = true;
    firstStartTime = UtcNow();
    preferences.Set(FirstStartTimePrefKey, firstStartTime);
}

void AppTiming::CheckAndHandleAppUpdate()
{
    const std::string version = Nimbrel::AppPlugin::AppVersion();
    // Any other version counts as an update, even a lower one.
    if (preferences.GetString(LastAppVersionPrefKey) == version)
        return;

    isAppUpdate = true;
    ResetRunningTime(AppUpdateTimeId);
    preferences.Set(AppUpdateTimePrefKey, UtcNow());
    preferences.Set(LastAppVersionPrefKey, version);
}

void AppTiming::OnApplicationPause()
{
    // The app may be closed before it resumes, so the totals must include the time up to now when
    // they are saved.
    UpdateAllRunningTimes();
    SaveRunningTimes();
}

void AppTiming::OnApplicationResume()
{
    // The cached time may be from before the pause if the frame number has not changed.
    UpdateCachedTimes();
    // Leaves out the pause. No playing time is lost, because the pause already added it to the
    // totals.
    lastUpdate = UtcNow();
}

}
