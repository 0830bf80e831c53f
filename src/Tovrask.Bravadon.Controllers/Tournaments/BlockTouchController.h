#pragma once

#include "Tovrask.ScreenStack/Locker.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

class NavigationController;

// Locks touch and the battle button for a moment. Quick taps on the previous screen must not start a battle.
class BlockTouchController
{
public:
    BlockTouchController(ScreenStack::Locker& touchLocker, NavigationController& navigation)
        : touchLocker(touchLocker), navigation(navigation)
    {
    }

    Event<bool> OnBlockTouchStateChanged;

    void BlockTouch(); // If touch is already blocked, the time starts again.
    void UnblockTouch();

private:
    ScreenStack::Locker& touchLocker;
    NavigationController& navigation;
    ScreenStack::LockHandle lock;
    std::shared_ptr<const std::function<bool()>> battleButtonLock; // Null while nothing is blocked.
    Timers::TimerFactory timers;
};

}
