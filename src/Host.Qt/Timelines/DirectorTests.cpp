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
    Director& Load(const std::string& director)
    {
        const std::string source =
            "import Host.Qt\nimport QtQuick\nSceneObject {"
            "SceneObject { id: ball; objectName: 'ball' }\n" +
            director + "}";
        scene = &test.Load<SceneObject>(source.c_str());
        ball = scene->findChild<SceneObject*>("ball");
        return *scene->Find<Director>();
    }

    void PassSeconds(double seconds) { test.Step(qRound(seconds * 60)); }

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
    PassSeconds(0.5);
    EXPECT_NEAR(ball->x(), 50, 0.01);
    director.Pause();
    PassSeconds(0.2);
    EXPECT_NEAR(ball->x(), 50, 0.01) << "The ball rests during the pause.";
    director.Play();
    PassSeconds(0.5);
    EXPECT_EQ(ball->x(), 100);
    EXPECT_FALSE(director.IsPlaying());
    EXPECT_EQ(events, "played paused played stopped ");
}

TEST_F(DirectorTest, PlaysOnlyWhileItsObjectIsActive)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    int stops = 0;
    director.OnStopped.Add([&] { ++stops; });

    director.PlayFromStart();
    scene->SetActive(false);
    EXPECT_EQ(stops, 1);
    director.PlayFromStart();
    EXPECT_FALSE(director.IsPlaying());
}

// Many views use StopAndReset to hide a part until its animation plays again.
TEST_F(DirectorTest, StopAndResetShowsTheFirstMoment)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    director.PlayFromStart();
    PassSeconds(0.5);
    director.StopAndReset();
    EXPECT_EQ(ball->x(), 0);
    PassSeconds(0.5);
    EXPECT_EQ(ball->x(), 0) << "The director has stopped.";
}

TEST_F(DirectorTest, EndModeAppliesAfterTheLastMoment)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    const std::tuple<const char*, Director::EndMode, double, bool, bool> cases[] = {
        {"stops", Director::None, 100, false, false},
        {"continues to show the last moment", Director::Hold, 100, true, false},
        {"pauses at the last moment", Director::Rest, 100, false, true},
        {"is in the middle of the second round", Director::Loop, 50, true, false},
    };
    for (const auto& [name, mode, x, isPlaying, isPaused] : cases)
    {
        director.endMode = mode;
        director.PlayFromStart();
        PassSeconds(1.5); // one and a half rounds
        EXPECT_NEAR(ball->x(), x, 0.01) << name;
        EXPECT_EQ(director.IsPlaying(), isPlaying) << name;
        EXPECT_EQ(director.IsPaused(), isPaused) << name;
        director.Stop();
    }
}

TEST_F(DirectorTest, MovesNumbersColorsAndPlaces)
{
    Director& director = Load(R"(
        WorldObject { id: hero; objectName: "hero" }
        Rectangle { id: light; objectName: "light" }
        Director { asset: Timeline {
            PropertyTrack { target: hero; property: "localPosition"; keys: [0, Qt.vector3d(0, 1, 2), 1, Qt.vector3d(4, 1, 0)] }
            PropertyTrack { target: light; property: "color"; keys: [0, "red", 1, "#00ff0000"] }
            PropertyTrack { target: ball; property: "x"; keys: [0, 50, 1, 100] }
        } })");
    director.PlayFromStart();
    PassSeconds(0.5); // the middle of the timeline
    EXPECT_EQ(scene->findChild<WorldObject*>("hero")->LocalPosition(), (Vector3{2, 1, 1}));
    EXPECT_NEAR(scene->findChild<QQuickItem*>("light")->property("color").value<QColor>().alphaF(), 0.5, 0.01);
    EXPECT_NEAR(ball->x(), 75, 0.01);
}

TEST_F(DirectorTest, RestoresTheValueFromBeforeAnInterruptedRun)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 50, 1, 100] }
    } })");
    ball->setX(7);
    director.PlayFromStart();
    PassSeconds(0.5);
    director.PlayFromStart(/*rebuilds=*/true); // interrupts the first run
    PassSeconds(0.5);
    director.Stop();
    EXPECT_EQ(ball->x(), 7);
}

