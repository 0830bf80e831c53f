#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserStateLoader.h"

#include "Base/Random.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateLoader.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::string NameOfState(const AssetReference& state) { return state.ToText().substr(state.ToText().rfind('/') + 1); }

std::string Read(const AssetReference& state)
{
    return AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::PackedFile>(state)->Read();
}

}

std::vector<std::string> DebugUserStateLoader::DisplayNames() const
{
    std::vector<std::string> names;
    std::ranges::transform(developerConfig.availableUserStates, std::back_inserter(names), NameOfState);
    return names;
}

void DebugUserStateLoader::SetStateAfterTutorial()
{
    LoadUserState(Read(developerConfig.skipTutorialState), /*forceOverride=*/false);
}

void DebugUserStateLoader::SetUserState(std::string_view displayName, bool useRestorePopup)
{
    const auto& states = developerConfig.availableUserStates;
    const auto state = std::ranges::find(states, displayName, NameOfState);
    if (state == states.end())
        throw ArgumentException("Unable to find the user state " + std::string(displayName));

    // Despite its name, `forceOverride` opens a popup that asks the player before the state is replaced.
    LoadUserState(Read(*state), /*forceOverride=*/useRestorePopup);
}

void DebugUserStateLoader::LoadUserState(std::string_view userStateJson, bool forceOverride)
{
    RestoreUserState(userStateJson, Need(application.UserStateHandler), application, forceOverride,
        [](Data::PlayerUserData& player)
        {
            player.User->Name = "DBG " + std::to_string(Random::Range(100, 9999));
            // If this were false, a popup would ask for a name and start a tournament.
            player.Onboarding->HasSeenUnlockedPvp = true;
        });
    OnApplyUserState.Raise();
}

}
