#pragma once

#include "Base/MainLoop.h"
#include "Base/Task.h"
#include "Tovrask.Plinthor/GameCenter/GameCenterManager.h"

namespace Tovrask::Bravadon::Logic
{

// Waits for the sign-in that the device does by itself: only then is the id known under which games are restored.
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

    Task<bool> WaitForSignIn() const { return outcome.GetTask(); } // False when it took too long.

private:
    TaskSource<bool> outcome;
    Subscription signInChanged;
    Timer timeout;
};

}
