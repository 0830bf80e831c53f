#pragma once

#include "Base/Collections.h"
#include "Base/Time.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

#include <string>

namespace Tovrask::ApplicationEvents
{
class ApplicationEventsDispatcher;
}

namespace Tovrask::Plinthor
{

class Preferences;

// Measures how long and how often this app is used. Running times only grow while the app is in the foreground. They
// are saved for later runs.
class AppTiming : public ApplicationEvents::IApplicationEventsListener
{
public:
    AppTiming(Preferences& preferences, ApplicationEvents::ApplicationEventsDispatcher& events);
    ~AppTiming() override;
    AppTiming(const AppTiming&) = delete;
    AppTiming& operator=(const AppTiming&) = delete;

    // The time is the same for all callers during a frame.
    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocal(); }
    static void UpdateCachedTimes(); // needed when time has passed without a frame

    bool IsFirstStart() const { return isFirstStart; }
    DateTime FirstStartTime() const { return firstStartTime; } // the time of the very first start
    bool IsAppUpdate() const { return isAppUpdate; }           // also true at the first start
    int32_t ActiveDaysSinceInstall() const { return activeDaysSinceInstall; }

    // Returns the running time since the last reset of this id, or since the first start if the id was never reset.
    TimeSpan GetRunningTime(std::string_view timeId) const;
    TimeSpan ResetRunningTime(std::string_view timeId, TimeSpan time = {}); // returns the old value

    void CheckAndUpdateActiveDays(); // counts today as an active day, but only once

private:
    void OnApplicationPause() override;
    void OnApplicationResume() override;

    void CheckFirstStart();
    void CheckAndHandleAppUpdate();
    void UpdateAllRunningTimes();
    void SaveRunningTimes() const;

    Preferences& preferences;
    ApplicationEvents::ApplicationEventsDispatcher& events;
    DateTime firstStartTime;
    bool isFirstStart = false;
    bool isAppUpdate = false;
    int32_t activeDaysSinceInstall = 0;

    Map<std::string, TimeSpan> runningTimes; // the values at `lastUpdate`
    DateTime lastUpdate;
};

}
