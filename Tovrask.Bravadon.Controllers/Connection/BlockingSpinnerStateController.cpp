#include "Tovrask.Bravadon.Controllers/Connection/BlockingSpinnerStateController.h"

#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

BlockingSpinnerStateController::BlockingSpinnerStateController(const IStateBase& parent, Controllers::Context& context)
    : StateController(context, "BlockingSpinnerState", ScreenType::Transparent),
      displayName(NameOfState(parent) + "_" + Id())
{
}

void BlockingSpinnerStateController::Hide()
{
    needsToHide = true;
    if (isInFront)
        PopState();
}

void BlockingSpinnerStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Initialize(std::nullopt);
}

void BlockingSpinnerStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    isInFront = !Machine().IsInTransitionOut(); // Else a popup is on its way above it, and it enters again later.
    if (isInFront && needsToHide)
        PopState();
}

void BlockingSpinnerStateController::OnTransitionOutStarted()
{
    isInFront = false;
    StateController::OnTransitionOutStarted();
}

}
