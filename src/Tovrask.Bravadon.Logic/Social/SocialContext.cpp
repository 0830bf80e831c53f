#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPermissionsHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialSwitch.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* LocalMockConfig = R"({
    "SocialId": "123",
    "MaxFriendsSlots": 50,
    "SocialRestUrls": ["https://social.invalid"],
    "SocialWebSocketUrls": ["wss://social.invalid"],
    "Guilds": {"PermissionsConfig": {"soldier": ["Invite"], "general": ["EditGuild", "Kick", "Invite", "EditJoinRequests"]}}
})";

std::string GetFirstAddress(const List<std::string>& addresses, const char* errorMessage)
{
    if (addresses.empty() || addresses[0].empty())
        throw InvalidOperationException(errorMessage);
    return addresses[0];
}

// Returns null if neither the backend nor the application has a configuration.
Ref<BackendConfigs::SocialDataBackendConfig> GetSocialConfig(
    const SocialBackend& backend, const Ref<BackendConfigs::BackendInitializationConfig>& initialization)
{
    if (backend.Config)
        return backend.Config;
    return initialization ? initialization->SocialDataConfiguration : nullptr;
}

class SocialForTournaments : public TournamentSocial
{
public:
    explicit SocialForTournaments(SocialContext& social) : social(social) {}

    bool IsLocalMock() const override { return !social.IsRemoteServer(); }
    bool IsRemoteServer() const override { return social.IsRemoteServer(); }
    std::string GetUserSocialId() const override { return social.Identity.SocialId(); }

    const Networking::GuildInfoBase* GetGuild() const override
    {
        const Ref<Networking::GuildInfoFull> guild = social.Guilds.GetGuild();
        return guild ? guild->BaseInfo.Get() : nullptr;
    }

    GuildWeek GetGuildWeek() const override
    {
        const Ref<Data::GuildWeekInfoData> week = social.GuildsSeason.GetCurrentWeekInfo();
        return week ? GuildWeek{week->WeekIndex->Season, week->WeekIndex->Week} : GuildWeek{};
    }

    std::optional<int> GetWeeklySplitCrowns() const override
    {
        const Ref<Networking::GuildMemberData> member = social.Guilds.GetPlayerGuildMemberData();
        return member ? std::optional(member->WeeklySplitCrowns) : std::nullopt;
    }

    void StartGuildTournament() override { social.GuildsSeason.StartTournament(); }
    void CountForfeit(Task<> report) override { Spawn(social.GuildsSeason.CountForfeit(std::move(report))); }

    void HandleTournamentCrowns(
        const Data::GuildTournamentCrownsData& crowns, std::optional<int> previousWeeklySplitCrowns) override
    {
        social.GuildsSeason.HandleTournamentCrowns(Clone(&crowns), previousWeeklySplitCrowns);
        if (LocalMockApiHandler* mock = social.LocalMockApi())
            mock->MockGiveCrownsToPlayer(crowns.TotalCrowns());
    }

private:
    SocialContext& social;
};

}

SocialBackend SocialBackend::Server(const SocialIdentity& identity, const Networking::ApiClientInfo& gameServer)
{
    return {
        .ApiHandler = std::make_shared<SocialBackendHandler>(identity, gameServer),
        .MessageHandler = std::make_shared<SocialMessageHandler>(identity),
    };
}

SocialBackend SocialBackend::LocalMock(const ApplicationContext& application, const UserContext& user,
    Ref<BackendConfigs::GuildBlacksmithBackendConfig> armorySchedule)
{
    const auto config = ReadJson<BackendConfigs::SocialDataBackendConfig>(LocalMockConfig, {.memberNames = true});
    const auto apiHandler =
        std::make_shared<LocalMockApiHandler>(application, user, SocialIdentity{config}, std::move(armorySchedule));
    apiHandler->GuildsMocker.AutoPopulateUserGuildWithMockedUsers = true;
    return {
        .ApiHandler = apiHandler,
        .MessageHandler = std::make_shared<LocalMockMessageHandler>(*apiHandler),
        .Config = config,
    };
}

SocialContext::SocialContext(const Surroundings& surroundings, const MakeBackend& makeBackend)
    : application(surroundings.Application),
      backend(makeBackend(identity, surroundings.GameServer)),
      ApiHandler(*backend.ApiHandler),
      MessageHandler(*backend.MessageHandler),
      Profile(services.Make<SocialProfileProvider>(ApiHandler)),
      SocialUser(services.Make<SocialUserDataProvider>(ApiHandler, MessageHandler, identity)),
      Friends(services.Make<SocialFriendsProvider>(ApiHandler, MessageHandler, SocialUser)),
      Challenges(services.Make<SocialChallengeHandler>(MessageHandler, SocialUser, Friends, surroundings.User,
          [this](const Networking::ArmySchema& army) { return FitsAnArena(army, application.Catalogs); })),
      Invites(services.Make<FriendsInvitesHandler>(
          SocialUser, surroundings.User, surroundings.ShareLink, surroundings.GameServer)),
      Guilds(services.Make<GuildsHandler>(MessageHandler, ApiHandler, identity, surroundings.User)),
      GuildPayments(services.Make<Logic::GuildPayments>(Guilds, application, surroundings.User)),
      GuildPermissions(services.Make<GuildPermissionsHandler>(identity)),
      GuildsSeason(services.Make<GuildsSeasonHandler>(
          application.Configurations, surroundings.User, application.Tournament, ApiHandler, Guilds)),
      GuildsFortress(services.Make<GuildsFortressHandler>(surroundings.User, ApiHandler, MessageHandler)),
      GuildsBlacksmith(services.Make<GuildsBlacksmithHandler>(ApiHandler, MessageHandler)),
      GuildsRaids(services.Make<GuildsRaidsHandler>(ApiHandler)),
      ChatDataProvider(services.Make<Logic::ChatDataProvider>(
          MessageHandler, ApiHandler, Guilds, Friends, identity, surroundings.User)),
      SocialNotificationsHandler(
          services.Make<Logic::SocialNotificationsHandler>(surroundings.User, Friends, Invites, ChatDataProvider))
{
    subscriptions.push_back(surroundings.OnConfigurationUpdated.Subscribe([this] { ReloadOrClose(); }));
    subscriptions.push_back(surroundings.User.OnChangeCurrentPlayer.Subscribe(
        [this]
        {
            ForgetPlayer();
            ReloadOrClose();
        }));
    subscriptions.push_back(Guilds.OnGuildInfoChanged.Subscribe([this] { ForgetOtherGuild(); }));
    subscriptions.push_back(MessageHandler.OnConnect.Subscribe([this] { CatchUp(); }));
    UseSocialContext(application, *this);
}

