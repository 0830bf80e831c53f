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
            hasEndedInTime.SetResult(true); // There is no sign-in to wait for.
            return;
        }
        // A failed sign-in has ended, too. Only the first result counts.
        signInSubscription = gameCenter.OnSignInChanged.Subscribe([this](bool) { hasEndedInTime.SetResult(true); });
        timeout = MainLoop::After(LongestWait, [this] { hasEndedInTime.SetResult(false); });
    }

    Task<bool> WaitForSignIn() const { return hasEndedInTime.GetTask(); } // false after a timeout

private:
    static constexpr TimeSpan LongestWait = TimeSpan::FromSeconds(5);

    TaskSource<bool> hasEndedInTime;
    Subscription signInSubscription;
    Timer timeout;
};

}
