#include "Tovrask.ScreenStack/Locker.h"

#include <gtest/gtest.h>

namespace Tovrask::ScreenStack
{

TEST(Locker, IsLockedFromTheFirstHandleToTheLast)
{
    auto locker = std::make_unique<Locker>();
    std::string calls;
    locker->OnLock.Add([&] { calls += "locked "; });
    locker->OnUnlock.Add([&] { calls += "unlocked "; });

    LockHandle battle = locker->Lock();
    {
        const LockHandle animation = locker->Lock();
        battle.Unlock();
        battle.Unlock();
        EXPECT_TRUE(locker->IsLocked());
    }
    EXPECT_FALSE(locker->IsLocked());
    EXPECT_EQ(calls, "locked unlocked ");

    battle = locker->Lock();
    locker.reset();
    battle.Unlock(); // raises no event, because the locker is gone
    EXPECT_EQ(calls, "locked unlocked locked ");
}

}
