#include "Tovrask.Bravadon.Controllers/Challenges/ScreenWaiter.h"

#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

bool ScreenWaiter::IsAtRest() const { return screenMachine.PendingTransitions().empty(); }

Task<> ScreenWaiter::RunAtRest(std::function<void()> action)
{
    while (!IsAtRest())
        co_await NextFrame();
    action();
}

Task<> ScreenWaiter::ShowAsync(State screen, std::function<void()> onClosed)
{
    while (!IsAtRest())
        co_await NextFrame();
    Need(screenMachine.CurrentState()).PushState(screen);
    // The screen is not on the stack until the transition out of the previous screen has ended.
    while (screenMachine.IsInTransitionOut() || screenMachine.Stack().Contains(screen.get()))
        co_await NextFrame();
    onClosed();
}

}
