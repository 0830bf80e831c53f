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

// In the templates, a curve is a list of times and values, or a list of keys: [time, value, slope].
struct TimelineTest : testing::Test
{
    Host::Testing::TestStage test;
    Host::SceneObject* scene = nullptr;
    Host::SceneObject* card = nullptr;
    Host::SceneObject* slot = nullptr;

    // Loads a scene with this content, a card at (100, 100) and a slot at (300, 300), both 40 x 60 in size. Returns the
    // scene's first director.
    Host::Director& Load(const std::string& content)
    {
        const std::string text = R"(
            import Host.Qt
            import QtQuick
            import Tovrask.Timeline
            SceneObject {
                SceneObject { id: card; x: 100; y: 100; width: 40; height: 60 }
                SceneObject { id: slot; x: 300; y: 300; width: 40; height: 60 }
            )" + content + "}";
        scene = &test.Load<Host::SceneObject>(text.c_str());
        card = static_cast<Host::SceneObject*>(scene->childItems()[0]);
        slot = static_cast<Host::SceneObject*>(scene->childItems()[1]);
        return *scene->Find<Host::Director>();
    }

    void Wait(double seconds) { test.Step(static_cast<int>(std::lround(seconds * 60))); }
};

TEST_F(TimelineTest, AValueFollowsACurve)
{
    // Each key of the curve has a time, a value and a slope.
    Host::Director& director = Load(R"(Director { asset: Timeline {
        TweenValueTrack {
            name: "Fill"
            TweenValueTrackClip { duration: 0.5; interpolationCurve: [[0, 0, 2], [1, 1.2, 0]] }
        }
    } })");
    std::vector<float> amounts;
    const auto fill = GetTweenTrack<float>(director, "Fill", [&](float amount) { amounts.push_back(amount); });
    fill->StartValue = 100;
    fill->FinalValue = 200;
    director.PlayFromStart();
    Wait(1);
    ASSERT_EQ(amounts.size(), 30u) << "The clip has 30 frames.";
    EXPECT_GT(amounts.front(), 100);
    EXPECT_FLOAT_EQ(amounts[14], 185) << "In the middle, the curve is at 0.85. A straight line would be at 0.6.";
    EXPECT_FLOAT_EQ(amounts.back(), 220) << "The curve ends at 1.2, so it overshoots the final value.";
}

TEST_F(TimelineTest, ATrackChangesOnlyItsNewestValue)
{
    Host::Director& director =
        Load(R"(Director { asset: Timeline { TweenValueTrack { name: "Fill"; TweenValueTrackClip { } } } })");
    bool isOldChanged = false;
    bool isNewChanged = false;
    const auto oldValue = GetTweenTrack<float>(director, "Fill", [&](float) { isOldChanged = true; });
    const auto newValue = GetTweenTrack<float>(director, "Fill", [&](float) { isNewChanged = true; });
    director.PlayFromStart();
    Wait(1);
    EXPECT_FALSE(isOldChanged);
    EXPECT_TRUE(isNewChanged);
}

TEST_F(TimelineTest, MovesToAnotherObjectAndBack)
{
    // The card begins at (100, 100), and the slot lies at (300, 300).
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        TweenPositionTrack {
            name: "Shuffle"; target: card
            PositionTweenClip { name: "Move"; duration: 0.5; yExtrapolation: [0, 0, 0.5, -50, 1, 0] }
            PositionOffsetClip { start: 0.5; duration: 0.5; offset: Qt.vector3d(0, 10, 0) }
        }
    } })");
    director.GetClip<PositionTweenClip>("Shuffle", "Move")->to = slot;
    director.PlayFromStart();
    Wait(0.25);
    EXPECT_NEAR(card->x(), 200, 0.01) << "halfway to the slot";
    EXPECT_NEAR(card->y(), 200 - 50, 0.01) << "The card moves in an arc with a height of 50.";

    Wait(0.75);
    EXPECT_NEAR(card->x(), 300, 0.01);
    EXPECT_NEAR(card->y(), 300 + 10, 0.01) << "The second clip continues from the end of the first.";

    director.Stop();
    EXPECT_EQ(card->position(), QPointF(100, 100)) << "The card returns to its first position.";
}