SocialContext::~SocialContext()
{
    if (application.Social != this) // Another context has replaced this context.
        return;

    application.Social = nullptr;
    application.Tournament.Social = std::make_shared<TournamentSocial>();
}

void UseSocialContext(ApplicationContext& application, SocialContext& social)
{
    SocialContext* const previous = std::exchange(application.Social, &social);
    application.Tournament.Social = std::make_shared<SocialForTournaments>(social);
    if (previous && previous != &social)
        previous->OnReplaced.Raise(social);
}

void SocialContext::Reload()
{
    const auto& initialization = application.Configurations.InitializationConfig;
    const std::string previousSocialId = identity.SocialId();
    identity.Config = GetSocialConfig(backend, initialization);
    if (identity.SocialId() != previousSocialId)
        ForgetPlayer();

    // A mock backend brings its own configuration, so the configuration of the application is not needed.
    const bool isInitialized = backend.Config || IsSocialInitialized(initialization.Get());
    if (!isInitialized || IsDisabledFromBackend())
        return StopConnection();

    MessageHandler.SetURL(GetFirstAddress(identity.Config->SocialWebSocketUrls, "Empty web socket URL!"));
    ApiHandler.SetURL(GetFirstAddress(identity.Config->SocialRestUrls, "Empty social API URL!"));
    Guilds.Refresh();
    GuildsSeason.Refresh();
    StartConnection();
}

void SocialContext::StartConnection()
{
    Friends.RefreshFriendsListAsync();
    Spawn(SocialUser.Fetch());
    MessageHandler.StartConnection();
    GuildsSeason.RefreshSeasonsBackendConfig();
    Guilds.UpdateJoinRequests();
}

// Messages may have been lost before the connection was opened. So all data that messages update is requested again
// here, or forgotten until it is needed. The season is not requested, because each update of the guild also updates the
// season.
void SocialContext::CatchUp()
{
    Spawn(SocialNotificationsHandler.CatchUp());
    Spawn(SocialUser.Fetch());
    Guilds.CatchUp();
    GuildsFortress.Forget();
    GuildsBlacksmith.Forget();
    ChatDataProvider.CatchUp();
}

void SocialContext::StopConnection() { MessageHandler.CloseConnection(); }

LocalMockApiHandler* SocialContext::LocalMockApi() const { return dynamic_cast<LocalMockApiHandler*>(&ApiHandler); }

LocalMockMessageHandler* SocialContext::LocalMockMessages() const
{
    return dynamic_cast<LocalMockMessageHandler*>(&MessageHandler);
}

bool SocialContext::IsRemoteServer() const { return dynamic_cast<const SocialBackendHandler*>(&ApiHandler) != nullptr; }

bool SocialContext::IsDisabledFromBackend() const
{
    return IsSocialDisabled(application.Configurations.InitializationConfig.Get());
}

bool SocialContext::IsSocialAvailable() const
{
    return !IsDisabledFromBackend() && !identity.SocialId().empty() && ApiHandler.IsReady() && SocialUser.IsLoaded() &&
           Friends.IsDataLoaded() && MessageHandler.IsConnected();
}

bool SocialContext::AreGuildsAvailable() const
{
    return IsSocialAvailable() && Guilds.IsDataLoaded() && !Guilds.GetCachedMembershipInfo()->IsBanned;
}

// If the configuration has no addresses, the game must start without a connection.
void SocialContext::ReloadOrClose()
{
    if (application.Social != this)
        return;

    try
    {
        Reload();
    }
    catch (const InvalidOperationException&)
    {
        Report(std::current_exception());
        StopConnection();
    }
}

void SocialContext::ForgetPlayer()
{
    Guilds.Forget();
    GuildsSeason.Forget();
}

void SocialContext::ForgetOtherGuild()
{
    const std::string currentGuildId = Guilds.GetGuild() ? Guilds.GetGuild()->BaseInfo->GuildId : "";
    if (cachedGuildId == currentGuildId)
        return;

    cachedGuildId = currentGuildId;
    GuildsFortress.Forget();
    GuildsBlacksmith.Forget();
}

}
