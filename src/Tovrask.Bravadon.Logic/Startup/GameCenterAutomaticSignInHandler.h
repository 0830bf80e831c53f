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
        signInChanged = gameCenter.OnSignInChanged.Subscribe([this](bool) { isSettled.SetResult(true); });
        timeout = MainLoop::After(TimeSpan::FromSeconds(5), [this] { isSettled.SetResult(false); });
    }

    Task<bool> WaitForSignIn() const { return isSettled.GetTask(); } // false after a timeout

private:
    TaskSource<bool> isSettled;
    Subscription signInChanged;
    Timer timeout;
};

}
