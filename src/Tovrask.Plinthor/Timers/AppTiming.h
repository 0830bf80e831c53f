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

// How long and how often this app is used. Its running times only grow while the app is in the foreground, and outlive
// it.
class AppTiming : public ApplicationEvents::IApplicationEventsListener
{
public:
    AppTiming(Preferences& preferences, ApplicationEvents::ApplicationEventsDispatcher& events);
    ~AppTiming() override;
    AppTiming(const AppTiming&) = delete;
    AppTiming& operator=(const AppTiming&) = delete;

    // The same for everybody during a frame.
    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocal(); }
    static void UpdateCachedTimes(); // For when time has passed without a frame.

    bool IsFirstStart() const { return isFirstStart; }
    DateTime FirstStartTime() const { return firstStartTime; } // Of the very first one.
    bool IsAppUpdate() const { return isAppUpdate; }           // Also at the first start.
    int32_t ActiveDaysSinceInstall() const { return activeDaysSinceInstall; }

    TimeSpan GetRunningTime(std::string_view timeId) const; // Since the first start, for an id that was never reset.
    TimeSpan ResetRunningTime(std::string_view timeId, TimeSpan time = {}); // Answers what it was.

    void CheckAndUpdateActiveDays(); // Counts today, unless it was counted.

private:
    void OnApplicationPause() override;
    void OnApplicationResume() override;

    void CheckAndHandleAppUpdate();
    void UpdateAllRunningTimes();
    void SaveRunningTimes() const;

    Preferences& preferences;
    ApplicationEvents::ApplicationEventsDispatcher& events;
    DateTime firstStartTime;
    bool isFirstStart = false;
    bool isAppUpdate = false;
    int32_t activeDaysSinceInstall = 0;

    Map<std::string, TimeSpan> runningTimes; // as they were at the last update
    DateTime lastUpdate;
};

}
