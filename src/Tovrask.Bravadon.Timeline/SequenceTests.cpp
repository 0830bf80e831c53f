#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Timeline/SequenceBuilder.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Timeline
{

namespace
{

struct SequenceTest : testing::Test
{
    Host::Testing::TestStage test;

    Host::SceneObject& Load(const std::string& content)
    {
        return test.Load<Host::SceneObject>((
            "import Host.Qt\nimport QtQuick\nimport Tovrask.Timeline\nimport Tovrask.Bravadon.Timeline\nSceneObject {" +
            content + "}")
                                                .c_str());
    }
};

TEST_F(SequenceTest, ASequenceRunsStepByStepUntilItIsStopped)
{
    auto& director = *Load("Director { asset: Timeline { duration: 0.5 } }").Find<Host::Director>();
    std::string events;
    director.OnPlayed.Add([&] { events += "play "; });

    SequenceBuilder sequence;
    sequence.OnComplete.Add([&] { events += "complete "; });
    sequence.AppendCallback([&] { events += "call "; });
    sequence.Append(director, true);
    sequence.AppendDelay(0.25f);
    sequence.Append(director, false);

    sequence.PlayAnimationsAsync();
    EXPECT_EQ(events, "call play ");
    test.Step(40);
    EXPECT_EQ(events, "call play ") << "0.5 s and 0.25 s are not over";
    test.Step(10);
    EXPECT_EQ(events, "call play play complete ");

    events.clear();
    sequence.PlayAnimationsAsync();
    test.Step(10);
    sequence.Stop();
    test.Step(100);
    EXPECT_EQ(events, "call ") << "The sequence was stopped during the timeline, so the next part did not start.";
}

TEST_F(SequenceTest, AListOfTimelinesStartsOneAfterTheOther)
{
    std::string rows;
    for (const std::string id : {"first", "second", "third"})
        rows += "Director { id: " + id + R"(
            asset: Timeline { PropertyTrack { target: )" +
                id + R"(; property: "x"; keys: [[0, 0, 1], [1, 1, 1]] } } })";

    // The positions of the rows after one second. The clip takes 2 seconds, and a row's own timeline takes 1 second.
    const std::tuple<const char*, const char*, std::vector<double>> cases[] = {
        {"all rows together last as long as the clip", "sequenceDelay: 0.25", {1 / 1.25, 0.75 / 1.25, 0.5 / 1.25}},
        {"the last ends with the clip", "useDynamicDelay: true", {1, 0.5, 0}},
    };
    for (const auto& [name, timing, expected] : cases)
    {
        auto& scene = Load(rows + R"(
            TimelineSequenceListComponent { id: rows }
            Director { objectName: "all"; asset: Timeline { SequenceListTrack { target: rows; )" +
                           timing + "; SequenceListClip { duration: 2 } } } }");
        auto& list = *scene.Find<TimelineSequenceListComponent>();
        std::vector<Host::Director*> directors = scene.FindAll<Host::Director>();
        directors.pop_back();
        for (Host::Director* director : directors)
            list.Directors.emplace_back(director);

        auto& all = *scene.findChild<Host::Director*>("all");
        all.PlayFromStart();
        test.Step(60);
        for (size_t i = 0; i < expected.size(); ++i)
            EXPECT_NEAR(directors[i]->x(), expected[i], 0.001) << name << " " << i;
        all.Stop();
        EXPECT_FALSE(directors[0]->IsPlaying());
    }
}

TEST_F(SequenceTest, ALongFrameLeavesNoTimelineShortlyBeforeItsEnd)
{
    for (const std::string track : {"SequenceTrack { target: led; SequenceClip { duration: 1 } }",
             "SequenceListTrack { target: rows; useDynamicDelay: true; SequenceListClip { duration: 1 } }"})
    {
        auto& scene = Load(R"(
            Director { id: led; objectName: "led"
                asset: Timeline { PropertyTrack { target: led; property: "x"; keys: [[0, 0, 1], [1, 1, 1]] } } }
            TimelineSequenceListComponent { id: rows }
            Director { objectName: "all"; asset: Timeline { duration: 2; )" +
                           track + "} }");
        auto* led = scene.findChild<Host::Director*>("led");
        scene.Find<TimelineSequenceListComponent>()->Directors.emplace_back(led);
        auto& all = *scene.findChild<Host::Director*>("all");
        all.speed = 7; // At this speed, no frame falls exactly on the end of the clip.
        all.PlayFromStart();
        test.Step(12);
        EXPECT_EQ(led->x(), 1) << track;
    }
}

TEST_F(SequenceTest, TheGameSlowsDownOnlyWhileItsClipLasts)
{
    auto& director = *Load(R"(Director { clock: Director.Unscaled; asset: Timeline {
        duration: 2
        PlayableTrack { TimeScaleTimelineAsset { duration: 1; timescaleWarp: [0, 0.2, 1, 0.2] } }
    } })")
                          .Find<Host::Director>();
    Host::TimeScale& scale = test.frames.Scale();
    scale.SetBaseValue(2.5f);
    director.PlayFromStart();
    test.Step(30);
    EXPECT_FLOAT_EQ(scale.Effective(), 0.2f);
    test.Step(31);
    EXPECT_FLOAT_EQ(scale.Effective(), 2.5f) << "The speed that the player chose is restored.";

    director.PlayFromStart();
    test.Step(30);
    director.Stop();
    EXPECT_FLOAT_EQ(scale.Effective(), 2.5f);
}

}

}
