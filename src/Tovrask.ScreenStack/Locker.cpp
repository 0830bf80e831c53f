#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::ScreenStack
{

LockHandle Locker::Lock()
{
    if (auto held = current.lock())
        return LockHandle(std::move(held));

    const auto unlock = [lockerLife = std::weak_ptr(life)](Locker* locker)
    {
        if (!lockerLife.expired()) // A handle may outlive the locker.
            Guard([&] { locker->OnUnlock.Raise(); });
    };
    const std::shared_ptr<Locker> first(this, unlock); // Owns nothing, but runs `unlock` when the last handle is gone.
    current = first;
    OnLock.Raise();
    return LockHandle(first);
}

}
