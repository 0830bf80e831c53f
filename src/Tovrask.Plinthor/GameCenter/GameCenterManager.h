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

    Event<bool> OnSignInChanged; // true if signed in

    static std::string GetGamingPlatformName() { return "GPlay"; }
    bool Available() const;
    bool IsSignedIn();
    std::string PlayerDisplayName() const;

    // Does nothing without the player's consent. OnSignInChanged reports the result, if the device sends one.
    void SignIn();
    void ManualSignIn(); // For a sign-in that the player has asked for. Its success is reported to analytics.

private:
    void SigninStatusChanged(bool isNowSignedIn);

    Nimbrel::GameCenterPlugin& plugin;
    ComplianceManager& compliance;
    std::optional<bool> isSignedIn; // null until the plugin was asked or has reported a change
    bool isManualSignIn = false;    // true after the player has asked for a sign-in, until it succeeds
    Subscription statusChanged;
};

// Provides the id with which the backend finds the player's saved game on another device.
class GameCenterPlayerIdProvider
{
public:
    GameCenterPlayerIdProvider(GameCenterManager& gameCenter, const Nimbrel::RestorePlugin& restorePlugin);

    Event<> OnPlayerIdUpdate;

    // true if the device has no game services, or as soon as OnSignInChanged was raised
    bool IsPlayerIdResolved() const { return isResolved; }
    std::string UniquePlayerId() const; // empty if the player has no id

private:
    const Nimbrel::RestorePlugin& restorePlugin;
    bool isResolved;
    Subscription signInChanged;
};

}
