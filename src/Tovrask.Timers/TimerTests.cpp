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

    std::shared_ptr<Timer> NewTimer(float seconds, std::string name)
    {
        const auto timer = Timer::Create(seconds);
        timer->AddListener([this, name] { calls += name; });
        return timer;
    }

    void Frame(float seconds)
    {
        platform.frames.Step(seconds);
        calls += '|';
    }
};

TEST_F(TimerTest, FiresByTheTimeOfTheFramesAfterItsStart)
{
    const auto once = NewTimer(0.5f, "once ");
    const auto repeated = NewTimer(0.5f, "again ");
    const auto kept = NewTimer(0.25f, "kept ");
    repeated->Repeat = true;
    kept->AutoDestroy = false;
    MainLoop::Post( // Starts the timers during a frame. The time of this frame must not count.
        [&]
        {
            once->Start();
            once->Stop();
            once->Start();
            once->Start();
            repeated->Start();
            kept->Start();
        });
    for (int frame = 0; frame < 5; ++frame)
        Frame(0.3f);

    EXPECT_EQ(calls, "|kept |once again kept |kept |again kept |");
    EXPECT_EQ(once->State(), TimerState::Stopped);
}

TEST_F(TimerTest, PausedTimersKeepTheirTimeAndUnscaledOnesIgnoreTheTimeScale)
{
    const auto paused = NewTimer(0.5f, "paused ");
    const auto unscaled = NewTimer(0.5f, "unscaled ");
    unscaled->UnscaledDeltaTime = true;
    paused->Start();
    unscaled->Start();
    Frame(0.3f);
    paused->Pause();
    Frame(0.1f);
    paused->Resume();

    auto pause = platform.frames.Scale().Override(0);
    Frame(0.3f);
    pause.End();
    Frame(0.3f);
    EXPECT_EQ(calls, "||unscaled |paused |");
}

TEST_F(TimerTest, CompletesOnceEvenWhenAListenerDestroysIt)
{
    const auto timer = NewTimer(0.1f, "first ");
    timer->ForceCompleteOnDestroy = true;
    timer->AddListener([](Timer& itself) { itself.Destroy(); });
    timer->AddListener([&] { calls += "last "; });
    timer->Start();
    Frame(0.2f);
    EXPECT_EQ(calls, "last |") << "A listener that destroys the timer also stops the listeners that were added before.";

    const auto unfinished = NewTimer(1, "completed ");
    unfinished->ForceCompleteOnDestroy = true;
    unfinished->Start();
    unfinished->Destroy();
    unfinished->Destroy();
    EXPECT_EQ(calls, "last |completed ");
}

TEST_F(TimerTest, AFailingListenerStopsNeitherTheOthersNorLaterTimers)
{
    const auto failing = NewTimer(0.1f, "first ");
    failing->AddListener([] { throw IoException("disk full"); });
    failing->Start();
    NewTimer(0.1f, "second ")->Start();
    Frame(0.2f);
    Frame(0.2f);
    EXPECT_EQ(calls, "first second ||");
    EXPECT_EQ(TakeReport(), "IoException: disk full");
}

struct Clock
{
    int count = 0;
    void Count() { ++count; }
};

TEST_F(TimerTest, TakesAMethodOnlyOnce)
{
    Clock clock;
    const auto timer = Timer::Create(1);
    timer->AddListener(&clock, &Clock::Count);
    EXPECT_THROW(timer->AddListener(&clock, &Clock::Count), ArgumentException);
    timer->Fire();
    EXPECT_EQ(clock.count, 1);
}

TEST_F(TimerTest, AFactoryPausesResumesAndEndsItsTimers)
{
    auto factory = std::make_unique<TimerFactory>();
    const auto stopped = factory->NewTimer(0.1f);
    stopped->AddListener([&] { calls += "stopped "; });
    const auto running = factory->NewTimer(0.1f);
    running->AddListener([&] { calls += "running "; });
    running->Repeat = true;
    running->Start();

    factory->Pause();
    Frame(0.2f);
    factory->Resume(); // also starts the timer that never ran
    Frame(0.2f);
    EXPECT_EQ(calls, "|stopped running |");

    running->ForceCompleteOnDestroy = true;
    factory.reset();
    Frame(0.2f);
    EXPECT_EQ(calls, "|stopped running ||");
}

TEST_F(TimerTest, AFactoryForgetsWhatHasEndedAndNobodyKeeps)
{
    TimerFactory factory;
    const std::weak_ptr<Timer> ended = factory.NewTimer(1);
    ended.lock()->Repeat = true;
    ended.lock()->Start();
    ended.lock()->Destroy();
    Frame(0.1f);
    factory.Pause();
    factory.Resume();
    EXPECT_TRUE(ended.expired()) << "Otherwise, the timer would run as long as the screen exists.";
}

}

}
