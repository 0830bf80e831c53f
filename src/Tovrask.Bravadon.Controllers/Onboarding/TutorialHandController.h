#pragma once

#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Timers
{
class Timer;
}

namespace Tovrask::Bravadon::Controllers
{

struct TutorialHandViewData
{
    float Delay = 0; // seconds
    Views::TutorialHandPoint Start;
    Views::TutorialHandPoint End;
    Views::TutorialHandAnimationType AnimationType{};
};

// Controls the hand that shows the player what to do. The hand lies above all screens. A new hint replaces the last
// one.
class TutorialHandController : public ScreenStack::IStateStackDelegate
{
public:
    TutorialHandController(ScreenStack::ScreenMachine& screenMachine, Views::TutorialHandUiView& uiView)
        : uiView(&uiView), stackChanges(screenMachine.StackDelegates.Subscribe(this))
    {
    }

    ~TutorialHandController() override;

    bool HideHandOnStateTransition = true;

    void ShowHint(const TutorialHandViewData& hint);
    void ShowDragHint(const Views::TutorialHandPoint& start, const Views::TutorialHandPoint& end, float delaySeconds);
    void ShowClickHint(const Views::TutorialHandPoint& target, float delaySeconds, float rotationDegrees = 0);
    void Hide();

private:
    void OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState) override;

    const Host::ScenePointer<Views::TutorialHandUiView> uiView; // Null only while the game closes.
    const Subscription stackChanges;
    std::shared_ptr<Timers::Timer> delayTimer;
};

}