TEST_F(DirectorTest, OverlappingTimelinesRestoreTheOriginalValue)
{
    Director& leap = Load(R"(
        Director { asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 100, 1, 200] }
        } }
        Director { objectName: "hit"; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 50, 0.2, 60] }
        } })");
    Director& hit = *scene->findChild<Director*>("hit");
    ball->setX(7);
    leap.PlayFromStart();
    PassSeconds(0.2);
    hit.PlayFromStart(); // ends before the leap
    PassSeconds(1.5);
    EXPECT_EQ(ball->x(), 7) << "the value from before both timelines";

    hit.PlayFromStart();
    PassSeconds(0.5);
    EXPECT_EQ(ball->x(), 7) << "A later run does not restore a value of the other timeline.";
}

TEST_F(DirectorTest, AddedMovementsCombineWithOthers)
{
    // The ball rests at 1000. The leap moves it to 2000, and back when it stops (`resets`). The hit and the push only
    // add the difference between their keys and 1000 (`adds`), wherever the ball is: 30 and 5.
    Director& hit = Load(R"(
        Director { asset: Timeline {
            PropertyTrack { target: ball; property: "x"; adds: true; keys: [0, 1030, 1, 1030] }
        } }
        Director { objectName: "push"; endMode: Director.Hold; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; adds: true; keys: [0, 1005, 1, 1005] }
        } }
        Director { objectName: "leap"; endMode: Director.Hold; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; resets: true; keys: [0, 2000, 1, 2000] }
        } })");
    Director& push = *scene->findChild<Director*>("push");
    Director& leap = *scene->findChild<Director*>("leap");
    ball->setX(1000);

    push.PlayFromStart();
    hit.PlayFromStart();
    PassSeconds(0.2);
    EXPECT_FLOAT_EQ(ball->x(), 1000 + 5 + 30);
    leap.PlayFromStart();
    PassSeconds(0.2);
    EXPECT_FLOAT_EQ(ball->x(), 2000 + 5 + 30);

    PassSeconds(1);
    EXPECT_FLOAT_EQ(ball->x(), 2000 + 5) << "The hit has ended.";
    leap.Stop();
    EXPECT_FLOAT_EQ(ball->x(), 1000 + 5);
    push.Stop();
    EXPECT_FLOAT_EQ(ball->x(), 1000);
}

TEST_F(DirectorTest, SendsEachSignalOncePerRound)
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
    test.frames.Step(0.1); // This frame is as long as a whole round.
    EXPECT_EQ(witness.calls, 4) << "The second round has sent both signals again.";
}

TEST_F(DirectorTest, PlayInstantSendsNoSignals)
{
    Director& director = Load(R"(Director { asset: Timeline {
        duration: 0.1
        SignalTrack { name: "Signals"; Signal { start: 0; method: "OnSignal" } Signal { start: 0.1; method: "OnSignal" } }
    } })");
    Witness witness;
    director.SetBinding("Signals", &witness);
    director.PlayInstant(); // shows the last moment
    EXPECT_EQ(witness.calls, 0);
}

TEST_F(DirectorTest, SendsAwaitedSignalsAtTheLatestWhenItStops)
{
    const std::tuple<const char*, std::string, int> cases[] = {
        {"the signal was sent in time", "Signal { start: 0.1; method: 'OnSignal' }", 1},
        {"the timeline has no such signal", "", 0},
        {"the timeline is stopped before the signal", "Signal { start: 0.9; method: 'OnSignal' }", 0},
    };
    for (const auto& [name, signal, callsBeforeStop] : cases)
    {
        Witness witness;
        Director& director =
            Load("Director { asset: Timeline { duration: 1; SignalTrack { name: 'Signals'; " + signal + " } } }");
        director.SetBinding("Signals", &witness);
        director.MustHave().Signal(witness, "OnSignal"); // declares that code waits for this signal
        for (int run = 1; run <= 2; ++run)
        {
            witness.calls = 0;
            director.Play();
            PassSeconds(0.5);
            EXPECT_EQ(witness.calls, callsBeforeStop) << name << ", run " << run;
            director.Stop();
            EXPECT_EQ(witness.calls, 1) << name << ", run " << run;
        }
    }
}

TEST_F(DirectorTest, SendsNoAwaitedSignalsWhenItIsDestroyed)
{
    const std::pair<const char*, std::string> cases[] = {
        {"the timeline has no such signal", ""},
        {"the director is destroyed before the signal", "Signal { start: 0.9; method: 'OnSignal' }"},
    };
    for (const auto& [name, signal] : cases)
    {
        Witness witness;
        Director& director =
            Load("Director { asset: Timeline { duration: 1; SignalTrack { name: 'Signals'; " + signal + " } } }");
        director.SetBinding("Signals", &witness);
        director.MustHave().Signal(witness, "OnSignal"); // declares that code waits for this signal
        director.PlayFromStart();
        scene->Destroy();
        EXPECT_EQ(witness.calls, 0) << name << ": no code waits for the signal any more";
    }
}

