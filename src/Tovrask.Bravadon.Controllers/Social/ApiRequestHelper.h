#pragma once

#include "Base/Event.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

class BlockingSpinnerStateController;

// The spinner of one request. It also disappears when this object is destroyed.
class ApiRequestHelper : public TaskOwner, private ScreenStack::IScreenMachineTransitionDelegate
{
public:
    ApiRequestHelper(ScreenStack::ScreenMachine& screenMachine, Context& context);
    ~ApiRequestHelper();

    void StartLoading();
    void StopLoading();

    // Waits until the spinner has closed, or until it is clear that it will not open. After that, screens can be opened
    // and closed again.
    Task<> WaitForLoadingToBeHidden();

private:
    void OnTransitionInCompleted(const ScreenStack::ScreenMachineTransition&) override { Wake(); }
    void OnTransitionCanceled(const ScreenStack::ScreenMachineTransition&) override { Wake(); }
    void Wake() { std::exchange(change, {}).SetResult(); }

    ScreenStack::ScreenMachine& screenMachine;
    Context& context;
    std::shared_ptr<BlockingSpinnerStateController> spinner;
    bool isLoading = false;
    TaskSource<> change;
    const Subscription transitions;
};

}
