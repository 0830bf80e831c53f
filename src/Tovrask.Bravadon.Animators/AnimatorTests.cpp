#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Animators/ChampionAnimatorController.h"
#include "Tovrask.Bravadon.Animators/HeroAnimatorController.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Tovrask::Bravadon::Animators
{

namespace
{

// While standing, the body is largest after half a second. While walking, the foot is highest after a tenth of a
// second.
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
constexpr double Ground = 3;
constexpr double HighestStep = -20;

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
    Pass(0.5);
    EXPECT_NEAR(body.scale(), 1.1, 0.001);

    animator.SetWalking(true);
    Pass(0.1);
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
    Pass(0.1);
    animator.SetFrozen(true);
    Pass(0.05);
    EXPECT_NEAR(foot.y(), HighestStep, 0.001);

    animator.SetFrozen(false);
    Pass(0.05);
    EXPECT_GT(foot.y(), HighestStep + 1) << "The foot comes down.";
}

TEST_F(ChampionAnimatorTest, InactiveFigureReturnsToItsFirstPose)
{
    animator.SetWalking(true);
    Pass(0.1);
    animator.SetActive(false);
    EXPECT_EQ(foot.y(), Ground);
}

struct Listener : IAnimatorStateEventListener
{
    std::string heard;

    void OnEnter(const std::string& state) override { heard += "enter " + state + " "; }
    void OnLoop(const std::string&) override { heard += "loop "; }
    void OnExit(const std::string&) override { heard += "exit "; }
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

TEST_F(HeroAnimatorTest, ListenersHearStatesBeginRepeatAndEnd)
{
    constexpr int Frames = 13; // a little more than 0.2 seconds
    Listener listener;
    animator.AnimatorStateEvents().AddListener(&listener);
    test.Step(Frames);
    EXPECT_EQ(std::exchange(listener.heard, {}), "loop loop loop ") << "at once, after 0.1 s and after 0.2 s";

    animator.Play("Cheer");
    test.Step(Frames);
    EXPECT_EQ(std::exchange(listener.heard, {}), "exit enter Cheer ") << "This state does not repeat.";

    animator.SetIdleTrigger();
    test.Step();
    EXPECT_EQ(listener.heard, "exit enter Idle loop ");
}

TEST_F(HeroAnimatorTest, TriggerWorksOnce)
{
    animator.Play("Cheer");
    animator.SetIdleTrigger();
    test.Step();
    EXPECT_EQ(animator.CurrentState(), "Idle");

    animator.Play("Cheer");
    test.Step();
    EXPECT_EQ(animator.CurrentState(), "Cheer");
}

}

}
