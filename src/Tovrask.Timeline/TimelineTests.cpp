#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Timeline/TimelineBookmark.h"
#include "Tovrask.Timeline/TimelineEntry.h"
#include "Tovrask.Timeline/TransformTracks.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <gtest/gtest.h>

namespace Tovrask::Timeline
{

namespace
{

struct TimelineTest : testing::Test
{
    Host::Testing::TestStage test;
    Host::SceneObject* scene = nullptr;

    // Loads a scene with this content, a card at (100, 200) and a slot at (400, 500), both 40 x 60 in size. Returns the
    // scene's first director.
    Host::Director& Load(const std::string& content)
    {
        scene = &test.Load<Host::SceneObject>(("import Host.Qt\nimport QtQuick\nimport Tovrask.Timeline\nSceneObject {"
                                               "SceneObject { id: card; x: 100; y: 200; width: 40; height: 60 }"
                                               "SceneObject { id: slot; x: 400; y: 500; width: 40; height: 60 }" +
                                               content + "}")
                                                  .c_str());
        card = static_cast<Host::SceneObject*>(scene->childItems().front());
        slot = static_cast<Host::SceneObject*>(scene->childItems()[1]);
        return *scene->Find<Host::Director>();
    }

    Host::SceneObject* card = nullptr;
    Host::SceneObject* slot = nullptr;
};

TEST_F(TimelineTest, AValueFollowsATimeline)
{
    Host::Director& director = Load(R"(Director { asset: Timeline {
        TweenValueTrack { name: "Fill"; TweenValueTrackClip { duration: 0.5; interpolationCurve: [[0, 0, 2], [1, 1.2, 0]] } }
    } })");
    std::vector<float> seen;
    const auto older = GetTweenTrack<float>(director, "Fill", [&](float) { FAIL(); });
    const auto value = GetTweenTrack<float>(director, "Fill", [&](float amount) { seen.push_back(amount); });
    value->StartValue = 100;
    value->FinalValue = 200;

    director.PlayFromStart();
    test.Step(60);
    ASSERT_EQ(seen.size(), 30u);
    EXPECT_GT(seen.front(), 100);
    EXPECT_FLOAT_EQ(seen.back(), 220) << "the curve ends above 1";
}

TEST_F(TimelineTest, MovesBetweenObjectsAndBack)
{
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        TweenPositionTrack {
            name: "Shuffle"; target: card
            PositionTweenClip { name: "Move"; duration: 0.5; yExtrapolation: [0, 0, 0.5, -100, 1, 0] }
            PositionOffsetClip { start: 0.5; duration: 0.5; offset: Qt.vector3d(0, 10, 0) }
        }
    } })");
    director.GetClip<PositionTweenClip>("Shuffle", "Move")->to = slot;
    director.PlayFromStart();
    test.Step(15);
    EXPECT_NEAR(card->x(), 250, 0.01);
    EXPECT_NEAR(card->y(), 250, 0.01) << "The card moves in an arc.";
    test.Step(45);
    EXPECT_NEAR(card->x(), 400, 0.01);
    EXPECT_NEAR(card->y(), 510, 0.01) << "The second clip continues from the end of the first.";
    director.Stop();
    EXPECT_EQ(card->position(), QPointF(100, 200));
}

TEST_F(TimelineTest, TurnsAndStretches)
{
    Host::Director& director = Load(R"(
        Director { endMode: Director.Hold; asset: Timeline {
            RotationTrack {
                target: card; extrapolateBehaviour: RotationTrack.Hold
                RotationTweenClip { startRotation: Qt.vector3d(0, 0, 350); endRotation: Qt.vector3d(0, 0, 10) }
            }
            RotationTrack { target: slot; RotationAroundAxisClip { angle: 60; axis: Qt.vector3d(0, 1, 0) } }
            TweenScaleTrack { target: slot; ScaleTweenClip { startScale: Qt.vector3d(1, 1, 1); endScale: Qt.vector3d(2, 1, 1) } }
        } })");
    director.PlayFromStart();
    test.Step(30);
    EXPECT_NEAR(std::abs(card->rotation()), 180, 0.01) << "The card turns the long way round.";
    test.Step(30);
    const QRectF turned = slot->mapRectToScene({0, 0, 40, 60});
    EXPECT_NEAR(turned.width(), 40, 0.1) << "twice as wide, but turned away by 60 degrees";
    EXPECT_NEAR(turned.height(), 60, 0.1);
    EXPECT_NEAR(turned.center().x(), 420, 0.1);

    director.Stop();
    EXPECT_NEAR(card->rotation(), 10, 0.01);
    EXPECT_NEAR(slot->mapRectToScene({0, 0, 40, 60}).width(), 40, 0.01);
    EXPECT_EQ(slot->scale(), 1);
}

