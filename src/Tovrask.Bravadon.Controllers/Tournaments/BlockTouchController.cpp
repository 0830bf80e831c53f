#include "Tovrask.Bravadon.Controllers/Tournaments/BlockTouchController.h"

#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float BlockSeconds = 1.5f;

}

// Quick taps on the previous screen must not start a battle.
void BlockTouchController::BlockTouch()
{
    UnblockTouch(); // If touch is already blocked, the time starts again.
    lock = touchLocker.Lock();
    battleButtonLock = navigation.AddButtonActiveCondition(Data::NavigationButtonType::Battle, [] { return false; });
    navigation.ResetButtonLockedState();

    const auto timer = timers.After(BlockSeconds, [this] { UnblockTouch(); });
    timer->UnscaledDeltaTime = true; // also runs while a message pauses the game, so that the player can answer it
    OnBlockTouchStateChanged.Raise(true);
}

void BlockTouchController::UnblockTouch()
{
    if (!battleButtonLock)
        return;

    battleButtonLock = nullptr;
    timers.Dispose();
    lock.Unlock();
    navigation.ResetButtonLockedState();
    OnBlockTouchStateChanged.Raise(false);
}

}
