#include "Host.Qt/Timelines/Director.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/World/WorldObject.h"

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
    int amount = 0;

    Q_INVOKABLE void OnSignal() { ++calls; }
    Q_INVOKABLE void SetAmount(int changed) { amount = changed; }
};

struct DirectorTest : testing::Test
{
    TestStage test;

    // Loads a scene with this director and an item "ball". Returns the director.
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

    director.PlayFromStart();
    scene->SetActive(false);
    EXPECT_EQ(events, "played paused played stopped played stopped ")
        << "The director stops when its object is deactivated.";
    director.PlayFromStart();
    EXPECT_FALSE(director.IsPlaying());
}

TEST_F(DirectorTest, EndsAsItIsTold)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [[0, 0, 100], [1, 100, 100]] }
    } })");
    const std::tuple<Director::EndMode, double, bool> cases[] = {
        {Director::None, 100, false},
        {Director::Hold, 100, true},
        {Director::Rest, 100, false},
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

TEST_F(DirectorTest, MovesNumbersColorsAndPlaces)
{
    Director& director = Load(R"(
        WorldObject { id: hero; objectName: "hero" }
        Rectangle { id: light; objectName: "light" }
        Director { endMode: Director.Hold; asset: Timeline {
            PropertyTrack { target: hero; property: "localPosition"; keys: [0, Qt.vector3d(0, 1, 2), 1, Qt.vector3d(4, 1, 0)] }
            PropertyTrack { target: light; property: "color"; keys: [0, "red", 1, "#00ff0000"] }
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 50, 1, 100] }
        } })");
    ball->setX(7);
    director.PlayFromStart();
    test.Step(30);
    EXPECT_EQ(scene->findChild<WorldObject*>("hero")->LocalPosition(), (Vector3{2, 1, 1}));
    EXPECT_NEAR(scene->findChild<QQuickItem*>("light")->property("color").value<QColor>().alphaF(), 0.5, 0.01);

    director.PlayFromStart(true);
    test.Step(30);
    director.Stop();
    EXPECT_EQ(ball->x(), 7) << "the value from before the interrupted run";
}

TEST_F(DirectorTest, TwoTimelinesThatMoveTheSameThingPutItBackWhereNeitherHadMovedIt)
{
    Director& leap = Load(R"(
        Director { asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 100, 1, 200] }
        } }
        Director { objectName: "blow"; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 50, 0.2, 60] }
        } })");
    Director& blow = *scene->findChild<Director*>("blow");
    ball->setX(7);
    leap.PlayFromStart();
    test.Step(10);
    blow.PlayFromStart();
    test.Step(90);
    EXPECT_EQ(ball->x(), 7);

    blow.PlayFromStart();
    test.Step(30);
    EXPECT_EQ(ball->x(), 7) << "A later run does not restore a value of the other timeline.";
}

TEST_F(DirectorTest, WhatIsAddedAddsUpWithOtherMovementsInAnyOrder)
{
    Director& blow = Load(R"(
        Director { asset: Timeline {
            PropertyTrack { target: ball; property: "x"; adds: true; keys: [0, 17, 1, 17] }
        } }
        Director { objectName: "leap"; endMode: Director.Hold; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 100, 1, 100] }
        } }
        Director { objectName: "shove"; endMode: Director.Hold; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; adds: true; keys: [0, 2, 1, 2] }
        } })");
    Director& leap = *scene->findChild<Director*>("leap");
    Director& shove = *scene->findChild<Director*>("shove");
    ball->setX(7);
    shove.PlayFromStart();
    blow.PlayFromStart();
    test.Step(10);
    EXPECT_FLOAT_EQ(ball->x(), 7 + 10 - 5);
    leap.PlayFromStart();
    test.Step(10);
    EXPECT_FLOAT_EQ(ball->x(), 100 + 10 - 5);
    test.Step(60);
    EXPECT_FLOAT_EQ(ball->x(), 100 - 5) << "The blow has ended, so its part is gone.";
    leap.Stop();
    EXPECT_FLOAT_EQ(ball->x(), 7 - 5);
    shove.Stop();
    EXPECT_FLOAT_EQ(ball->x(), 7);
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
    EXPECT_EQ(witness.calls, 4) << "The loop began again and sent both signals again.";

    director.Stop();
    director.PlayInstant();
    EXPECT_EQ(witness.calls, 4) << "PlayInstant shows a moment and sends no signals.";
}

