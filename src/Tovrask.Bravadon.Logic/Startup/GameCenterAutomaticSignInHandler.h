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
            outcome.SetResult(true);
            return;
        }
        signInChanged = gameCenter.OnSignInChanged.Subscribe([this](bool) { outcome.SetResult(true); });
        timeout = MainLoop::After(TimeSpan::FromSeconds(5), [this] { outcome.SetResult(false); });
    }

    Task<bool> WaitForSignIn() const { return outcome.GetTask(); } // false after a timeout

private:
    TaskSource<bool> outcome;
    Subscription signInChanged;
    Timer timeout;
};

}
