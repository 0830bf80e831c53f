#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

// Waits until no screen is opening or closing. Messages from a friend come at any moment, but no screen can be opened
// or closed during such a transition.
class ScreenWaiter : public TaskOwner
{
public:
    explicit ScreenWaiter(ScreenStack::ScreenMachine& screenMachine) : screenMachine(screenMachine) {}

    void WhenAtRest(std::function<void()> action) { Spawn(RunAtRest(std::move(action))); }

    // Opens a screen above the current one. Calls `onClosed` after the new screen was closed, in any way.
    void Show(State screen, std::function<void()> onClosed)
    {
        Spawn(ShowAsync(std::move(screen), std::move(onClosed)));
    }

private:
    bool IsAtRest() const;
    Task<> RunAtRest(std::function<void()> action);
    Task<> ShowAsync(State screen, std::function<void()> onClosed);

    ScreenStack::ScreenMachine& screenMachine;
};

}
