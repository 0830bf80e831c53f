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

struct SequenceBuilderTest : SequenceTest
{
    Host::Director& halfSecondTimeline = *Load("Director { asset: Timeline { duration: 0.5 } }").Find<Host::Director>();
    SequenceBuilder sequence;
    std::vector<std::string> events;

    SequenceBuilderTest()
    {
        halfSecondTimeline.OnPlayed.Add([this] { events.push_back("timeline starts"); });
        sequence.OnComplete.Add([this] { events.push_back("sequence is complete"); });
    }

    void AppendCallback()
    {
        sequence.AppendCallback([this] { events.push_back("callback"); });
    }
};

struct SequenceListTest : SequenceTest
{
    std::vector<Host::Director*> rows;
    Host::Director* list = nullptr;

    // Loads a list of three rows. Each row has a timeline that takes one second and moves the row from x = 0 to x = 1.
    void LoadList(const std::string& track, const std::string& clip)
    {
        std::string timelines;
        for (const std::string id : {"first", "second", "third"})
            timelines += "Director { id: " + id + R"(
                asset: Timeline { PropertyTrack { target: )" +
                         id + R"(; property: "x"; keys: [[0, 0, 1], [1, 1, 1]] } } })";
        auto& scene = Load(timelines + R"(
            TimelineSequenceListComponent { id: rows }
            Director { objectName: "list"; asset: Timeline { SequenceListTrack { target: rows; )" +
                           track + "; SequenceListClip { " + clip + " } } } }");
        list = scene.findChild<Host::Director*>("list");
        rows = scene.FindAll<Host::Director>();
        std::erase(rows, list);
        for (Host::Director* row : rows)
            scene.Find<TimelineSequenceListComponent>()->Directors.emplace_back(row);
    }
};

}

TEST_F(SequenceBuilderTest, RunsItsStepsOneAfterAnother)
{
    AppendCallback();
    sequence.Append(halfSecondTimeline, /*mustAwait=*/true);
    sequence.AppendDelay(0.25f);
    sequence.Append(halfSecondTimeline, /*mustAwait=*/false);

    sequence.PlayAnimationsAsync();
    const std::vector<std::string> firstEvents{"callback", "timeline starts"};
    EXPECT_EQ(events, firstEvents);
    test.PassSeconds(0.7);
    EXPECT_EQ(events, firstEvents) << "The first timeline and the delay take 0.75 seconds.";

    events.clear();
    test.PassSeconds(0.2);
    EXPECT_EQ(events, (std::vector<std::string>{"timeline starts", "sequence is complete"}))
        << "The sequence does not wait for the second timeline.";
}

TEST_F(SequenceBuilderTest, StopPreventsTheNextSteps)
{
    sequence.Append(halfSecondTimeline, /*mustAwait=*/true);
    AppendCallback();
    sequence.Append(halfSecondTimeline, /*mustAwait=*/false);

    sequence.PlayAnimationsAsync();
    test.PassSeconds(0.2);
    sequence.Stop();
    test.PassSeconds(2);
    EXPECT_EQ(events, std::vector<std::string>{"timeline starts"}) << "Only the first step has started.";
}

TEST_F(SequenceBuilderTest, CanStartAgainAfterStop)
{
    sequence.Append(halfSecondTimeline, /*mustAwait=*/true);
    sequence.PlayAnimationsAsync();
    test.PassSeconds(0.2);
    sequence.Stop();
    test.PassSeconds(0.5); // Stop does not end the timeline that is already playing. Now it has ended.
    events.clear();

    sequence.PlayAnimationsAsync();
    test.PassSeconds(0.6);
    EXPECT_EQ(events, (std::vector<std::string>{"timeline starts", "sequence is complete"}));
}

TEST_F(SequenceListTest, RowsStartOneAfterAnother)
{
    struct Case
    {
        const char* reason;
        const char* track;
        const char* clip;
        std::vector<double> positions; // of the rows after 1.25 seconds; each row moves from 0 to 1
    };
    const Case cases[] = {
        {"The rows start every 0.5 seconds. Each row takes 2 seconds: the clip without the three delays.",
            "sequenceDelay: 0.5", "duration: 3.5", {1.25 / 2, 0.75 / 2, 0.25 / 2}},
        {"The rows keep their length of one second, and the last row ends with the clip.", "useDynamicDelay: true",
            "duration: 2", {1, 0.75, 0.25}},
    };
    for (const auto& [reason, track, clip, positions] : cases)
    {
        LoadList(track, clip);
        ASSERT_EQ(rows.size(), positions.size());
        list->PlayFromStart();
        test.PassSeconds(1.25);
        for (size_t i = 0; i < positions.size(); ++i)
            EXPECT_NEAR(rows[i]->x(), positions[i], 0.001) << "Row " << i << ": " << reason;
    }
}

TEST_F(SequenceListTest, RowsStopWithTheirList)
{
    const std::pair<const char*, const char*> tracks[] = {
        {"a fixed delay between the rows", "sequenceDelay: 0.5"},
        {"a delay that depends on the length of the clip", "useDynamicDelay: true"},
    };
    for (const auto& [name, track] : tracks)
    {
        SCOPED_TRACE(name);
        LoadList(track, "duration: 3");
        list->PlayFromStart();
        test.PassSeconds(0.5);
        for (const Host::Director* row : rows)
            EXPECT_TRUE(row->IsPlaying()) << "A row that waits for its turn also counts as playing.";
        list->Stop();
        for (const Host::Director* row : rows)
        {
            EXPECT_FALSE(row->IsPlaying());
            EXPECT_FALSE(row->IsPaused()) << "The row must be stopped, not paused.";
        }
    }
}

TEST_F(SequenceTest, LongFramesPlayInnerTimelinesToTheirEnd)
{
    const std::pair<const char*, std::string> tracks[] = {
        {"one inner timeline", "SequenceTrack { target: inner; SequenceClip { duration: 1 } }"},
        {"a list of inner timelines",
            "SequenceListTrack { target: list; useDynamicDelay: true; SequenceListClip { duration: 1 } }"},
    };
    for (const auto& [name, track] : tracks)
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
        outer.speed = 7; // Each frame takes 7/60 seconds, so no frame falls exactly on the end of the clip.
        outer.PlayFromStart();
        test.PassSeconds(0.2); // 1.4 seconds of the timeline
        EXPECT_EQ(inner->x(), 1) << name;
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
    test.PassSeconds(0.5);
    EXPECT_FLOAT_EQ(scale.Effective(), SpeedOfClip);
    test.PassSeconds(0.6);
    EXPECT_FLOAT_EQ(scale.Effective(), ChosenSpeed) << "The clip has ended.";

    director.PlayFromStart();
    test.PassSeconds(0.5);
    director.Stop();
    EXPECT_FLOAT_EQ(scale.Effective(), ChosenSpeed) << "The timeline was stopped during the clip.";
}

}
