#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/Timelines/Director.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

class Witness : public QObject
{
    Q_OBJECT

public:
    int calls = 0;

    Q_INVOKABLE void OnSignal() { ++calls; }
};

struct DirectorTest : testing::Test
{
    TestStage test;

    // A director "director" in a scene with an item "ball".
    Director& Load(const char* director)
    {
        scene = &test.Load<SceneObject>((std::string("import Host.Qt\nimport QtQuick\nSceneObject {"
                                                     "SceneObject { id: ball; objectName: 'ball' }\n") +
                                         director + "}")
                                            .c_str());
        ball = scene->findChild<SceneObject*>("ball");
        return *scene->Find<Director>();
    }

    SceneObject* scene = nullptr;
    SceneObject* ball = nullptr;
};

TEST_F(DirectorTest, PlaysToItsEndAndReportsEachStep)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    std::string events;
    director.OnPlayed.Add([&] { events += "played "; });
    director.OnPaused.Add([&] { events += "paused "; });
    director.OnStopped.Add([&] { events += "stopped "; });

    director.PlayFromStart();
    test.Step(30);
    EXPECT_NEAR(ball->x(), 50, 0.01);
    director.Pause();
    test.Step(10);
    EXPECT_NEAR(ball->x(), 50, 0.01);
    director.Play();
    test.Step(31);
    EXPECT_EQ(ball->x(), 100);
    EXPECT_FALSE(director.IsPlaying());
    EXPECT_EQ(events, "played paused played stopped ");
}

TEST_F(DirectorTest, EndsAsItIsTold)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [[0, 0, 100], [1, 100, 100]] }
    } })");
    const std::tuple<Director::EndMode, double, bool> cases[] = {
        {Director::None, 100, false},
        {Director::Hold, 100, true},
        {Director::Loop, 50, true},
    };
    for (const auto& [mode, x, isPlaying] : cases)
    {
        director.endMode = mode;
        director.PlayFromStart();
        test.Step(90);
        EXPECT_NEAR(ball->x(), x, 0.01) << mode;
        EXPECT_EQ(director.IsPlaying(), isPlaying) << mode;
        director.Stop();
    }
}

TEST_F(DirectorTest, SignalsComeOncePerPassHoweverLongTheFrame)
{
    Director& director = Load(R"(Director { endMode: Director.Loop; asset: Timeline {
        duration: 0.1
        SignalTrack { name: "Signals"; Signal { start: 0; method: "OnSignal" } Signal { start: 0.05; method: "OnSignal" } }
    } })");
    Witness witness;
    director.SetBinding("Signals", &witness);

    director.PlayFromStart();
    test.Step(1);
    EXPECT_EQ(witness.calls, 1);
    test.frames.Step(0.08);
    EXPECT_EQ(witness.calls, 2);
    test.frames.Step(0.1);
    EXPECT_EQ(witness.calls, 4) << "it passed the end and both again";

    director.Stop();
    director.PlayInstant();
    EXPECT_EQ(witness.calls, 4) << "only looking at a moment passes nothing";
}

}

#include "DirectorTests.moc"
