/*
 * Tests AppTiming and AppSession together, with a clock that moves only when a test changes it.
 * Play lets time pass in the foreground, PauseFor in the background and RestartAfter while the app
 * is closed. StartApp and CloseApp create and destroy both objects while the preferences remain,
 * as they do between two runs of an app. The tests then compare ids, durations, raised events and
 * the calls sent to the device.
 */
#include "Base/Format.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"
#include "Tovrask.Plinthor/Timers/AppSession.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Plinthor
{

namespace
{

class AppTimersTest : public Testing::PlinthorTest
{
protected:
    BigQueryManager analytics{bigQueryPlugin, backendConfiguration};
    // Optional, so that a test can destroy and create the objects again around the same
    // preferences.
    std::optional<AppTiming> timing;
    std::optional<AppSession> session;

    AppTimersTest()
    {
        activity.answers["getAppVersion"] = "1.0";
        // Must come before StartApp, whose objects read the time as they are created. The function
        // reads the member, so each later change of now takes effect.
        DateTime::SetClock([this] { return now; });
        StartApp();
    }

    void StartApp()
    {
        // Created first, because the session refers to it and relies on its update of the time at
        // each resume.
        timing.emplace(preferences, events);
        session.emplace(*timing, preferences, analytics, events);
    }

    void CloseApp()
    {
        // Both objects must still exist here, because they save their times when the app pauses.
        platform.events.SetPaused(true);
        // Destroyed in reverse order, since the session refers to timing.
        session.reset();
        timing.reset();
        // Nobody listens any more, so this only puts the platform back in the foreground for the
        // next start.
        platform.events.SetPaused(false);
    }

    void RestartAfter(TimeSpan time)
    {
        CloseApp();
        now += time;
        StartApp();
    }

    void Play(TimeSpan time)
    {
        now += time;
        // UtcNow keeps one time per frame, so the new time only shows after a step.
        Step();
    }

    void PauseFor(TimeSpan time)
    {
        platform.events.SetPaused(true);
        now += time;
        // No step is needed, because AppTiming reads the clock again when the app resumes.
        platform.events.SetPaused(false);
    }

    double SecondsOfSession() const { return session->CurrentSessionRunningDuration().TotalSeconds(); }

    DateTime now = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
};

TEST_F(AppTimersTest, OnlyTimeInTheForegroundCounts)
{
    Play(TimeSpan::FromSeconds(10));
    PauseFor(TimeSpan::FromMinutes(1));
    // The pause stored the 10 seconds, and the resume began counting again after the minute.
    EXPECT_EQ(SecondsOfSession(), 10);
    Play(TimeSpan::FromSeconds(5));
    EXPECT_EQ(SecondsOfSession(), 15);
}

TEST_F(AppTimersTest, TimesContinueAfterAQuickRestart)
{
    Play(TimeSpan::FromSeconds(10));
    RestartAfter(TimeSpan::FromMinutes(1));
    EXPECT_EQ(SecondsOfSession(), 10);
    // An id without a time of its own gets the time since the first start, which is also 10
    // seconds.
    EXPECT_EQ(timing->GetRunningTime("never reset"), TimeSpan::FromSeconds(10));
    EXPECT_EQ(timing->GetRunningTime("!start"), TimeSpan::Zero()) << "This time begins again at each start.";
}

TEST_F(AppTimersTest, RemembersTheFirstStart)
{
    const DateTime firstStart = now;
    EXPECT_TRUE(timing->IsFirstStart());
    EXPECT_EQ(timing->FirstStartTime(), firstStart);

    RestartAfter(TimeSpan::FromHours(1));
    EXPECT_FALSE(timing->IsFirstStart());
    EXPECT_EQ(timing->FirstStartTime(), firstStart);
}

TEST_F(AppTimersTest, NoticesANewVersion)
{
    EXPECT_TRUE(timing->IsAppUpdate()) << "The first start counts as an update.";
    // The version is still "1.0", as saved by the first start.
    RestartAfter(TimeSpan::FromHours(1));
    EXPECT_FALSE(timing->IsAppUpdate());

    CloseApp();
    // Changed while the app is closed, because the version is compared in the constructor of
    // AppTiming.
    preferences.Set("AppTiming.LastAppVersion", "0.9"); // as if the previous start had this version
    StartApp();
    EXPECT_TRUE(timing->IsAppUpdate());
}

TEST_F(AppTimersTest, CountsActiveDays)
{
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 1);
    CloseApp();
    now = DateTime(2030, 1, 15, 23, 59, 59, DateTimeKind::Utc); // still the day of the first start
    StartApp();
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 1);
    // One second later it is midnight. The dates count, not periods of 24 hours, so the second day
    // comes only 12 hours after the first start.
    RestartAfter(TimeSpan::FromSeconds(1));
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 2);
}

