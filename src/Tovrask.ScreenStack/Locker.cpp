#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::ScreenStack
{

LockHandle Locker::Lock()
{
    if (auto existingLock = current.lock())
        return LockHandle(std::move(existingLock));

    // All handles share one pointer. The pointer owns nothing, but it calls `unlock` when the last handle is gone.
    const auto unlock = [lockerLife = std::weak_ptr(life)](Locker* locker)
    {
        if (!lockerLife.expired()) // A handle may outlive the locker.
            Guard([&] { locker->OnUnlock.Raise(); });
    };
    const std::shared_ptr<Locker> newLock(this, unlock);
    current = newLock;
    OnLock.Raise();
    return LockHandle(newLock);
}

}
