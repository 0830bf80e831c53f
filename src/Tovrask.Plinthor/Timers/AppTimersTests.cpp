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
    std::optional<AppTiming> timing;
    std::optional<AppSession> session;

    AppTimersTest()
    {
        activity.answers["getAppVersion"] = "1.0";
        DateTime::SetClock([this] { return now; });
        Start();
    }

    void Start()
    {
        session.reset();
        timing.reset();
        timing.emplace(preferences, events);
        session.emplace(*timing, preferences, analytics, events);
    }

    void Play(TimeSpan time)
    {
        now += time;
        Step();
    }

    void LeaveFor(TimeSpan time)
    {
        platform.events.SetPaused(true);
        now += time;
        platform.events.SetPaused(false);
    }

    double SecondsOfSession() const { return session->CurrentSessionRunningDuration().TotalSeconds(); }

    DateTime now = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
};

TEST_F(AppTimersTest, OnlyTimeInTheForegroundCounts)
{
    Play(TimeSpan::FromSeconds(10));
    LeaveFor(TimeSpan::FromSeconds(60));
    EXPECT_EQ(SecondsOfSession(), 10);
    Play(TimeSpan::FromSeconds(5));
    platform.events.SetPaused(true);

    now += TimeSpan::FromSeconds(100);
    Start();
    EXPECT_EQ(SecondsOfSession(), 15) << "The session also continues after a quick restart.";
    EXPECT_EQ(timing->GetRunningTime("!start"), TimeSpan::Zero());
    EXPECT_EQ(timing->GetRunningTime("never reset"), TimeSpan::FromSeconds(15));
}

TEST_F(AppTimersTest, CountsDaysAndUpdates)
{
    EXPECT_TRUE(timing->IsFirstStart());
    EXPECT_TRUE(timing->IsAppUpdate());
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 1);

    now = DateTime(2030, 1, 15, 23, 59, 59, DateTimeKind::Utc);
    Start();
    EXPECT_FALSE(timing->IsFirstStart());
    EXPECT_FALSE(timing->IsAppUpdate());
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 1);

    now = DateTime(2030, 1, 16, 0, 0, 0, DateTimeKind::Utc);
    Start();
    EXPECT_EQ(timing->ActiveDaysSinceInstall(), 2);
    EXPECT_EQ(timing->FirstStartTime(), DateTime(2030, 1, 15, 12, 0, 0));
}

TEST_F(AppTimersTest, KeepsTheTimesOfEarlierVersions)
{
    const std::pair<const char*, TimeSpan> cases[] = {
        {R"({"!firstStart":12000000})", TimeSpan::FromSeconds(1.2)},
        {R"([{"id":"!firstStart","time":"864000000000"},{"id":"!firstStart","time":"1"}])", TimeSpan::FromDays(1)},
        {"nonsense", TimeSpan::FromSeconds(7)},
    };
    preferences.Set("AdManager.TimeSpentInApp", int64_t(70'000'000));
    for (const auto& [stored, expected] : cases)
    {
        preferences.Set("AppTiming.RunningTimes", stored);
        Start();
        EXPECT_EQ(timing->GetRunningTime("!firstStart"), expected) << stored;
    }
}

TEST_F(AppTimersTest, ASessionEndsAfterThreeMinutesAway)
{
    std::string heard;
    const auto duration = session->OnNewSession.Subscribe(
        [&](TimeSpan previous) { heard += std::to_string(previous.Ticks() / TimeSpan::TicksPerSecond) + " "; });
    const auto number = session->RegisterAndTriggerOnNewSessionEvent([&](int32_t id) { heard += std::to_string(id); });
    EXPECT_NE(activity.TakeCalls().find(R"("eid":"new-session","res":0,)"), std::string::npos);

    Play(TimeSpan::FromSeconds(20));
    LeaveFor(TimeSpan::FromMinutes(3));
    EXPECT_EQ(heard, "");
    LeaveFor(TimeSpan::FromMinutes(3) + TimeSpan::FromTicks(1));
    EXPECT_EQ(heard, "20 1");
    EXPECT_EQ(SecondsOfSession(), 0);
    const std::string calls = activity.TakeCalls();
    EXPECT_NE(calls.find(R"("res":200000,"p3":0,"p4":20000,)"), std::string::npos) << calls;
    EXPECT_NE(calls.find(R"("usid":1,)"), std::string::npos) << calls;

    heard.clear();
    LeaveFor(TimeSpan::FromHours(-1));
    EXPECT_EQ(heard, "0 2") << "The clock was set back.";
}

TEST_F(AppTimersTest, AFullDiskStopsNobody)
{
    platform.events.SetPaused(true);
    files.isFull = true;
    now += TimeSpan::FromHours(1);
    Start();
    EXPECT_EQ(session->SessionId(), 1);
}

TEST_F(AppTimersTest, WhoComesLateHearsOfTheSessionThatTheStartBegan)
{
    int32_t heard = -1;
    const auto listen = [&](int32_t id) { heard = id; };
    static_cast<void>(session->RegisterAndTriggerOnNewSessionEvent(listen));
    EXPECT_EQ(heard, -1) << "The first start does not count as a new session.";

    platform.events.SetPaused(true);
    now += TimeSpan::FromHours(1);
    Start();
    static_cast<void>(session->RegisterAndTriggerOnNewSessionEvent(listen));
    EXPECT_EQ(heard, 1);
}

}

TEST_F(AppTimersTest, ADeveloperCanEndTheSessionAtOnce)
{
    int told = 0;
    const Subscription listening = session->OnNewSession.Subscribe([&] { told++; });
    session->DbgForceNewSession();
    EXPECT_EQ(session->SessionId(), 1);
    EXPECT_EQ(told, 1);
}

}