TEST_F(TimelineTest, RotatesTheLongWayAndHoldsTheEnd)
{
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        RotationTrack {
            target: card; extrapolateBehaviour: RotationTrack.Hold
            RotationTweenClip { startRotation: Qt.vector3d(0, 0, 350); endRotation: Qt.vector3d(0, 0, 10) }
        }
    } })");
    director.PlayFromStart();
    Wait(0.5);
    EXPECT_NEAR(std::abs(card->rotation()), 180, 0.01) << "halfway from 350 to 10 degrees";

    Wait(0.5);
    director.Stop();
    EXPECT_NEAR(card->rotation(), 10, 0.01) << "The track holds its last rotation.";
}

TEST_F(TimelineTest, CanBeginWithTheOriginalRotation)
{
    Host::Director& director = Load(R"(Director { asset: Timeline {
        RotationTrack { target: card; RotationTweenClip { useStartRotation: false } }
    } })");
    card->setRotation(-10);
    director.PlayFromStart();
    Wait(0.5);
    EXPECT_NEAR(card->rotation(), 175, 0.01) << "-10 degrees count as 350, and the clip ends at 0.";
}

TEST_F(TimelineTest, RotatesOutOfTheScreenWhileStretching)
{
    // The slot is 40 wide and 60 high, and its centre lies at x = 320.
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        RotationTrack { target: slot; RotationAroundAxisClip { angle: 60; axis: Qt.vector3d(0, 1, 0) } }
        TweenScaleTrack { target: slot; ScaleTweenClip { startScale: Qt.vector3d(1, 1, 1); endScale: Qt.vector3d(4, 1, 1) } }
    } })");
    director.PlayFromStart();
    Wait(1);
    const QRectF rotated = slot->mapRectToScene({0, 0, 40, 60});
    EXPECT_NEAR(rotated.width(), 40 * 4 / 2, 0.1) << "After a rotation of 60 degrees, an object looks half as wide.";
    EXPECT_NEAR(rotated.height(), 60, 0.1);
    EXPECT_NEAR(rotated.center().x(), 320, 0.1) << "The centre has not moved.";

    director.Stop();
    EXPECT_NEAR(slot->mapRectToScene({0, 0, 40, 60}).width(), 40, 0.01);
    EXPECT_EQ(slot->scale(), 1);
}

TEST_F(TimelineTest, StretchesARotatedObjectAlongItsOwnAxes)
{
    // The card is 40 wide and 60 high.
    Host::Director& director = Load(R"(Director { endMode: Director.Hold; asset: Timeline {
        TweenScaleTrack { target: card; ScaleTweenClip { startScale: Qt.vector3d(1, 1, 1); endScale: Qt.vector3d(2, 1, 1) } }
    } })");
    card->setRotation(90);
    director.PlayFromStart();
    Wait(1);
    const QRectF rotated = card->mapRectToScene({0, 0, 40, 60});
    EXPECT_NEAR(rotated.width(), 60, 0.1);
    EXPECT_NEAR(rotated.height(), 40 * 2, 0.1) << "The card's width is vertical now.";
}

TEST_F(TimelineTest, PlaysSectionBySection)
{
    // The card's x is 100 times the time.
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
    Wait(2);
    EXPECT_TRUE(director.IsPaused());
    EXPECT_EQ(reached, "TrophiesEnd ");
    EXPECT_NEAR(card->x(), 101, 0.01) << "The timeline pauses exactly at the bookmark, even between two frames.";

    bookmarks.Play("TrophiesEnd");
    Wait(0.5);
    EXPECT_TRUE(director.IsPlaying());
    Wait(2);
    EXPECT_TRUE(director.IsPaused());
    EXPECT_EQ(reached, "TrophiesEnd StandingsEnd ");

    director.Play();
    Wait(2);
    EXPECT_FALSE(director.IsPlaying() || director.IsPaused()) << "The timeline has played to its end.";
}

