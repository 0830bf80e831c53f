#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Contexts/ServiceOwner.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Native
{
class ShareLinkPlugin;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct GuildBlacksmithBackendConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class ChatDataProvider;
class FriendsInvitesHandler;
class GuildPayments;
class GuildPermissionsHandler;
class GuildsBlacksmithHandler;
class GuildsFortressHandler;
class GuildsHandler;
class GuildsRaidsHandler;
class GuildsSeasonHandler;
class ISocialBackendHandler;
class ISocialMessageHandler;
class LocalMockApiHandler;
class LocalMockMessageHandler;
class SocialChallengeHandler;
class SocialFriendsProvider;
class SocialNotificationsHandler;
class SocialProfileProvider;
class SocialUserDataProvider;
class UserContext;

// The backend that friends and guilds use.
struct SocialBackend
{
    std::shared_ptr<ISocialBackendHandler> ApiHandler;
    std::shared_ptr<ISocialMessageHandler> MessageHandler;
    Ref<BackendConfigs::SocialDataBackendConfig> Config = nullptr; // if set, replaces the backend's configuration

    static SocialBackend Server(const SocialIdentity& identity, const Networking::ApiClientInfo& gameServer);
    // For developers. `user` must already have a current player.
    static SocialBackend LocalMock(const ApplicationContext& application, const UserContext& user,
        Ref<BackendConfigs::GuildBlacksmithBackendConfig> armorySchedule);
};

// All services for the friends and guilds of the current player. Nothing connects until the backend's configuration
// contains addresses. To use a service, include its header.
class SocialContext
{
public:
    struct Surroundings
    {
        ApplicationContext& Application;
        UserContext& User;
        Event<>& OnConfigurationUpdated; // raised when the application has a new InitializationConfig
        Native::ShareLinkPlugin& ShareLink;
        Networking::ApiClientInfo GameServer;
    };
    using MakeBackend = std::function<SocialBackend(const SocialIdentity&, const Networking::ApiClientInfo&)>;

    explicit SocialContext(const Surroundings& surroundings, const MakeBackend& makeBackend = SocialBackend::Server);
    ~SocialContext();

    void Reload(); // Fetches everything again and reconnects. Throws when the configuration lacks an address.
    void StartConnection();
    void StopConnection();

    LocalMockApiHandler* LocalMockApi() const;          // Null with a real server.
    LocalMockMessageHandler* LocalMockMessages() const; // Null with a real server.
    bool IsRemoteServer() const;
    bool IsDisabledFromBackend() const;
    bool IsSocialAvailable() const; // true if the game is connected and has loaded the player's data and the friends
    bool AreGuildsAvailable() const;
    static constexpr bool AreGuildsQuestsAvailable() { return false; } // Guild quests are not offered.

    Event<SocialContext&> OnReplaced; // The argument is the new context. Long-lived objects must use it from now on.

private:
    void ReloadOrClose();
    void CatchUp();
    void ForgetPlayer();
    void ForgetOtherGuild();

    ApplicationContext& application;
    SocialIdentity identity;
    const SocialBackend backend;
    ServiceOwner services;

public:
    const SocialIdentity& Identity = identity;
    ISocialBackendHandler& ApiHandler;
    ISocialMessageHandler& MessageHandler;
    SocialProfileProvider& Profile;
    SocialUserDataProvider& SocialUser; // the player's own data and settings on the server
    SocialFriendsProvider& Friends;
    SocialChallengeHandler& Challenges;
    FriendsInvitesHandler& Invites;
    GuildsHandler& Guilds;
    Logic::GuildPayments& GuildPayments;
    GuildPermissionsHandler& GuildPermissions;
    GuildsSeasonHandler& GuildsSeason;
    GuildsFortressHandler& GuildsFortress; // also claims the rewards of the guild's quests
    GuildsBlacksmithHandler& GuildsBlacksmith;
    GuildsRaidsHandler& GuildsRaids;
    Logic::ChatDataProvider& ChatDataProvider;
    Logic::SocialNotificationsHandler& SocialNotificationsHandler;

private:
    std::string cachedGuildId; // the guild whose fortress and armory are cached
    Subscriptions subscriptions;
};

}
