/*
 * Divides the use of the app into numbered sessions that survive short pauses and restarts. The
 * constructor loads the stored session, and both it and each resume check how long the app was
 * away. CreateNewSession saves the new state and posts the analytics event; FireNewSessionEvent
 * then tells the subscribers. AppTiming counts the playing time, which is read and reset here
 * under one id.
 */
#include "Tovrask.Plinthor/Timers/AppSession.h"

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Analytics/SdkEvents.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Plinthor
{

namespace
{

constexpr TimeSpan SessionResetPauseDuration = TimeSpan::FromMinutes(3);

constexpr const char* StartTimePref = "AppSession.StartTime";
constexpr const char* PauseTimePref = "AppSession.PauseTime";
constexpr const char* SessionIdPref = "AppSession.SessionId";
constexpr std::string_view SessionRunningTimeId = "AppSession.session";

// The division drops parts of a millisecond: 15,000 ticks give 1.
int64_t WholeMilliseconds(TimeSpan span) { return span.Ticks() / TimeSpan::TicksPerMillisecond; }

}

AppSession::AppSession(AppTiming& timing, Preferences& preferences, BigQueryManager& analytics,
    ApplicationEvents::ApplicationEventsDispatcher& events)
    : timing(timing),
      preferences(preferences),
      analytics(analytics),
      events(events),
      sessionId(preferences.GetInt(SessionIdPref, 0)),
      startTime(preferences.GetDateTime(StartTimePref, AppTiming::UtcNow())),
      pauseTime(preferences.GetDateTime(PauseTimePref, AppTiming::UtcNow()))
{
    // Set before anything is posted, so that the events below have a session id.
    analytics.SetSessionId(sessionId);
    if (timing.IsFirstStart())
        SessionNewSessionFirstRun().Post();
    // At the very first start pauseTime is the current time, so nothing has ended and the session
    // keeps the id 0.
    if (HasEnded()) // If the app was only closed for a short time, the stored session continues.
    {
        newSessionOnStart = true;
        CreateNewSession(pauseTime);
    }
    events.AddListener(this);
}

AppSession::~AppSession() { events.RemoveListener(this); }

TimeSpan AppSession::CurrentSessionRunningDuration() const { return timing.GetRunningTime(SessionRunningTimeId); }

Subscription AppSession::RegisterAndTriggerOnNewSessionEvent(std::function<void(int32_t)> action)
{
    // The flag stays set, so a late subscriber is also called at once, with the id that is current
    // by then.
    if (newSessionOnStart) // The session began in the constructor, before the first subscription.
        action(sessionId);
    return newSessionActions.Subscribe(std::move(action));
}

void AppSession::DbgForceNewSession()
{
    // The app is in use, so the old session ends now and not at the last pause.
    CreateNewSession(AppTiming::UtcNow());
    FireNewSessionEvent();
}

void AppSession::OnApplicationPause()
{
    // If the app is closed during the pause, the next constructor needs this time to decide
    // whether the session continues.
    pauseTime = AppTiming::UtcNow();
    preferences.Set(StartTimePref, startTime); // In the very first session, startTime has not been saved before.
    preferences.Set(PauseTimePref, pauseTime);
}

void AppSession::OnApplicationResume()
{
    if (!HasEnded())
        return;

    // The old session ended when the pause began, so the time away is not part of its duration.
    CreateNewSession(pauseTime);
    FireNewSessionEvent();
}

void AppSession::FireNewSessionEvent()
{
    FirstError errors; // An error in one event must not prevent the other event.
    errors.Try([this] { OnNewSession.Raise(previousSessionDuration); });
    errors.Try([this] { newSessionActions.Raise(sessionId); });
    errors.Rethrow();
}

bool AppSession::HasEnded() const
{
    const DateTime now = AppTiming::UtcNow();
    // Needs its own check: with the clock set back an hour, the difference below is negative and
    // would never exceed the limit.
    const bool wasClockSetBack = pauseTime > now;
    // Exactly three minutes still continue the session; one tick more ends it.
    return wasClockSetBack || now - pauseTime > SessionResetPauseDuration;
}

void AppSession::CreateNewSession(DateTime endOfPreviousSession)
{
    const DateTime now = AppTiming::UtcNow();
    // These durations are only for the event below. They must be calculated before startTime and pauseTime change.
    const TimeSpan wallClockDuration = endOfPreviousSession - startTime;
    const TimeSpan pauseDuration = now - pauseTime;

    // One call both returns the playing time so far and starts it again from zero.
    previousSessionDuration = timing.ResetRunningTime(SessionRunningTimeId);
    startTime = pauseTime = now;
    ++sessionId;
    // Must come before Post, so that the event belongs to the new session.
    analytics.SetSessionId(sessionId);

    preferences.Set(StartTimePref, startTime);
    preferences.Set(PauseTimePref, pauseTime);
    preferences.Set(SessionIdPref, sessionId);
    // A new day can begin while the app is only paused, without a new start of AppTiming.
    timing.CheckAndUpdateActiveDays();
    SessionNewSessionConsecutiveRun{
        .DeprecatedPreviousSessionDuration = WholeMilliseconds(wallClockDuration),
        .P3 = pauseDuration.Days(),
        .GameplayTime = WholeMilliseconds(previousSessionDuration),
    }
        .Post();
}

}
