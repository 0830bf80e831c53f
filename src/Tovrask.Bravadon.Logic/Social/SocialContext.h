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

// Whom friends and guilds talk to.
struct SocialBackend
{
    std::shared_ptr<ISocialBackendHandler> ApiHandler;
    std::shared_ptr<ISocialMessageHandler> MessageHandler;
    Ref<BackendConfigs::SocialDataBackendConfig> Config = nullptr; // In place of the backend's, unless it is null.

    static SocialBackend Server(const SocialIdentity& identity, const Networking::ApiClientInfo& gameServer);
    // For developers, once there is a player.
    static SocialBackend LocalMock(const ApplicationContext& application, const UserContext& user,
        Ref<BackendConfigs::GuildBlacksmithBackendConfig> armorySchedule);
};

// All of friends and guilds, for the current player. Nothing connects before the backend's configuration has given
// addresses. Whoever uses a service includes that service's header.
class SocialContext
{
public:
    struct Surroundings
    {
        ApplicationContext& Application;
        UserContext& User;
        Event<>& OnConfigurationUpdated; // The application's configurations have a new first answer.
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
    bool IsSocialAvailable() const; // connected, friends loaded
    bool AreGuildsAvailable() const;
    static constexpr bool AreGuildsQuestsAvailable() { return false; } // They are not offered.

    Event<SocialContext&> OnReplaced; // The game has turned to this other one, and whoever lives as long should too.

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
    SocialUserDataProvider& SocialUser; // with the player's settings
    SocialFriendsProvider& Friends;
    SocialChallengeHandler& Challenges;
    FriendsInvitesHandler& Invites;
    GuildsHandler& Guilds;
    Logic::GuildPayments& GuildPayments;
    GuildPermissionsHandler& GuildPermissions;
    GuildsSeasonHandler& GuildsSeason;
    GuildsFortressHandler& GuildsFortress; // with the guild's quests
    GuildsBlacksmithHandler& GuildsBlacksmith;
    GuildsRaidsHandler& GuildsRaids;
    Logic::ChatDataProvider& ChatDataProvider;
    Logic::SocialNotificationsHandler& SocialNotificationsHandler;

private:
    std::string guildId; // whose fortress and armory are kept
    Subscriptions subscriptions;
};

}
