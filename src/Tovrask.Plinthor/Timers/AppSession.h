#pragma once

#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.Plinthor/Timers/IAppSession.h"

namespace Tovrask::ApplicationEvents
{
class ApplicationEventsDispatcher;
}

namespace Tovrask::Plinthor
{

class AppTiming;
class BigQueryManager;
class Preferences;

// When the app resumes, AppTiming must update the time before AppSession reads it. So AppTiming must be created first.
class AppSession : public IAppSession, public ApplicationEvents::IApplicationEventsListener
{
public:
    AppSession(AppTiming& timing, Preferences& preferences, BigQueryManager& analytics,
        ApplicationEvents::ApplicationEventsDispatcher& events);
    ~AppSession() override;
    AppSession(const AppSession&) = delete;
    AppSession& operator=(const AppSession&) = delete;

    Event<TimeSpan> OnNewSession; // raised with the playing time of the previous session

    int32_t SessionId() const override { return sessionId; }
    TimeSpan CurrentSessionRunningDuration() const override;
    TimeSpan PreviousSessionDuration() const { return previousSessionDuration; } // 0 until a session begins in this run

    Subscription RegisterAndTriggerOnNewSessionEvent(std::function<void(int32_t)> action) override;

    void DbgForceNewSession(); // for developers: starts a new session, as after a long pause

private:
    void OnApplicationPause() override;
    void OnApplicationResume() override;

    bool HasEnded() const;
    void CreateNewSession(DateTime endOfPreviousSession);
    void FireNewSessionEvent();

    AppTiming& timing;
    Preferences& preferences;
    BigQueryManager& analytics;
    ApplicationEvents::ApplicationEventsDispatcher& events;
    Event<int32_t> newSessionActions;
    bool newSessionOnStart = false;
    int32_t sessionId;
    DateTime startTime;
    DateTime pauseTime; // when the app was last paused, or when the session began, whichever is later
    TimeSpan previousSessionDuration;
};

}