TEST_F(DirectorTest, SignalsThatCodeWaitsForComeWithTheEndAtTheLatest)
{
    const std::tuple<const char*, const char*, int, int> cases[] = {
        {"sent in time", "Signal { start: 0.1; method: 'OnSignal' }", 1, 1},
        {"not sent at all", "", 0, 1},
        {"the timeline is stopped before", "Signal { start: 0.9; method: 'OnSignal' }", 0, 1},
    };
    for (const auto& [name, signal, inTime, atTheEnd] : cases)
    {
        Witness witness;
        Director& director = Load(("Director { asset: Timeline { duration: 1; SignalTrack { name: 'Signals'; " +
                                   std::string(signal) + " } } }")
                                      .c_str());
        director.SetBinding("Signals", &witness);
        director.MustHave().Signal(witness, "OnSignal");
        for (int run = 1; run <= 2; ++run)
        {
            witness.calls = 0;
            director.PlayFromStart();
            test.Step(30);
            EXPECT_EQ(witness.calls, inTime) << name << ", run " << run;
            director.Stop();
            EXPECT_EQ(witness.calls, atTheEnd) << name << ", run " << run;
        }
        director.PlayFromStart();
        witness.calls = 0;
        scene->Destroy();
        EXPECT_EQ(witness.calls, 0) << name << ": no code waits for the signal any more";
    }
}

TEST_F(DirectorTest, TellsWhatCodeMissesInATimeline)
{
    const std::pair<const char*, const char*> cases[] = {
        {"Timeline { PropertyTrack { name: 'Camera' } SignalTrack { target: ball; Signal { method: 'forceActiveFocus' "
         "} } }",
            ""},
        {"Timeline { SignalTrack { target: ball; Signal { method: 'forceActiveFocus' } } }",
            "The code needs the track \"Camera\"."},
        {"Timeline { PropertyTrack { name: 'Camera' } }", "The code waits for the signal forceActiveFocus."},
        {"Timeline { PropertyTrack { name: 'Camera' } SignalTrack { target: ball; Signal { method: 'forceActiveFocus' "
         "} "
         "Signal { method: 'fly' } } }",
            "The target of a signal has no method fly."},
    };
    for (const auto& [timeline, expected] : cases)
    {
        Director& director = Load((std::string("Director { asset: ") + timeline + " }").c_str());
        director.MustHave().Track("Camera");
        director.MustHave().Signal(*ball, "forceActiveFocus");
        std::string faults;
        for (const std::string& fault : director.MustHave().Faults(director))
            faults += fault;
        EXPECT_EQ(faults, expected) << timeline;
    }
}

TEST_F(DirectorTest, MutedTracksAreLeftOutFromTheNextRebuildOn)
{
    Director& director = Load(R"(Director { asset: Timeline {
        name: "Test"
        GroupTrack {
            name: "Move"
            target: ball
            PropertyTrack { property: "x"; keys: [0, 0, 1, 100] }
        }
        PropertyTrack { name: "Fade"; target: ball; property: "opacity"; keys: [0, 1, 1, 0] }
    } })");
    director.PlayFromStart();
    director.MuteTrack("Move");
    test.Step(30);
    EXPECT_NEAR(ball->x(), 50, 0.01);

    director.PlayFromStart(true);
    director.UnmuteTrack("Move");
    test.Step(6);
    EXPECT_NEAR(ball->x(), 50, 0.01);
    EXPECT_GT(ball->opacity(), 0.9);

    director.MuteTrackInstance("Fade");
    test.Step(54);
    EXPECT_GT(ball->opacity(), 0.9);
    EXPECT_THROW(director.GetTrack<GroupTrack>("Fade"), Base::InvalidCastException);
    EXPECT_THROW(director.GetTrack<Track>("Nowhere"), Base::ArgumentNullException);
}

