#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"

#include "Tovrask.Bravadon.Controllers/DeveloperMenus/LastingState.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialSwitch.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::GuildBlacksmithDataMocker;
using Logic::LocalMockNetworkSimulationMode;
using Logic::SocialBackend;
using Logic::SocialContext;

namespace
{

constexpr const char* ProviderKey = "SocialMockProviderType";
constexpr const char* ModeKey = "LocalMockNetworkSimulationMode";

// The contexts of the real server and of the mock. They exist until the game ends, because other objects may still
// refer to them.
struct SocialProviders
{
    ~SocialProviders()
    {
        if (server)
            Logic::UseSocialContext(*application, *server);
    }

    Logic::ApplicationContext* application = nullptr;
    SocialContext* server = nullptr; // Null until the mock was first chosen.
    std::unique_ptr<SocialContext> mock;
};

std::unique_ptr<SocialContext> NewMockedContext(Context& context)
{
    // The constructor of SocialContext calls this function at once and does not keep it.
    const auto createBackend = [&](const auto&, const auto&)
    {
        return SocialBackend::LocalMock(
            context.Application, context.User, GuildBlacksmithDataMocker::LoadMockBlacksmithConfig());
    };
    return std::make_unique<SocialContext>(
        SocialContext::Surroundings{context.Application, context.User,
            context.BackendConfigurationsProvider.OnInitializationConfigUpdated, context.NativeFactory.ShareLinkPlugin,
            Logic::GetClientInfo()},
        createBackend);
}

}

SocialContext& SocialProviderHelper::Social() const { return Need(context.Application.Social); }

bool SocialProviderHelper::IsLocalMock(LocalMockNetworkSimulationMode mode) const
{
    return IsLocalMock() && Social().LocalMockApi()->NetworkSimulationMode == mode;
}

void SocialProviderHelper::SetRemote() const
{
    if (IsRemoteServer())
        return;

    context.ManagerFactory.Preferences.Set(ProviderKey, "remote");
    SwitchTo(Need(LastingState<SocialProviders>(context).server));
}

void SocialProviderHelper::SetLocalMock(LocalMockNetworkSimulationMode mode) const
{
    if (!IsLocalMock())
    {
        context.ManagerFactory.Preferences.Set(ProviderKey, "local");
        auto& providers = LastingState<SocialProviders>(context);
        // When the game ends, the destructor of SocialProviders uses these pointers to return to the real server.
        providers.application = &context.Application;
        providers.server = &Social();
        providers.server->StopConnection();
        if (!providers.mock)
            providers.mock = NewMockedContext(context);
        SwitchTo(*providers.mock);
    }
    context.ManagerFactory.Preferences.Set(ModeKey, NameOfValue(mode));
    Social().LocalMockApi()->NetworkSimulationMode = mode;
}

// Clears the player's guild, because it exists only on the previous server. Otherwise, the game would report that the
// player was removed from the guild.
void SocialProviderHelper::SwitchTo(SocialContext& social) const
{
    Data::GuildsData& stored = *context.User.CurrentPlayer()->Social->Guilds;
    stored.GuildId.clear();
    stored.HasBeenKickedFromGuild = false;
    Logic::UseSocialContext(context.Application, social);
    social.Reload();
}

void SocialProviderHelper::SetupConnection() const
{
    Social().StartConnection();
    Social().SocialUser.SetAllowFriendRequests(true);
}

}
