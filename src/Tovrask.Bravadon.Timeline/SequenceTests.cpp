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

// The steps: a call, a timeline of 0.5 seconds, a pause of 0.25 seconds, and the same timeline again.
struct SequenceBuilderTest : SequenceTest
{
    std::string events;
    SequenceBuilder sequence;

    SequenceBuilderTest()
    {
        auto& director = *Load("Director { asset: Timeline { duration: 0.5 } }").Find<Host::Director>();
        director.OnPlayed.Add([this] { events += "play "; });
        sequence.OnComplete.Add([this] { events += "complete "; });

        sequence.AppendCallback([this] { events += "call "; });
        sequence.Append(director, /*mustAwait=*/true);
        sequence.AppendDelay(0.25f);
        sequence.Append(director, /*mustAwait=*/false);
    }
};

TEST_F(SequenceBuilderTest, RunsItsStepsOneAfterAnother)
{
    sequence.PlayAnimationsAsync();
    EXPECT_EQ(events, "call play ");
    test.Step(40);
    EXPECT_EQ(events, "call play ") << "The timeline and the pause take 45 frames.";
    test.Step(10);
    EXPECT_EQ(events, "call play play complete ") << "The sequence does not wait for the second timeline.";
}

TEST_F(SequenceBuilderTest, StopPreventsTheNextSteps)
{
    sequence.PlayAnimationsAsync();
    test.Step(10);
    sequence.Stop();
    test.Step(100);
    EXPECT_EQ(events, "call play ") << "The sequence was stopped during the first timeline.";

    events.clear();
    sequence.PlayAnimationsAsync();
    EXPECT_EQ(events, "call play ") << "The sequence can start again.";
}

TEST_F(SequenceTest, ListStartsItsTimelinesOneAfterAnother)
{
    // Each timeline takes one second and moves its row from 0 to 1.
    std::string rows;
    for (const std::string id : {"first", "second", "third"})
        rows += "Director { id: " + id + R"(
            asset: Timeline { PropertyTrack { target: )" +
                id + R"(; property: "x"; keys: [[0, 0, 1], [1, 1, 1]] } } })";

    struct Case
    {
        const char* reason;
        const char* track;
        const char* clip;
        std::vector<double> positions; // of the rows after 1.25 seconds
    };
    const Case cases[] = {
        {"The rows start every 0.5 seconds. Each row takes 2 seconds: the clip without the three delays.",
            "sequenceDelay: 0.5", "duration: 3.5", {0.625, 0.375, 0.125}},
        {"The rows keep their length of one second, and the last row ends with the clip.", "useDynamicDelay: true",
            "duration: 2", {1, 0.75, 0.25}},
    };
    for (const auto& [reason, track, clip, positions] : cases)
    {
        auto& scene = Load(rows + R"(
            TimelineSequenceListComponent { id: rows }
            Director { objectName: "all"; asset: Timeline { SequenceListTrack { target: rows; )" +
                           track + "; SequenceListClip { " + clip + " } } } }");
        auto& list = *scene.Find<TimelineSequenceListComponent>();
        std::vector<Host::Director*> directors = scene.FindAll<Host::Director>();
        directors.pop_back(); // the director of the whole list
        for (Host::Director* director : directors)
            list.Directors.emplace_back(director);

        auto& all = *scene.findChild<Host::Director*>("all");
        all.PlayFromStart();
        test.Step(75);
        for (size_t i = 0; i < positions.size(); ++i)
            EXPECT_NEAR(directors[i]->x(), positions[i], 0.001) << "Row " << i << ": " << reason;

        all.Stop();
        EXPECT_FALSE(directors[0]->IsPlaying()) << "The rows stop with the list.";
    }
}

TEST_F(SequenceTest, LongFramesPlayInnerTimelinesToTheirEnd)
{
    for (const std::string track : {"SequenceTrack { target: inner; SequenceClip { duration: 1 } }",
             "SequenceListTrack { target: list; useDynamicDelay: true; SequenceListClip { duration: 1 } }"})
    {
        auto& scene = Load(R"(
            Director { id: inner; objectName: "inner"
                asset: Timeline { PropertyTrack { target: inner; property: "x"; keys: [[0, 0, 1], [1, 1, 1]] } } }
            TimelineSequenceListComponent { id: list }
            Director { objectName: "outer"; asset: Timeline { duration: 2; )" +
                           track + "} }");
        auto* inner = scene.findChild<Host::Director*>("inner");
        scene.Find<TimelineSequenceListComponent>()->Directors.emplace_back(inner);
        auto& outer = *scene.findChild<Host::Director*>("outer");
        outer.speed = 7; // At this speed, no frame falls exactly on the end of the clip.
        outer.PlayFromStart();
        test.Step(12);
        EXPECT_EQ(inner->x(), 1) << track;
    }
}

TEST_F(SequenceTest, ClipSlowsDownTheGameOnlyWhileItPlays)
{
    auto& director = *Load(R"(Director { clock: Director.Unscaled; asset: Timeline {
        duration: 2
        PlayableTrack { TimeScaleTimelineAsset { duration: 1; timescaleWarp: [0, 0.2, 1, 0.2] } }
    } })")
                          .Find<Host::Director>();
    constexpr float ChosenSpeed = 2.5f;
    constexpr float SpeedOfClip = 0.2f;
    Host::TimeScale& scale = test.frames.Scale();
    scale.SetBaseValue(ChosenSpeed);

    director.PlayFromStart();
    test.Step(30);
    EXPECT_FLOAT_EQ(scale.Effective(), SpeedOfClip);
    test.Step(31);
    EXPECT_FLOAT_EQ(scale.Effective(), ChosenSpeed) << "The clip has ended.";

    director.PlayFromStart();
    test.Step(30);
    director.Stop();
    EXPECT_FLOAT_EQ(scale.Effective(), ChosenSpeed) << "The timeline was stopped during the clip.";
}

}

}
