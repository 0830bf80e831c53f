#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Signing in to the platform's game services, with leaderboards and achievements.
class GameCenterPlugin : public Plugin
{
public:
    GameCenterPlugin() : Plugin("getAuthentication")
    {
        OnMessage("_OnSignIn", OnSigninStatusChanged, /*isSignedIn=*/true);
        OnMessage("_OnSignOut", OnSigninStatusChanged, /*isSignedIn=*/false);
    }

    Event<bool> OnSigninStatusChanged; // true if signed in

    bool Available()
    {
        if (!available)
            available = Call<bool>("isAvailable");
        return *available;
    }
    bool IsSignedIn() const { return Call<bool>("isSignedIn"); }
    std::string PlayerDisplayName() const { return Call<std::string>("getPlayerDisplayName"); }
    void SignIn() { Call("signIn"); }
    bool IsSignInAvailable() const { return true; }
    bool IsSignOutAvailable() const { return Call<bool>("isSignOutSupported"); }
    void SignOut() { Call("signOut"); }
    std::string PlayerId() const { return Call<std::string>("getPlayerId"); }
    std::string LegacyPlayerId() const { return {}; }

    bool IsGameCenterAvailable() const { return services.Call<bool>("isAvailable"); }
    void SubmitGameScore(int32_t number, int64_t score) { services.Call("submitGameScore", number, score); }
    void StartOpeningLeaderboard(int32_t number) { services.Call("openLeaderboard", number); }
    void StartOpeningAchievements() { services.Call("openAchievements"); }
    void UnlockAchievement(int32_t id) { services.Call("unlockAchievement", id); }
    void IncrementAchievement(int32_t id, int32_t steps, float percent)
    {
        services.Call("setAchievementSteps", id, steps, percent);
    }

private:
    struct Services : Plugin
    {
        Services() : Plugin("getGameCenter") {}
        using Plugin::Call;
    };

    std::optional<bool> available; // empty until the first call of Available
    Services services;
};

}
