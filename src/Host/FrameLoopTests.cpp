#include "Host/FrameLoop.h"

#include "Base/Testing.h"

namespace Host
{

struct FrameLoopTest : Base::SteppedTest
{
    FrameLoop frames;
};

TEST_F(FrameLoopTest, RunsTheStagesInTheirOrder)
{
    std::string order;
    Base::Subscriptions subscriptions;
    const auto add = [&](FrameStage stage, const char* name)
    { subscriptions.push_back(frames.During(stage).Subscribe([&order, name] { order += name; })); };

    add(FrameStage::Render, "render ");
    add(FrameStage::Updaters, "updater ");
    add(FrameStage::Timers, "timer1 ");
    add(FrameStage::Timers, "timer2 ");
    add(FrameStage::Input, "input ");
    add(FrameStage::Directors, "director ");
    Base::MainLoop::Post([&] { order += "posted "; });

    frames.Step(1.0 / 60);
    EXPECT_EQ(order, "input posted timer1 timer2 updater director render ");
}

TEST_F(FrameLoopTest, AFailingHandlerDoesNotStopTheNext)
{
    bool isCalled = false;
    const Base::Subscription failing =
        frames.During(FrameStage::Timers).Subscribe([] { throw Base::InvalidOperationException("broken"); });
    const Base::Subscription next = frames.During(FrameStage::Timers).Subscribe([&] { isCalled = true; });

    frames.Step(1.0 / 60);
    EXPECT_TRUE(isCalled);
    EXPECT_EQ(TakeReport(), "InvalidOperationException: broken");
}

TEST_F(FrameLoopTest, TheScaleChangesOnlyGameTime)
{
    frames.Scale().SetBaseValue(2);
    frames.Step(0.25);
    EXPECT_EQ(frames.Current().duration, 0.5f);
    EXPECT_EQ(frames.Current().unscaledDuration, 0.25f);

    const TimeScaleOverride pause = frames.Scale().Override(0);
    frames.Step(0.25);
    EXPECT_EQ(frames.Current().duration, 0);
    EXPECT_EQ(frames.Current().unscaledDuration, 0.25f);
}

TEST_F(FrameLoopTest, ALongPauseCountsAsOneFrame)
{
    frames.Step(0.25);
    frames.Step(240); // for example while the device slept
    EXPECT_EQ(frames.Current().unscaledDuration, LongestFrame);
    EXPECT_EQ(frames.Current().realTime, 0.25 + 240);
    EXPECT_EQ(frames.Current().number, 2);
}

TEST(TimeScale, TheNewestOverrideCounts)
{
    TimeScale scale;
    TimeScaleOverride slowMotion = scale.Override(0.5f);
    {
        const TimeScaleOverride pause = scale.Override(0);
        slowMotion.Set(0.25f);
        scale.SetBaseValue(3);
        EXPECT_EQ(scale.Effective(), 0) << "The pause is the newest override.";
    }
    EXPECT_EQ(scale.Effective(), 0.25f) << "The pause has ended.";
    slowMotion.End();
    EXPECT_EQ(scale.Effective(), 3) << "Without an override, the base value counts.";
}

}