TEST_F(TimelineTest, RejectsAnUnknownBookmark)
{
    Host::Director& director = Load(R"(Director {
        TimelineBookmarkComponent { }
        asset: Timeline { BookmarkTrack { TimelineBookmark { name: "Trophies"; start: 0.5 } } }
    })");
    auto& bookmarks = *director.Find<TimelineBookmarkComponent>();
    EXPECT_THROW(bookmarks.Play("Nowhere"), ArgumentException);
}

TEST_F(TimelineTest, RepeatsALoopClip)
{
    Host::Director& director = Load(R"(Director { asset: Timeline {
        duration: 2
        LoopTrack { LoopTrackClip { start: 0.5; duration: 1; repeat: 2 } }
    } })");
    director.PlayFromStart();
    int frames = 0;
    for (; director.IsPlaying() && frames < 1000; ++frames)
        test.Step();
    // The timeline jumps back two frames early, so that it never shows what follows the clip.
    constexpr int framesOfRepetition = 60 - 2;
    EXPECT_NEAR(frames, 2 * 60 + 2 * framesOfRepetition, 1) << "2 seconds and 2 repetitions";
}

TEST_F(TimelineTest, PausesAtAPauseClip)
{
    Host::Director& director = Load(R"(Director { asset: Timeline {
        PlayableTrack { PauseTimelineAsset { start: 0.5; duration: 0.2 } }
    } })");
    director.PlayFromStart();
    Wait(2);
    EXPECT_TRUE(director.IsPaused());
    EXPECT_NEAR(director.Time(), 0.5, 0.02);
    director.Play();
    Wait(2);
    EXPECT_FALSE(director.IsPaused());
}

TEST_F(TimelineTest, ASequenceCanPlayItsTargetBackwards)
{
    // The inner timeline moves the card from x = 0 to 100 in 10 seconds. The clip plays the whole timeline in a second.
    Load(R"(
        Director { objectName: "inner"; asset: Timeline {
            PropertyTrack { target: card; property: "x"; keys: [[0, 0, 10], [10, 100, 10]] }
        } }
        Director { objectName: "outer"; asset: Timeline {
            duration: 2
            SequenceTrack { name: "Sequence"; SequenceClip { duration: 1; playBackwards: true } }
        } })");
    auto& inner = *scene->findChild<Host::Director*>("inner");
    auto& outer = *scene->findChild<Host::Director*>("outer");
    card->setX(300);
    outer.PlayFromStart();
    Wait(0.25);
    EXPECT_EQ(card->x(), 300) << "The card has not moved, because the track has no target yet.";
    outer.Stop();

    outer.SetBinding("Sequence", &inner);
    outer.PlayFromStart();
    Wait(0.25);
    EXPECT_NEAR(card->x(), 75, 0.01) << "after a quarter of the way from 100 back to 0";
}

TEST_F(TimelineTest, ASequenceControlsItsTargetUntilItStops)
{
    Load(R"(
        Director { id: inner; objectName: "inner"; asset: Timeline { duration: 1 } }
        Director { objectName: "outer"; asset: Timeline { SequenceTrack { target: inner; SequenceClip { } } } })");
    const auto& inner = *scene->findChild<Host::Director*>("inner");
    auto& outer = *scene->findChild<Host::Director*>("outer");
    outer.PlayFromStart();
    Wait(0.25);
    EXPECT_TRUE(inner.IsPlaying());
    EXPECT_EQ(inner.clock, Host::Director::Manual);

    outer.Stop();
    EXPECT_FALSE(inner.IsPlaying());
    EXPECT_EQ(inner.clock, Host::Director::Game) << "The inner timeline has its own clock again.";
}

TEST_F(TimelineTest, ASequenceRepeatsNoSignalAfterAPause)
{
    Load(R"(
        SceneObject { id: bell; objectName: "bell"; property int rings; function ring() { ++rings } }
        Director { id: inner; asset: Timeline {
            duration: 1
            SignalTrack { target: bell; Signal { start: 0.5; method: "ring" } }
        } }
        Director { objectName: "outer"; asset: Timeline {
            duration: 3
            SequenceTrack { target: inner; SequenceClip { duration: 1; holdsAfter: true } }
        } })");
    auto& outer = *scene->findChild<Host::Director*>("outer");
    const QObject& bell = *scene->findChild<QObject*>("bell");
    outer.PlayFromStart();
    Wait(1.5);
    EXPECT_EQ(bell.property("rings"), 1);

    outer.Pause();
    outer.Play();
    Wait(0.2);
    EXPECT_EQ(bell.property("rings"), 1) << "The bell does not ring again.";
}

