#include "Tovrask.Timers/Timer.h"

#include "Host/Testing/HostTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Timers
{

namespace
{

class TimerTest : public Host::Testing::HostTest
{
protected:
    HeartbeatSystem heartbeat{platform.frames};
    std::string calls;

    // Returns a timer that adds its name to `calls`.
    std::shared_ptr<Timer> NewTimer(float seconds, std::string name)
    {
        const auto timer = Timer::Create(seconds);
        timer->AddListener([this, name] { calls += name + " "; });
        return timer;
    }

    // Runs one frame of this length. Returns the names of the timers that have fired.
    std::string Frame(float seconds)
    {
        platform.frames.Step(seconds);
        return std::exchange(calls, {});
    }
};

TEST_F(TimerTest, TheStartFrameDoesNotCount)
{
    const auto timer = NewTimer(0.2f, "timer");
    MainLoop::Post([&] { timer->Start(); }); // runs during the next frame
    EXPECT_EQ(Frame(0.3f), "");
    EXPECT_EQ(Frame(0.3f), "timer ");
}

TEST_F(TimerTest, FiresOnceOrRepeatedly)
{
    const auto once = NewTimer(0.5f, "once");
    const auto repeated = NewTimer(0.5f, "repeated");
    const auto kept = NewTimer(0.5f, "kept");
    repeated->Repeat = true;
    kept->AutoDestroy = false; // also makes the timer repeat
    for (const auto& timer : {once, repeated, kept})
        timer->Start();

    EXPECT_EQ(Frame(0.3f), "");
    EXPECT_EQ(Frame(0.3f), "once repeated kept ");
    EXPECT_EQ(once->State(), TimerState::Stopped);
    EXPECT_EQ(Frame(0.3f), "");
    EXPECT_EQ(Frame(0.3f), "repeated kept ");
}

TEST_F(TimerTest, SeveralStartsCountAsOne)
{
    const auto timer = NewTimer(0.5f, "timer");
    timer->Start();
    timer->Stop();
    timer->Start();
    timer->Start();
    EXPECT_EQ(Frame(0.3f), "") << "The frame must not count twice.";
    EXPECT_EQ(Frame(0.3f), "timer ");
}

TEST_F(TimerTest, APausedTimerKeepsItsTime)
{
    const auto timer = NewTimer(0.5f, "timer");
    timer->Start();
    EXPECT_EQ(Frame(0.3f), "");
    timer->Pause();
    EXPECT_EQ(Frame(0.3f), "");
    timer->Resume();
    EXPECT_EQ(Frame(0.3f), "timer ");
}

TEST_F(TimerTest, AnUnscaledTimerRunsWhileTheGameIsPaused)
{
    const auto scaled = NewTimer(0.2f, "scaled");
    const auto unscaled = NewTimer(0.2f, "unscaled");
    unscaled->UnscaledDeltaTime = true;
    scaled->Start();
    unscaled->Start();

    auto pause = platform.frames.Scale().Override(0);
    EXPECT_EQ(Frame(0.3f), "unscaled ");
    pause.End();
    EXPECT_EQ(Frame(0.3f), "scaled ");
}

TEST_F(TimerTest, AListenerMayDestroyTheTimer)
{
    const auto timer = NewTimer(0.2f, "first");
    timer->ForceCompleteOnDestroy = true; // must not call the listeners again
    timer->AddListener([](Timer& itself) { itself.Destroy(); });
    timer->AddListener([&] { calls += "last "; });
    timer->Start();
    EXPECT_EQ(Frame(0.3f), "last ")
        << "The newest listener is called first. After Destroy, no other listener is called.";
}

TEST_F(TimerTest, DestroyCanCallTheListeners)
{
    const auto timer = NewTimer(1, "timer");
    timer->ForceCompleteOnDestroy = true;
    timer->Start();
    timer->Destroy();
    EXPECT_EQ(calls, "timer ");
    timer->Destroy();
    EXPECT_EQ(calls, "timer ") << "The listeners are called only once.";
}

TEST_F(TimerTest, AnErrorStopsNoOtherListenerOrTimer)
{
    const auto failing = NewTimer(0.2f, "failing");
    failing->AddListener([] { throw IoException("disk full"); }); // The newest listener is called first.
    failing->Start();
    NewTimer(0.2f, "other")->Start();
    EXPECT_EQ(Frame(0.3f), "failing other ");
    EXPECT_EQ(TakeReport(), "IoException: disk full");
    EXPECT_EQ(Frame(0.3f), "") << "The timer has ended despite the error.";
}

struct Clock
{
    int count = 0;
    void Count() { ++count; }
};

TEST_F(TimerTest, RejectsTheSameMethodTwice)
{
    Clock clock;
    const auto timer = Timer::Create(1);
    timer->AddListener(&clock, &Clock::Count);
    EXPECT_THROW(timer->AddListener(&clock, &Clock::Count), ArgumentException);
    timer->Fire();
    EXPECT_EQ(clock.count, 1);
}

TEST_F(TimerTest, AFactoryPausesAndStartsAllItsTimers)
{
    TimerFactory factory;
    const auto running = factory.NewTimer(0.2f);
    running->AddListener([&] { calls += "running "; });
    running->Start();
    const auto neverStarted = factory.NewTimer(0.2f);
    neverStarted->AddListener([&] { calls += "never started "; });

    factory.Pause();
    EXPECT_EQ(Frame(0.3f), "");
    factory.Resume();
    EXPECT_EQ(Frame(0.3f), "running never started ");
}

TEST_F(TimerTest, AFactoryEndsItsTimersWithoutCallingThem)
{
    auto factory = std::make_unique<TimerFactory>();
    const auto timer = factory->NewTimer(0.2f);
    timer->AddListener([&] { calls += "timer "; });
    timer->ForceCompleteOnDestroy = true;
    timer->Start();
    factory.reset();
    EXPECT_EQ(Frame(0.3f), "") << "The listeners may belong to an object that is already destroyed.";
}

TEST_F(TimerTest, AFactoryReleasesEndedTimers)
{
    TimerFactory factory;
    const std::weak_ptr<Timer> ended = factory.NewTimer(1);
    ended.lock()->Start();
    ended.lock()->Destroy();
    Frame(0.1f); // The heartbeat releases the timer.
    EXPECT_FALSE(ended.expired()) << "The factory still has a reference.";

    factory.Resume(); // starts all timers of the factory, but first releases ended timers
    EXPECT_TRUE(ended.expired());
}

}

}
