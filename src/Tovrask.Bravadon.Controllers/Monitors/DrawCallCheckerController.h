#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Timers/TimerFactory.h"

#include <string>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

// While this object exists, a message box for developers reports each screen that draws more than its catalog entry
// allows.
class DrawCallCheckerController
{
public:
    DrawCallCheckerController(Context& context, ScreenStack::ScreenMachine& screenMachine);

private:
    void CheckDrawCalls();

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    Timers::TimerFactory timerFactory;
    std::string lastCheckedState;
};

}
