#include "Host/FrameLoop.h"

#include "Base/Testing.h"

namespace Host
{

struct FrameLoopTest : Base::SteppedTest
{
    FrameLoop frames;
};

TEST_F(FrameLoopTest, EverybodyHasTheirTurnInTheFrame)
{
    std::string order;
    Base::Subscriptions subscriptions;
    const auto add = [&](FrameStage stage, char letter)
    { subscriptions.push_back(frames.During(stage).Subscribe([&order, letter] { order += letter; })); };

    add(FrameStage::Render, 'r');
    add(FrameStage::Updaters, 'u');
    add(FrameStage::Timers, 't');
    add(FrameStage::Input, 'i');
    add(FrameStage::Directors, 'd');
    subscriptions.push_back(
        frames.During(FrameStage::Timers).Subscribe([] { throw Base::InvalidOperationException("broken"); }));
    add(FrameStage::Timers, 'T');
    Base::MainLoop::Post([&] { order += 'p'; });

    frames.Step(1.0 / 60);
    EXPECT_EQ(order, "iptTudr");
    EXPECT_EQ(TakeReport(), "InvalidOperationException: broken");
}

TEST_F(FrameLoopTest, TimeIsScaledAndALongPauseCostsOneFrame)
{
    frames.Scale().SetBaseValue(2);
    frames.Step(0.25);
    EXPECT_EQ(frames.Current().duration, 0.5f);
    EXPECT_EQ(frames.Current().unscaledDuration, 0.25f);

    frames.Step(240);
    EXPECT_EQ(frames.Current().unscaledDuration, LongestFrame);
    EXPECT_EQ(frames.Current().realTime, 240.25);
    EXPECT_EQ(frames.Current().number, 2);

    TimeScaleOverride pause = frames.Scale().Override(0);
    frames.Step(0.25);
    EXPECT_EQ(frames.Current().duration, 0);
    EXPECT_EQ(frames.Current().unscaledDuration, 0.25f);
}

TEST(TimeScale, OverridesUncoverWhatLiesBelowThem)
{
    TimeScale scale;
    TimeScaleOverride slowMotion = scale.Override(0.5f);
    {
        const TimeScaleOverride pause = scale.Override(0);
        slowMotion.Set(0.25f);
        scale.SetBaseValue(3);
        EXPECT_EQ(scale.Effective(), 0);
    }
    EXPECT_EQ(scale.Effective(), 0.25f);
    slowMotion.End();
    EXPECT_EQ(scale.Effective(), 3);
}

}
