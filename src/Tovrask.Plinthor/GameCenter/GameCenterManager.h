#pragma once

#include "Base/Event.h"

#include <optional>
#include <string>

namespace Tovrask::Nimbrel
{
class GameCenterPlugin;
class RestorePlugin;
}

namespace Tovrask::Plinthor
{

class ComplianceManager;

// The player's account at the platform's game services. The device signs in by itself when the app starts.
class GameCenterManager
{
public:
    GameCenterManager(Nimbrel::GameCenterPlugin& plugin, ComplianceManager& compliance);

    Event<bool> OnSignInChanged; // signed in

    static std::string GetGamingPlatformName() { return "GPlay"; }
    bool Available() const;
    bool IsSignedIn();
    std::string PlayerDisplayName() const;

    void SignIn();       // Only with the player's consent. The result comes as a change, or never.
    void ManualSignIn(); // The player has asked for it, and analytics hear when it succeeds.

private:
    void SigninStatusChanged(bool isNowSignedIn);

    Nimbrel::GameCenterPlugin& plugin;
    ComplianceManager& compliance;
    std::optional<bool> isSignedIn; // None until asked or told.
    bool reportsSignIn = false;
    Subscription statusChanged;
};

// The id under which the backend finds the player's game from another device.
class GameCenterPlayerIdProvider
{
public:
    GameCenterPlayerIdProvider(GameCenterManager& gameCenter, const Nimbrel::RestorePlugin& restorePlugin);

    Event<> OnPlayerIdUpdate;

    bool IsPlayerIdResolved() const { return isResolved; } // No game services, or a change of sign-in was heard.
    std::string UniquePlayerId() const;                    // Empty for none.

private:
    const Nimbrel::RestorePlugin& restorePlugin;
    bool isResolved;
    Subscription signInChanged;
};

}
