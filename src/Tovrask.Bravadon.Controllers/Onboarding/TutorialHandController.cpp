#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

TutorialHandController::~TutorialHandController()
{
    if (delayTimer)
        delayTimer->Destroy();
    if (uiView)
        uiView->Destroy();
}

void TutorialHandController::ShowHint(const TutorialHandViewData& hint)
{
    Hide();
    delayTimer = Timers::Timer::Create(hint.Delay);
    delayTimer->AddListener(
        [this, hint]
        {
            uiView->SetVisible(true);
            uiView->SetPoints(hint.Start, hint.End);
            uiView->PlayAnimation(hint.AnimationType);
        });
    delayTimer->Start();
}

void TutorialHandController::ShowDragHint(
    const Views::TutorialHandPoint& start, const Views::TutorialHandPoint& end, float delaySeconds)
{
    ShowHint({delaySeconds, start, end, Views::TutorialHandAnimationType::Drag});
}

void TutorialHandController::ShowClickHint(
    const Views::TutorialHandPoint& target, float delaySeconds, float rotationDegrees)
{
    ShowHint({delaySeconds, target, target, Views::TutorialHandAnimationType::Click});
    uiView->Rotate(rotationDegrees);
}

void TutorialHandController::Hide()
{
    if (delayTimer)
        std::exchange(delayTimer, nullptr)->Destroy();
    if (uiView) // Null only while the game closes.
        uiView->SetVisible(false);
}

void TutorialHandController::OnCurrentStateWillChange(const ScreenStack::StateStack&, IStateBase* newState)
{
    if (HideHandOnStateTransition || MessageBoxFactory::IsMessageBox(newState, MessageBoxType::ExitGame))
        Hide();
}

}
