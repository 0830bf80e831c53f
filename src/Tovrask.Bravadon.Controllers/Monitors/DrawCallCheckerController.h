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

// For as long as it lives, it tells a developer of each screen that draws more than its entry in the catalog allows.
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