TEST_F(TimelineTest, StretchesARotatedObjectAlongItsOwnAxes)
{
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        TweenScaleTrack { target: card; ScaleTweenClip { startScale: Qt.vector3d(1, 1, 1); endScale: Qt.vector3d(2, 1, 1) } }
    } })");
    card->setRotation(90);
    director.PlayFromStart();
    test.Step(60);
    const QRectF rotated = card->mapRectToScene({0, 0, 40, 60});
    EXPECT_NEAR(rotated.width(), 60, 0.1);
    EXPECT_NEAR(rotated.height(), 80, 0.1);
}

TEST_F(TimelineTest, TurnsBackFromWhereItWasTheLongWay)
{
    Host::Director& director = Load(R"(Director { asset: Timeline {
        RotationTrack { target: card; RotationTweenClip { useStartRotation: false } }
    } })");
    card->setRotation(-10);
    director.PlayFromStart();
    test.Step(30);
    EXPECT_NEAR(card->rotation(), 175, 0.01) << "from 350 to 0";
}

TEST_F(TimelineTest, PlaysSectionBySection)
{
    Host::Director& director = Load(R"(Director {
        TimelineBookmarkComponent { }
        asset: Timeline {
            duration: 3
            BookmarkTrack {
                TimelineBookmark { name: "Trophies"; start: 0.5 }
                TimelineBookmark { name: "TrophiesEnd"; start: 1.01 }
                TimelineBookmark { name: "StandingsEnd"; start: 2 }
            }
            PropertyTrack { target: card; property: "x"; keys: [[0, 0, 100], [3, 300, 100]] }
        } })");
    auto& bookmarks = *director.Find<TimelineBookmarkComponent>();
    std::string reached;
    bookmarks.OnReachBookmark.Add(
        [&](const TimelineBookmark* bookmark) { reached += bookmark->name.toStdString() + " "; });

    bookmarks.Play("Trophies");
    test.Step(100);
    EXPECT_TRUE(director.IsPaused());
    EXPECT_NEAR(card->x(), 101, 0.01) << "The timeline stops exactly at the bookmark.";
    EXPECT_EQ(reached, "TrophiesEnd ");

    bookmarks.Play("TrophiesEnd");
    test.Step(10);
    EXPECT_TRUE(director.IsPlaying());
    test.Step(100);
    EXPECT_EQ(reached, "TrophiesEnd StandingsEnd ");
    director.Play();
    test.Step(100);
    EXPECT_FALSE(director.IsPlaying() || director.IsPaused()) << "The timeline has played to its end.";
    EXPECT_THROW(bookmarks.Play("Nowhere"), ArgumentException);
}

TEST_F(TimelineTest, LoopsAndPausesWhereItsClipsSaySo)
{
    Host::Director& looping = Load(R"(Director { asset: Timeline {
        duration: 1
        LoopTrack { LoopTrackClip { start: 0.2; duration: 0.3; repeat: 2 } }
    } })");
    looping.PlayFromStart();
    int frames = 0;
    for (; looping.IsPlaying() && frames < 1000; ++frames)
        test.Step();
    EXPECT_NEAR(frames, 60 + 2 * 17, 2) << "Each jump happens just before the end.";

    Host::Director& pausing = Load(R"(Director { asset: Timeline {
        PlayableTrack { PauseTimelineAsset { start: 0.5; duration: 0.2 } }
    } })");
    pausing.PlayFromStart();
    test.Step(100);
    EXPECT_TRUE(pausing.IsPaused());
    EXPECT_NEAR(pausing.Time(), 0.5, 0.02);
    pausing.Play();
    test.Step(100);
    EXPECT_FALSE(pausing.IsPaused());
}

