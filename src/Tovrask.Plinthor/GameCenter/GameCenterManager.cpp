/*
 * Remembers whether the player is signed in to the platform's game services, starts sign-ins if
 * consent allows them and passes status changes on. The plugin's event arrives in
 * SigninStatusChanged, which updates the remembered status and then raises OnSignInChanged. The id
 * provider waits for that event before it reports the player's id as resolved.
 */
#include "Tovrask.Plinthor/GameCenter/GameCenterManager.h"

#include "Base/Unicode.h"
#include "Tovrask.Nimbrel/GameCenterPlugin.h"
#include "Tovrask.Nimbrel/RestorePlugin.h"
#include "Tovrask.Plinthor/Analytics/SdkEvents.h"
#include "Tovrask.Plinthor/Gates/ComplianceManager.h"

namespace Tovrask::Plinthor
{

GameCenterManager::GameCenterManager(Nimbrel::GameCenterPlugin& plugin, ComplianceManager& compliance)
    : plugin(plugin),
      compliance(compliance),
      statusChanged(plugin.OnSigninStatusChanged.Subscribe(this, &GameCenterManager::SigninStatusChanged))
{
}

bool GameCenterManager::Available() const { return plugin.Available(); }

bool GameCenterManager::IsSignedIn()
{
    if (!Available())
        return false;

    if (!isSignedIn) // The plugin is only asked once. Later, it reports each change.
        isSignedIn = plugin.IsSignedIn();
    return *isSignedIn;
}

std::string GameCenterManager::PlayerDisplayName() const { return plugin.PlayerDisplayName(); }

void GameCenterManager::SignIn()
{
    // The status is checked before the consent, so a player who is already signed in causes
    // neither a consent query nor another sign-in.
    if (Available() && !IsSignedIn() && compliance.IsThirdPartyUserAccountAllowed("Gamecenter"))
        plugin.SignIn();
}

void GameCenterManager::ManualSignIn()
{
    // Set first, so that a status change raised while SignIn is still running would already count
    // as manual.
    isManualSignIn = true;
    SignIn();
}

void GameCenterManager::SigninStatusChanged(bool isNowSignedIn)
{
    // Stored before OnSignInChanged is raised, so that listeners that call IsSignedIn get the new
    // status.
    isSignedIn = isNowSignedIn;
    if (isNowSignedIn && isManualSignIn) // Analytics only count sign-ins that the player has asked for.
    {
        isManualSignIn = false;
        GameFeaturesLogIn{.GamingNetworkId = GetGamingPlatformName()}.Post();
    }
    OnSignInChanged.Raise(isNowSignedIn);
}

GameCenterPlayerIdProvider::GameCenterPlayerIdProvider(
    GameCenterManager& gameCenter, const Nimbrel::RestorePlugin& restorePlugin)
    : restorePlugin(restorePlugin), isResolved(!gameCenter.Available())
{
    // Without game services there is no sign-in to wait for, so nothing is subscribed.
    if (isResolved)
        return;

    signInChanged = gameCenter.OnSignInChanged.Subscribe(
        [this](bool)
        {
            // The new status is ignored: a failed sign-in also resolves the id. The flag is set
            // before listeners are told, because they may check it.
            isResolved = true;
            OnPlayerIdUpdate.Raise();
        });
}

std::string GameCenterPlayerIdProvider::UniquePlayerId() const
{
    const std::string id = restorePlugin.RestoreId();
    return IsBlank(id) ? "" : id;
}

}