TEST_F(TimelineTest, AnEffectFollowsAHand)
{
    // A champion stands at (10, 0, 20). The centre of the hand is one tile (100 units) to the right of the champion's
    // feet, and two tiles above them. The effect is three tiles above the hand.
    Host::Director& director = Load(R"(
        WorldObject {
            objectName: "champion"
            localPosition: Qt.vector3d(10, 0, 20)
            SceneObject { objectName: "hand"; x: 90; y: -210; width: 20; height: 20 }
        }
        WorldObject { id: effect; objectName: "effect"; Particles { rate: 60 } }
        Director { asset: Timeline {
            AttachedParticleTrack { name: "Hand"; AttachedParticleClip { source: effect; offset: Qt.vector3d(0, 3, 0) } }
        } })");
    director.SetBinding("Hand", scene->findChild<QObject*>("hand"));
    const auto& effect = *scene->findChild<Host::WorldObject*>("effect");
    const auto& particles = *scene->Find<Host::Particles>();
    director.PlayFromStart();
    Wait(0.5);
    EXPECT_EQ(effect.Position(), (Host::Vector3{10 + 1, 2 + 3, 20}));
    EXPECT_GT(particles.Count(), 20) << "The effect creates 60 particles in a second.";

    scene->findChild<Host::WorldObject*>("champion")->SetPosition({50, 0, 20});
    Wait(0.1);
    EXPECT_EQ(effect.Position(), (Host::Vector3{50 + 1, 2 + 3, 20}));
    Wait(1);
    EXPECT_EQ(particles.Count(), 0) << "The clip has ended.";
}

TEST_F(TimelineTest, AnEntryCanLeaveOutTracks)
{
    Host::Director& director = Load(R"(
        Director { id: show; asset: Timeline {
            PropertyTrack { target: card; property: "x"; keys: [0, 200, 1, 300] }
            PropertyTrack { id: fading; target: card; property: "opacity"; keys: [0, 1, 1, 0] }
        } }
        property TimelineEntry entry: TimelineEntry { transition: show; muteTracks: [fading] })");
    auto& entry = *scene->property("entry").value<TimelineEntry*>();
    entry.PlayTimelineEntry();
    Wait(0.5);
    EXPECT_NEAR(card->x(), 250, 1);
    EXPECT_EQ(card->opacity(), 1);
    Wait(1);

    director.PlayFromStart();
    Wait(0.5);
    EXPECT_LT(card->opacity(), 1) << "Only the entry leaves out the track.";
}

TEST_F(TimelineTest, AnEntryReturnsItsDurationInSeconds)
{
    Load(R"(
        Director { id: show; asset: Timeline { duration: 3 } }
        property TimelineEntry entry: TimelineEntry { transition: show })");
    EXPECT_EQ(scene->property("entry").value<TimelineEntry*>()->PlayTimelineEntry(), 3);

    TimelineEntry withoutTimeline;
    EXPECT_EQ(withoutTimeline.PlayTimelineEntry(), 0);
}

TEST_F(TimelineTest, CanReturnToTheFirstFrame)
{
    Host::Director& director = Load(R"(Director {
        TimelinePlaybackComponent {
            behaviourOnStop: TimelinePlaybackComponent.ForceFirstFrame
            behaviourOnDisable: TimelinePlaybackComponent.ForceFirstFrame
        }
        asset: Timeline { PropertyTrack { target: card; property: "x"; keys: [0, 5, 1, 50] } }
    })");
    director.PlayFromStart();
    Wait(0.5);
    EXPECT_GT(card->x(), 5);
    Wait(1);
    EXPECT_EQ(card->x(), 5) << "The timeline has stopped.";

    director.PlayFromStart();
    Wait(0.5);
    director.Find<TimelinePlaybackComponent>()->SetActive(false);
    Wait(0.2);
    EXPECT_EQ(card->x(), 5) << "The timeline was disabled while it was playing.";
}

}

}