TEST_F(AppTimersTest, KeepsTheTimesOfEarlierVersions)
{
    // The times are stored in ticks. A second has 10,000,000 ticks, and a day 864,000,000,000.
    const std::tuple<const char*, const char*, TimeSpan> cases[] = {
        {"the current format", R"({"!firstStart":10000000})", TimeSpan::FromSeconds(1)},
        {"a list, in which the first of two equal ids counts",
            R"([{"id":"!firstStart","time":"864000000000"},{"id":"!firstStart","time":"1"}])", TimeSpan::FromDays(1)},
        {"unreadable, so an even older value counts", "nonsense", TimeSpan::FromSeconds(7)},
    };
    // 70,000,000 ticks are 7 seconds. This value only counts if the running times have no
    // "!firstStart".
    preferences.Set("AdManager.TimeSpentInApp", int64_t(70'000'000)); // the older value
    for (const auto& [name, stored, expected] : cases)
    {
        // Must come before the new value is set, because the pause saves the running times and
        // would overwrite it.
        CloseApp();
        preferences.Set("AppTiming.RunningTimes", stored);
        StartApp();
        // The clock stands still in this test, so nothing is added to the stored time.
        EXPECT_EQ(timing->GetRunningTime("!firstStart"), expected) << name;
    }
}

TEST_F(AppTimersTest, ASessionEndsAfterThreeMinutesAway)
{
    Play(TimeSpan::FromSeconds(20));
    PauseFor(TimeSpan::FromMinutes(3));
    EXPECT_EQ(session->SessionId(), 0);
    EXPECT_EQ(SecondsOfSession(), 20);

    // Each pause is measured from its own beginning, so this one does not add to the three minutes
    // before it.
    PauseFor(TimeSpan::FromMinutes(3) + TimeSpan::FromTicks(1));
    EXPECT_EQ(session->SessionId(), 1);
    EXPECT_EQ(SecondsOfSession(), 0);
}

TEST_F(AppTimersTest, ASessionEndsIfTheClockIsSetBack)
{
    Play(TimeSpan::FromSeconds(20));
    // A negative time moves the clock back by an hour.
    PauseFor(TimeSpan::FromHours(-1));
    EXPECT_EQ(session->SessionId(), 1);
    // The 20 seconds were stored at the pause, before the clock changed.
    EXPECT_EQ(session->PreviousSessionDuration(), TimeSpan::FromSeconds(20))
        << "The change of the clock does not count.";
}

TEST_F(AppTimersTest, RaisesEventsForANewSession)
{
    std::string raised;
    const Subscription byDuration = session->OnNewSession.Subscribe(
        [&](TimeSpan previous) { raised += Format("{0} seconds played, ", previous.TotalSeconds()); });
    const Subscription byId =
        session->RegisterAndTriggerOnNewSessionEvent([&](int32_t id) { raised += Format("session {0} begins", id); });

    Play(TimeSpan::FromSeconds(20));
    PauseFor(TimeSpan::FromMinutes(1));
    // Neither the subscription nor the short pause has called anyone: the first start is not a new
    // session, and one minute is too short.
    EXPECT_EQ(raised, "");
    PauseFor(TimeSpan::FromHours(1));
    // The order is part of the check: the duration event comes before the id.
    EXPECT_EQ(raised, "20 seconds played, session 1 begins");
}

TEST_F(AppTimersTest, SendsAnAnalyticsEventForEachSession)
{
    // Also removes these calls, so that the later search finds only new ones.
    const std::string firstCalls = activity.TakeCalls();
    EXPECT_NE(firstCalls.find(R"("eid":"new-session","res":0,)"), std::string::npos) << firstCalls;

    Play(TimeSpan::FromSeconds(20));
    // This minute counts for the duration by the clock, 20 + 60 = 80 seconds, but not for the
    // playing time.
    PauseFor(TimeSpan::FromMinutes(1)); // The session continues.
    PauseFor(TimeSpan::FromDays(2));    // A new session begins.
    const std::string calls = activity.TakeCalls();
    // The previous session took 80 seconds (res), or 20 without its pause (p4). It ended two days ago (p3).
    EXPECT_NE(calls.find(R"("res":80000,"p3":2,"p4":20000,)"), std::string::npos) << calls;
    EXPECT_NE(calls.find(R"("usid":1,)"), std::string::npos) << "The event belongs to the new session. " << calls;
}

TEST_F(AppTimersTest, AFullDiskDoesNotPreventTheStart)
{
    // Set before the app closes, so the pause and the next start both run with a full disk.
    files.isFull = true;
    RestartAfter(TimeSpan::FromHours(1));
    EXPECT_EQ(session->SessionId(), 1) << "After an hour, a new session begins.";
}

TEST_F(AppTimersTest, SubscribersGetTheSessionThatBeganAtTheStart)
{
    std::vector<int32_t> sessions;
    const auto addSession = [&](int32_t id) { sessions.push_back(id); };
    const Subscription afterFirstStart = session->RegisterAndTriggerOnNewSessionEvent(addSession);
    EXPECT_TRUE(sessions.empty()) << "The first start does not count as a new session.";

    RestartAfter(TimeSpan::FromHours(1));
    // Calls addSession at once with 1. The earlier subscription belonged to the session that was
    // destroyed, so the list has one entry.
    const Subscription afterRestart = session->RegisterAndTriggerOnNewSessionEvent(addSession);
    EXPECT_EQ(sessions, std::vector{1});
}

TEST_F(AppTimersTest, DevelopersCanStartANewSession)
{
    int newSessions = 0;
    const Subscription subscription = session->OnNewSession.Subscribe([&] { ++newSessions; });
    // Needs no pause and raises the events before it returns.
    session->DbgForceNewSession();
    EXPECT_EQ(session->SessionId(), 1);
    EXPECT_EQ(newSessions, 1);
}

}

}