TEST_F(DirectorTest, SwitchesObjectsAndValuesForAWhile)
{
    Director& director = Load(R"(Director { asset: Timeline {
        ActiveTrack { target: ball; afterwards: ActiveTrack.Revert; Clip { start: 0.1; duration: 0.1 } }
        ChangeTrack { target: ball; property: "z"; ChangeClip { duration: 0.1; value: 7 } }
    } })");
    director.endMode = Director::Hold;
    director.PlayFromStart();
    std::string seen;
    for (int i = 0; i < 4; ++i)
    {
        test.Step(i == 0 ? 3 : 6);
        seen += (ball->IsActive() ? "on " : "off ") + std::to_string(int(ball->z())) + ", ";
    }
    EXPECT_EQ(seen, "off 7, on 0, on 0, on 0, ") << "The values of the last moment are kept.";

    director.SetTime(0.05);
    test.Step(1);
    EXPECT_FALSE(ball->IsActive());
    director.Stop();
    EXPECT_TRUE(ball->IsActive());
    EXPECT_EQ(ball->z(), 0);
}

TEST_F(DirectorTest, DrivesOthersWithItsOwnTime)
{
    Load(R"(
        Director { objectName: "inner"; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; keys: [[0, 0, 100], [1, 100, 100]] }
            SignalTrack { name: "Signals"; Signal { method: "OnSignal" } Signal { start: 0.2; method: "SetAmount"; argument: 5 } }
        } }
        Director { objectName: "outer"; asset: Timeline {
            ControlTrack { name: "Control"; ControlClip { start: 0.5; duration: 0.5 } }
        } })");
    auto& inner = *scene->findChild<Director*>("inner");
    auto& outer = *scene->findChild<Director*>("outer");
    Witness witness;
    inner.SetBinding("Signals", &witness);
    outer.SetBinding("Control", &inner);

    outer.PlayFromStart();
    test.Step(29);
    EXPECT_FALSE(inner.IsPlaying());
    test.Step(16);
    EXPECT_NEAR(ball->x(), 25, 0.01);
    EXPECT_EQ(witness.calls, 1);
    EXPECT_EQ(witness.amount, 5);
    outer.Pause();
    test.Step(5);
    EXPECT_NEAR(ball->x(), 25, 0.01);
    outer.Stop();
    EXPECT_FALSE(inner.IsPlaying());

    outer.PauseAt(0.7);
    outer.SetBinding("Control", ball);
    for (const double time : {0.0, 0.7})
        outer.PauseAt(time); // The ball has no time to set, which must not crash.
}

TEST_F(DirectorTest, OneBrokenTrackIsReportedOnceAndLeftOut)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "colour"; keys: [0, 0, 1, 100] }
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    int reports = 0;
    const Base::Reporter before = Base::SetReporter([&](const std::exception_ptr&) { ++reports; });
    director.PlayFromStart();
    test.Step(30);
    Base::SetReporter(before);
    EXPECT_EQ(reports, 1);
    EXPECT_NEAR(ball->x(), 50, 0.01);
}

TEST_F(DirectorTest, MayBeStoppedAndDestroyedByWhatItPlays)
{
    Director& director = Load(R"(Director { asset: Timeline {
        SignalTrack { target: ball; Signal { start: 0.1; method: "deleteLater" } }
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    director.OnStopped.Add([&] { director.Destroy(); });
    director.PlayFromStart();
    test.Step(100);
    EXPECT_EQ(scene->Find<Director>(), nullptr);
}

}

#include "DirectorTests.moc"
