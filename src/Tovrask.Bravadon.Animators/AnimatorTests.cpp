#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Animators/ChampionAnimatorController.h"
#include "Tovrask.Bravadon.Animators/HeroAnimatorController.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Tovrask::Bravadon::Animators
{

namespace
{

constexpr const char* Champion = R"(
    import Host.Qt
    import QtQuick
    import Tovrask.Bravadon.Animators
    ChampionAnimatorController {
        id: animator
        SceneObject { id: body; objectName: "body" }
        SceneObject { id: foot; objectName: "foot"; y: 3 }

        states: AnimatorStates {
            transitions: [
                AnimatorTransition { to: "Walking"; parameter: "Walking" },
                AnimatorTransition { to: "Standing"; parameter: "Walking"; value: false }
            ]
            AnimatorState {
                name: "Standing"
                Timeline { PropertyTrack { target: body; property: "scale"; keys: [0, 1, 0.5, 1.1, 1, 1] } }
            }
            AnimatorState {
                name: "Walking"
                Timeline { PropertyTrack { target: foot; property: "y"; keys: [0, 3, 0.1, -20, 0.2, 3] } }
            }
        }
    })";
constexpr double LargestBody = 1.1; // while the champion is standing
constexpr double SecondsToLargestBody = 0.5;
constexpr double Ground = 3;
constexpr double HighestStep = -20; // while the champion is walking; y grows downwards
constexpr double SecondsToHighestStep = 0.1;

struct ChampionAnimatorTest : testing::Test
{
    void Pass(double seconds) { test.Step(static_cast<int>(std::lround(seconds * 60))); }

    Host::Testing::TestStage test;
    ChampionAnimatorController& animator = test.Load<ChampionAnimatorController>(Champion);
    const Host::SceneObject& body = *animator.findChild<Host::SceneObject*>("body");
    const Host::SceneObject& foot = *animator.findChild<Host::SceneObject*>("foot");
};

TEST_F(ChampionAnimatorTest, ChangesBetweenStandingAndWalking)
{
    Pass(SecondsToLargestBody);
    EXPECT_NEAR(body.scale(), LargestBody, 0.001);

    animator.SetWalking(true);
    Pass(SecondsToHighestStep);
    EXPECT_EQ(animator.CurrentState(), "Walking");
    EXPECT_NEAR(foot.y(), HighestStep, 0.001);
    EXPECT_EQ(body.scale(), 1) << "The changes of the previous state are undone.";

    animator.SetWalking(false);
    test.Step();
    EXPECT_EQ(foot.y(), Ground);
}

TEST_F(ChampionAnimatorTest, FrozenFigureKeepsItsPose)
{
    animator.SetWalking(true);
    Pass(SecondsToHighestStep);
    animator.SetFrozen(true);
    Pass(0.05);
    EXPECT_NEAR(foot.y(), HighestStep, 0.001);

    animator.SetFrozen(false);
    Pass(0.05);
    EXPECT_GT(foot.y(), HighestStep + 1) << "The foot comes down: y grows downwards.";
}

TEST_F(ChampionAnimatorTest, InactiveFigureReturnsToItsFirstPose)
{
    animator.SetWalking(true);
    Pass(SecondsToHighestStep);
    EXPECT_NE(foot.y(), Ground);
    animator.SetActive(false);
    EXPECT_EQ(foot.y(), Ground);
    animator.SetActive(true);
    EXPECT_EQ(animator.CurrentState(), "Standing") << "This is the first state.";
}

using Events = std::vector<std::string>;

struct Listener : IAnimatorStateEventListener
{
    void OnEnter(const std::string& state) override { events.push_back(state + " begins"); }
    void OnLoop(const std::string& state) override { events.push_back(state + " starts a loop"); }
    void OnExit(const std::string& state) override { events.push_back(state + " ends"); }

    Events TakeEvents() { return std::exchange(events, {}); }

    Events events;
};

struct HeroAnimatorTest : testing::Test
{
    Host::Testing::TestStage test;
    HeroAnimatorController& animator = test.Load<HeroAnimatorController>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Animators
        HeroAnimatorController {
            states: AnimatorStates {
                transitions: [AnimatorTransition { to: "Idle"; parameter: "Idle" }]
                AnimatorState { name: "Idle"; Timeline { duration: 0.1 } }
                AnimatorState { name: "Cheer"; loops: false; Timeline { duration: 0.1 } }
            }
        })");
};

TEST_F(HeroAnimatorTest, ListenersHearWhenStatesBeginRepeatAndEnd)
{
    constexpr int Frames = 13; // a little more than 0.2 seconds
    Listener listener;
    animator.AnimatorStateEvents().AddListener(&listener);
    test.Step(Frames);
    EXPECT_EQ(listener.TakeEvents(), (Events{"Idle starts a loop", "Idle starts a loop", "Idle starts a loop"}))
        << "Idle began before the listener was added. Its loops take 0.1 seconds and start after 0, 0.1 and 0.2 "
           "seconds.";

    animator.Play("Cheer");
    test.Step(Frames);
    EXPECT_EQ(listener.TakeEvents(), (Events{"Idle ends", "Cheer begins"})) << "Cheer does not loop.";

    animator.SetIdleTrigger();
    test.Step();
    EXPECT_EQ(listener.TakeEvents(), (Events{"Cheer ends", "Idle begins", "Idle starts a loop"}));
}

TEST_F(HeroAnimatorTest, TriggerWorksOnce)
{
    animator.Play("Cheer");
    animator.SetIdleTrigger();
    test.Step();
    EXPECT_EQ(animator.CurrentState(), "Idle");

    animator.Play("Cheer");
    test.Step();
    EXPECT_EQ(animator.CurrentState(), "Cheer") << "The trigger has no effect any more.";
}

}

}