TEST_F(DirectorTest, ReportsMissingPartsOfATimeline)
{
    const std::string camera = "PropertyTrack { name: 'Camera' } ";
    const std::string signal = "SignalTrack { target: ball; Signal { method: 'forceActiveFocus' } } ";
    const std::string wrongSignal = "SignalTrack { target: ball; Signal { method: 'fly' } } ";
    const std::tuple<const char*, std::string, const char*> cases[] = {
        {"nothing is missing", camera + signal, ""},
        {"a missing track", signal, "The code needs the track \"Camera\"."},
        {"a missing signal", camera, "The code waits for the signal forceActiveFocus."},
        {"a signal without its method", camera + signal + wrongSignal, "The target of a signal has no method fly."},
    };
    for (const auto& [name, tracks, expected] : cases)
    {
        Director& director = Load("Director { asset: Timeline { " + tracks + "} }");
        director.MustHave().Track("Camera");
        director.MustHave().Signal(*ball, "forceActiveFocus");
        std::string faults;
        for (const std::string& fault : director.MustHave().Faults(director))
            faults += fault;
        EXPECT_EQ(faults, expected) << name;
    }
}

TEST_F(DirectorTest, MutingATrackCountsFromTheNextRebuild)
{
    Director& director = Load(R"(Director { asset: Timeline {
        GroupTrack {
            name: "Move"
            target: ball
            PropertyTrack { property: "x"; keys: [0, 0, 1, 100] }
        }
        PropertyTrack { target: ball; property: "opacity"; keys: [0, 1, 1, 0] }
    } })");
    director.PlayFromStart();
    director.MuteTrack("Move");
    PassSeconds(0.5);
    EXPECT_NEAR(ball->x(), 50, 0.01) << "The track is not muted yet.";

    director.PlayFromStart(/*rebuilds=*/true);
    director.UnmuteTrack("Move");
    PassSeconds(0.1);
    EXPECT_NEAR(ball->x(), 50, 0.01) << "The track is still muted, so the ball stays where it was.";
    EXPECT_GT(ball->opacity(), 0.9) << "The other track starts again.";
}

TEST_F(DirectorTest, MuteTrackInstanceEndsATrackAtOnce)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { name: "Fade"; target: ball; property: "opacity"; keys: [0, 1, 1, 0] }
    } })");
    director.PlayFromStart();
    PassSeconds(0.1);
    director.MuteTrackInstance("Fade");
    PassSeconds(0.9);
    EXPECT_GT(ball->opacity(), 0.9) << "Otherwise the ball would be invisible now.";
}

TEST_F(DirectorTest, GetTrackRefusesAWrongTypeOrName)
{
    const Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { name: "Fade"; target: ball; property: "opacity"; keys: [0, 1, 1, 0] }
    } })");
    EXPECT_THROW(director.GetTrack<GroupTrack>("Fade"), Base::InvalidCastException);
    EXPECT_THROW(director.GetTrack<Track>("Nowhere"), Base::ArgumentNullException);
}

TEST_F(DirectorTest, AnObjectIsActiveOnlyDuringItsClip)
{
    Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        ActiveTrack { target: ball; afterwards: ActiveTrack.Revert; Clip { start: 0.1; duration: 0.1 } }
    } })");
    director.PlayFromStart();
    PassSeconds(0.05);
    EXPECT_FALSE(ball->IsActive()) << "The clip has not started yet.";
    PassSeconds(0.1);
    EXPECT_TRUE(ball->IsActive());
    PassSeconds(0.2);
    EXPECT_TRUE(ball->IsActive()) << "The director holds the last moment, which belongs to the clip.";

    director.SetTime(0.05); // back to the time before the clip
    test.Step(1);
    EXPECT_FALSE(ball->IsActive());
    director.Stop();
    EXPECT_TRUE(ball->IsActive()) << "The ball was active before the timeline.";
}

