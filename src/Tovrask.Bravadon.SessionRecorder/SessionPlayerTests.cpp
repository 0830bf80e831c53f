#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionPlayerComponent.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionRecorderComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::SessionRecorder
{

namespace
{

using Host::Vector2;

constexpr int FramesPerSecond = 60;
constexpr int FramesBeforeDrag = 30;
constexpr int FramesOfDrag = 12;

Ref<RecordedSession> RecordDrag(Host::Testing::TestStage& test)
{
    SessionRecorderComponent recorder;
    recorder.StartRecording("{}");
    test.Step(FramesBeforeDrag);
    test.Press({100, 200});
    test.Step(FramesOfDrag);
    test.Release({300, 400});
    test.Step();
    recorder.Stop();
    return SessionRecorderComponent::LoadSessionData(SessionRecorderComponent::GetAllSessionId().at(0));
}

// Records a tap one second after the start, and another tap one second later.
Ref<RecordedSession> RecordTwoTaps(Host::Testing::TestStage& test)
{
    test.Step(FramesPerSecond);
    SessionRecorderComponent recorder;
    recorder.StartRecording("{}");
    for (int tap = 0; tap < 2; ++tap)
    {
        test.Step(FramesPerSecond);
        test.Press({100, 200});
        test.Release({100, 200});
        test.Step();
    }
    recorder.Stop();
    return SessionRecorderComponent::LoadSessionData(SessionRecorderComponent::GetAllSessionId().at(0));
}

// Returns the number of frames until the next press, or the limit of ten seconds if there is no press.
int StepUntilPress(Host::Testing::TestStage& test)
{
    const int pressesBefore = test.input.LastPress().number;
    int frames = 0;
    while (test.input.LastPress().number == pressesBefore && frames < 10 * FramesPerSecond)
    {
        test.Step();
        ++frames;
    }
    return frames;
}

TEST(SessionPlayerTest, ReplaysAWholeDragAtAnySpeed)
{
    Host::Testing::TestStage test;
    std::vector<Vector2> touches; // the points where a touch began or ended
    const auto add = [&](Vector2 point) { touches.push_back(point); };
    const Subscription began = test.input.OnTouchBegan.Subscribe(add);
    const Subscription ended = test.input.OnTouchEnded.Subscribe(add);
    const auto session = RecordDrag(test);
    const auto recorded = std::exchange(touches, {});
    ASSERT_EQ(recorded.size(), 2u);

    for (const int speed : {1, 2})
    {
        SCOPED_TRACE("speed " + std::to_string(speed));
        touches.clear();
        SessionPlayerComponent player;
        player.Play(session, static_cast<float>(speed));

        const int framesUntilEnd = (FramesBeforeDrag + FramesOfDrag) / speed;
        constexpr int tolerance = 3; // The drag may end some frames earlier or later than in the recording.
        test.Step(framesUntilEnd - tolerance);
        EXPECT_EQ(touches.size(), 1u) << "The drag has begun, but not ended.";
        test.Step(2 * tolerance);
        ASSERT_EQ(touches.size(), 2u) << "The drag has ended.";
        for (size_t i = 0; i < touches.size(); ++i)
        {
            EXPECT_NEAR(touches[i].x, recorded[i].x, 0.1);
            EXPECT_NEAR(touches[i].y, recorded[i].y, 0.1);
        }
    }
}

TEST(SessionPlayerTest, EndsAfterTheLastGesture)
{
    Host::Testing::TestStage test;
    const auto session = RecordDrag(test);
    for (const int speed : {1, 2})
    {
        SCOPED_TRACE("speed " + std::to_string(speed));
        SessionPlayerComponent player;
        int stops = 0;
        player.OnStop.Add([&] { ++stops; });
        player.Play(session, static_cast<float>(speed));

        const int framesUntilEnd = (FramesBeforeDrag + FramesOfDrag) / speed;
        constexpr int tolerance = 3; // The drag may end some frames earlier or later than in the recording.
        test.Step(framesUntilEnd - tolerance);
        EXPECT_EQ(stops, 0) << "The drag has not ended.";
        EXPECT_EQ(test.frames.Scale().BaseValue(), speed);

        test.Step(2 * tolerance);
        EXPECT_EQ(stops, 1);
        EXPECT_EQ(test.frames.Scale().BaseValue(), 1) << "The game gets its own speed back.";
    }
}

// A TapGuard can refuse a tap that comes too soon after another one. So a replay must keep the pauses between taps.
TEST(SessionPlayerTest, TapsKeepTheirPauses)
{
    Host::Testing::TestStage test;
    const auto session = RecordTwoTaps(test);
    constexpr double recordedPause = 1; // seconds before each of the two taps
    for (const int speed : {1, 2})
    {
        SCOPED_TRACE("speed " + std::to_string(speed));

        // A real press before the replay. The window system may use another clock, which shows a much later time than
        // the clock of the replay.
        test.input.AddPress({}, /*time=*/1e6);
        SessionPlayerComponent player;
        player.Play(session, static_cast<float>(speed));
        EXPECT_NEAR(StepUntilPress(test), FramesPerSecond / speed, 1);
        EXPECT_GT(test.input.LastPress().pause, recordedPause)
            << "This is the time since the real press. If it is short, a TapGuard refuses the first tap.";

        EXPECT_NEAR(StepUntilPress(test), FramesPerSecond / speed, 1);
        EXPECT_NEAR(test.input.LastPress().pause, recordedPause, 0.05)
            << "A faster replay must not shorten the reported pause.";
    }
}

TEST(SessionPlayerTest, ATouchStopsTheReplay)
{
    Host::Testing::TestStage test;
    const auto session = RecordDrag(test);
    SessionPlayerComponent player;
    int stops = 0;
    player.OnStop.Add([&] { ++stops; });
    player.Play(session, 1);
    test.Step(FramesBeforeDrag + 5); // The drag is now in progress.
    EXPECT_EQ(stops, 0);
    test.Press({500, 500});
    test.Step();
    EXPECT_EQ(stops, 1);
    test.Release({500, 500});
}

}

}