TEST_F(TimelineTest, RunsAnotherTimelineWithinItself)
{
    Load(R"(
        Director { objectName: "inner"; asset: Timeline { PropertyTrack { target: card; property: "x"; keys: [[0, 0, 10], [10, 100, 10]] } } }
        Director { objectName: "outer"; asset: Timeline {
            duration: 2
            SequenceTrack { name: "Sequence"; SequenceClip { playBackwards: true } }
        } })");
    auto& inner = *scene->findChild<Host::Director*>("inner");
    auto& outer = *scene->findChild<Host::Director*>("outer");
    outer.PlayFromStart();
    test.Step(10);
    EXPECT_EQ(card->x(), 100) << "The track has no target yet.";
    outer.Stop();

    outer.SetBinding("Sequence", &inner);
    outer.PlayFromStart();
    test.Step(15);
    EXPECT_NEAR(card->x(), 75, 0.01);
    outer.Stop();
    EXPECT_FALSE(inner.IsPlaying());
    EXPECT_EQ(inner.clock, Host::Director::Game);
}

TEST_F(TimelineTest, ATimelineWithinAnotherSendsItsSignalsOnceAlsoAfterAPause)
{
    Load(R"(
        SceneObject { id: bell; objectName: "bell"; property int rings; function ring() { ++rings } }
        Director { id: inner; asset: Timeline { duration: 1; SignalTrack { target: bell; Signal { start: 0.5; method: "ring" } } } }
        Director { objectName: "outer"; asset: Timeline { duration: 3; SequenceTrack { target: inner; SequenceClip { duration: 1; holdsAfter: true } } } })");
    auto& outer = *scene->findChild<Host::Director*>("outer");
    outer.PlayFromStart();
    test.Step(100);
    outer.Pause();
    outer.Play();
    test.Step(10);
    EXPECT_EQ(scene->findChild<QObject*>("bell")->property("rings"), 1);
}

TEST_F(TimelineTest, AnEffectFollowsAHand)
{
    Host::Director& director = Load(R"(
        WorldObject { localPosition: Qt.vector3d(3, 0, 4); SceneObject { objectName: "hand"; x: 40; y: -85; width: 20; height: 20 } }
        WorldObject { id: effect; objectName: "effect"; Particles { rate: 60 } }
        Director { asset: Timeline {
            AttachedParticleTrack { name: "Hand"; AttachedParticleClip { source: effect; offset: Qt.vector3d(0, 1, 0) } }
        } })");
    director.SetBinding("Hand", scene->findChild<QObject*>("hand"));
    const auto& particles = *scene->Find<Host::Particles>();
    director.PlayFromStart();
    test.Step(30);
    EXPECT_EQ(scene->findChild<Host::WorldObject*>("effect")->Position(), (Host::Vector3{3.5f, 1.75f, 4}));
    EXPECT_GT(particles.Count(), 20);
    test.Step(40);
    EXPECT_EQ(particles.Count(), 0);
}

TEST_F(TimelineTest, LeavesOutTracksAndFixesItsLastPose)
{
    Host::Director& director = Load(R"(
        Director {
            id: show
            TimelinePlaybackComponent {
                behaviourOnStop: TimelinePlaybackComponent.ForceFirstFrame
                behaviourOnDisable: TimelinePlaybackComponent.ForceFirstFrame
            }
            asset: Timeline {
                PropertyTrack { target: card; property: "x"; keys: [0, 5, 1, 100] }
                PropertyTrack { id: fading; target: card; property: "opacity"; keys: [0, 1, 1, 0] }
            }
        }
        property TimelineEntry entry: TimelineEntry { transition: show; muteTracks: [fading] })");
    auto& entry = *scene->property("entry").value<TimelineEntry*>();
    EXPECT_EQ(entry.PlayTimelineEntry(), 1);
    test.Step(30);
    EXPECT_EQ(card->opacity(), 1);
    test.Step(31);
    EXPECT_EQ(card->x(), 5);

    director.PlayFromStart();
    test.Step(30);
    EXPECT_LT(card->opacity(), 1) << "Later runs play the whole timeline.";

    director.Find<TimelinePlaybackComponent>()->SetActive(false);
    test.Step(10);
    EXPECT_EQ(card->x(), 5) << "The timeline does not continue.";
    EXPECT_EQ(TimelineEntry().PlayTimelineEntry(), 0) << "a screen without a timeline changes at once";
}

}

}
