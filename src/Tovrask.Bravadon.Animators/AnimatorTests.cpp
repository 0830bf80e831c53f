#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Animators/ChampionAnimatorController.h"
#include "Tovrask.Bravadon.Animators/HeroAnimatorController.h"

#include <gtest/gtest.h>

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

TEST(ChampionAnimatorController, WalksAndStandsAsItIsTold)
{
    Host::Testing::TestStage test;
    auto& animator = test.Load<ChampionAnimatorController>(Champion);
    auto& body = *animator.findChild<Host::SceneObject*>("body");
    auto& foot = *animator.findChild<Host::SceneObject*>("foot");

    test.Step(30);
    EXPECT_NEAR(body.scale(), 1.1, 0.001);

    animator.SetWalking(true);
    test.Step(6);
    EXPECT_EQ(animator.CurrentState(), "Walking");
    EXPECT_NEAR(foot.y(), -20, 0.001);
    EXPECT_EQ(body.scale(), 1) << "The changes of the other state are undone.";

    animator.SetFrozen(true);
    test.Step(3);
    EXPECT_NEAR(foot.y(), -20, 0.001);

    animator.SetFrozen(false);
    animator.SetWalking(false);
    test.Step(1);
    EXPECT_EQ(foot.y(), 3);

    animator.SetWalking(true);
    test.Step(4);
    animator.SetActive(false);
    EXPECT_EQ(foot.y(), 3) << "A figure in the pool returns to its first pose.";
}

struct Listener : IAnimatorStateEventListener
{
    std::string heard;

    void OnEnter(const std::string& state) override { heard += "enter " + state + " "; }
    void OnLoop(const std::string&) override { heard += "loop "; }
    void OnExit(const std::string&) override { heard += "exit "; }
};

TEST(HeroAnimatorController, TellsWhenAStateBeginsRepeatsAndEnds)
{
    Host::Testing::TestStage test;
    auto& animator = test.Load<HeroAnimatorController>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Animators
        HeroAnimatorController {
            states: AnimatorStates {
                transitions: [AnimatorTransition { to: "Idle"; parameter: "Idle" }]
                AnimatorState { name: "Idle"; Timeline { duration: 0.1 } }
                AnimatorState { name: "Cheer"; loops: false; Timeline { duration: 0.1 } }
            }
        })");
    Listener listener;
    animator.AnimatorStateEvents().AddListener(&listener);

    test.Step(13);
    EXPECT_EQ(std::exchange(listener.heard, {}), "loop loop loop ") << "at once, after 0.1 s and after 0.2 s";

    animator.Play("Cheer");
    test.Step(13);
    EXPECT_EQ(std::exchange(listener.heard, {}), "exit enter Cheer ") << "This state does not repeat.";

    animator.SetIdleTrigger();
    test.Step();
    animator.Play("Cheer");
    test.Step();
    EXPECT_EQ(animator.CurrentState(), "Cheer") << "a trigger works once";
    EXPECT_EQ(std::exchange(listener.heard, {}), "exit enter Idle loop exit enter Cheer ");
}

}

}
