#pragma once

#include "Base/Event.h"

#include <memory>

namespace Tovrask::ScreenStack
{

class Locker;

// Holds a lock until Unlock is called or the handle is destroyed.
class [[nodiscard]] LockHandle
{
public:
    LockHandle() = default; // holds no lock
    void Unlock() { lock.reset(); }

private:
    friend class Locker;
    explicit LockHandle(std::shared_ptr<Locker> lock) : lock(std::move(lock)) {}

    std::shared_ptr<Locker> lock;
};

// Locked as long as at least one handle holds the lock.
class Locker
{
public:
    Locker() = default;
    Locker(const Locker&) = delete;
    Locker& operator=(const Locker&) = delete;

    Event<> OnLock; // raised when the first handle is created
    Event<> OnUnlock;

    bool IsLocked() const { return !current.expired(); }
    LockHandle Lock();

private:
    // Handles may outlive the locker. They check this pointer before they raise OnUnlock.
    const std::shared_ptr<const bool> life = std::make_shared<const bool>();
    std::weak_ptr<Locker> current; // All handles share this pointer. It expires with the last handle.
};

}