TEST_F(DirectorTest, APropertyHasAnotherValueDuringItsClip)
{
    Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        duration: 0.2
        ChangeTrack { target: ball; property: "z"; ChangeClip { duration: 0.1; value: 7 } }
    } })");
    director.PlayFromStart();
    PassSeconds(0.05);
    EXPECT_EQ(ball->z(), 7);
    PassSeconds(0.1);
    EXPECT_EQ(ball->z(), 0) << "The clip has ended.";
    PassSeconds(0.2);
    EXPECT_EQ(ball->z(), 0);

    director.SetTime(0.05); // back to the clip
    test.Step(1);
    EXPECT_EQ(ball->z(), 7);
    director.Stop();
    EXPECT_EQ(ball->z(), 0) << "This was the value before the timeline.";
}

TEST_F(DirectorTest, AControlTrackPlaysAnotherDirector)
{
    // The third number of each key is the slope. So the ball moves at the same speed all the time.
    Load(R"(
        Director { objectName: "inner"; asset: Timeline {
            PropertyTrack { target: ball; property: "x"; keys: [[0, 0, 100], [1, 100, 100]] }
        } }
        Director { objectName: "outer"; asset: Timeline {
            ControlTrack { name: "Control"; ControlClip { start: 0.5; duration: 0.5 } }
        } })");
    auto& inner = *scene->findChild<Director*>("inner");
    auto& outer = *scene->findChild<Director*>("outer");
    outer.SetBinding("Control", &inner);

    outer.PlayFromStart();
    test.Step(29); // one frame less than half a second
    EXPECT_FALSE(inner.IsPlaying()) << "The clip starts after half a second.";
    test.Step(1);
    PassSeconds(0.25);
    EXPECT_NEAR(ball->x(), 25, 0.01) << "The clip started a quarter of a second ago.";

    outer.Pause();
    PassSeconds(0.1);
    EXPECT_NEAR(ball->x(), 25, 0.01) << "The inner director does not go on either.";
    outer.Stop();
    EXPECT_FALSE(inner.IsPlaying());
}

TEST_F(DirectorTest, AnInnerDirectorSendsItsSignals)
{
    Load(R"(
        Director { objectName: "inner"; asset: Timeline {
            duration: 1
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
    PassSeconds(0.5 + 0.25); // The clip starts after half a second, and its second signal comes 0.2 seconds later.
    EXPECT_EQ(witness.calls, 1);
    EXPECT_EQ(witness.amount, 5);
}

TEST_F(DirectorTest, AControlTrackIgnoresTargetsThatCannotPlay)
{
    Load(R"(
        Director { objectName: "inner"; asset: Timeline { duration: 1 } }
        Director { objectName: "outer"; asset: Timeline {
            ControlTrack { name: "Control"; ControlClip { start: 0.5; duration: 0.5 } }
        } })");
    auto& inner = *scene->findChild<Director*>("inner");
    auto& outer = *scene->findChild<Director*>("outer");
    outer.SetBinding("Control", &inner);
    outer.PauseAt(0.7);
    EXPECT_TRUE(inner.IsPlaying());

    outer.SetBinding("Control", ball); // The ball is no director. This must not crash.
    outer.PauseAt(0);                  // ends the clip
    outer.PauseAt(0.7);                // starts the clip again
    EXPECT_FALSE(inner.IsPlaying()) << "The track no longer plays its former target.";
}

TEST_F(DirectorTest, ABrokenTrackIsReportedOnceAndLeftOut)
{
    Director& director = Load(R"(Director { asset: Timeline {
        PropertyTrack { target: ball; property: "missing"; keys: [0, 0, 1, 100] }
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    int reports = 0;
    const Base::Reporter before = Base::SetReporter([&](const std::exception_ptr&) { ++reports; });
    director.PlayFromStart();
    PassSeconds(0.5);
    Base::SetReporter(before);
    EXPECT_EQ(reports, 1);
    EXPECT_NEAR(ball->x(), 50, 0.01) << "The other track still works.";
}

TEST_F(DirectorTest, SignalsAndEventsMayDestroyTheirObjects)
{
    Director& director = Load(R"(Director { asset: Timeline {
        SignalTrack { target: ball; Signal { start: 0.1; method: "deleteLater" } }
        PropertyTrack { target: ball; property: "x"; keys: [0, 0, 1, 100] }
    } })");
    const ScenePointer<SceneObject> pointer = ball;
    director.OnStopped.Add([&] { director.Destroy(); });
    director.PlayFromStart();
    PassSeconds(1.5);
    EXPECT_FALSE(pointer) << "The signal has destroyed the ball.";
    EXPECT_EQ(scene->Find<Director>(), nullptr);
}

}

#include "DirectorTests.moc"
