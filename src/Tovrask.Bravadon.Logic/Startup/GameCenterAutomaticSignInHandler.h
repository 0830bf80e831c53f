#pragma once

#include "Base/MainLoop.h"
#include "Base/Task.h"
#include "Tovrask.Plinthor/GameCenter/GameCenterManager.h"

namespace Tovrask::Bravadon::Logic
{

// Waits for the device's automatic sign-in. Before that, the id that is used to restore saved games is not known.
class GameCenterAutomaticSignInHandler
{
public:
    explicit GameCenterAutomaticSignInHandler(Plinthor::GameCenterManager& gameCenter)
    {
        if (!gameCenter.Available() || gameCenter.IsSignedIn())
        {
            isSettled.SetResult(true);
            return;
        }
        // A failed sign-in is settled, too. Only a timeout gives the result false. The first result counts.
        signInChanged = gameCenter.OnSignInChanged.Subscribe([this](bool) { isSettled.SetResult(true); });
        timeout = MainLoop::After(LongestWait, [this] { isSettled.SetResult(false); });
    }

    Task<bool> WaitForSignIn() const { return isSettled.GetTask(); } // false after a timeout

private:
    static constexpr TimeSpan LongestWait = TimeSpan::FromSeconds(5);

    TaskSource<bool> isSettled;
    Subscription signInChanged;
    Timer timeout;
};

}
