#include "Tovrask.Bravadon.Controllers/Social/ApiRequestHelper.h"

#include "Tovrask.Bravadon.Controllers/Connection/BlockingSpinnerStateController.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ApiRequestHelper::ApiRequestHelper(ScreenStack::ScreenMachine& screenMachine, Context& context)
    : screenMachine(screenMachine), context(context), transitions(screenMachine.TransitionDelegates.Subscribe(this))
{
}

ApiRequestHelper::~ApiRequestHelper()
{
    EndTasks();
    if (!isLoading)
        return;

    // This destructor may run while the whole screen stack is being destroyed. The stack must not change then, so the
    // spinner is hidden later, if it still exists.
    MainLoop::Post(
        [weakSpinner = std::weak_ptr(spinner)]
        {
            if (const auto existingSpinner = weakSpinner.lock())
                existingSpinner->Hide();
        });
}

void ApiRequestHelper::StartLoading()
{
    IStateBase& parent = Need(screenMachine.CurrentState());
    isLoading = true;
    spinner = std::make_shared<BlockingSpinnerStateController>(parent, context);
    parent.PushState(spinner);
}

void ApiRequestHelper::StopLoading()
{
    if (std::exchange(isLoading, false))
        spinner->Hide();
}

Task<> ApiRequestHelper::WaitForLoadingToBeHidden()
{
    while (screenMachine.Stack().Contains(spinner.get()) || !screenMachine.PendingTransitions().empty())
        co_await change.GetTask();
}

}
