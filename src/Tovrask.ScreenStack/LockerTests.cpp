#include "Tovrask.ScreenStack/Locker.h"

#include <gtest/gtest.h>

namespace Tovrask::ScreenStack
{

TEST(Locker, IsLockedFromTheFirstHandleToTheLast)
{
    Locker locker;
    std::string events;
    locker.OnLock.Add([&] { events += "locked "; });
    locker.OnUnlock.Add([&] { events += "unlocked "; });

    LockHandle battle = locker.Lock();
    LockHandle animation = locker.Lock();
    battle.Unlock();
    battle.Unlock(); // has no effect
    EXPECT_TRUE(locker.IsLocked());

    animation.Unlock();
    EXPECT_FALSE(locker.IsLocked());
    EXPECT_EQ(events, "locked unlocked ");

    battle = locker.Lock();
    EXPECT_TRUE(locker.IsLocked());
    EXPECT_EQ(events, "locked unlocked locked ");
}

TEST(Locker, HandlesUnlockInTheirDestructor)
{
    Locker locker;
    {
        const LockHandle handle = locker.Lock();
        EXPECT_TRUE(locker.IsLocked());
    }
    EXPECT_FALSE(locker.IsLocked());
}

TEST(Locker, AHandleMayOutliveItsLocker)
{
    auto locker = std::make_unique<Locker>();
    bool isUnlocked = false;
    locker->OnUnlock.Add([&] { isUnlocked = true; });
    LockHandle handle = locker->Lock();
    locker.reset();
    handle.Unlock();
    EXPECT_FALSE(isUnlocked) << "The event was destroyed with the locker.";
}

}
