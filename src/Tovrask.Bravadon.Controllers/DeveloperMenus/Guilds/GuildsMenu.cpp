#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

using Networking::GuildApplicationType;
using Networking::MessageTypes;

// Actions for the player's guild: requests to the server, data that the mocked server invents, and the guild screens.
class GuildsMenu : public GuildRequests
{
public:
    explicit GuildsMenu(const DeveloperMenuArgs& args) : GuildRequests(args), socialProviderHelper(args.Context) {}

    DebugRows Rows() override
    {
        return Join(GuildRows(), GuildScreens(), JoinRequestRows(), InviteRows(), OtherScreens());
    }

private:
    DebugRows GuildRows()
    {
        return {
            Text("GuildStatus", DescribeStatus()),
            Text("MembershipInfo", DescribeMembership()),
            Toggle("IsLocalMock", socialProviderHelper.IsLocalMock(), [this](bool isOn) { UseLocalMock(isOn); }),
            Opens("PushGuildCreateEditState", NewCreateEditGuildState),
            RequestButton("CreateTestGuild",
                [this]
                {
                    const int number = Random::Range(0, std::numeric_limits<int>::max());
                    return Guilds().CreateGuildAsync(*NewTestGuild(
                        "TestGuild" + std::to_string(number), MenuContent::Flag, MenuContent::GuildLeague));
                }),
            RequestButton("JoinTestGuild", [this] { return Guilds().JoinGuild(FindTestGuild()); }),
            RequestButton("LeaveTestGuild", [this] { return Guilds().LeaveGuildAsync(); }),
            Button("KickPlayer",
                [this]
                {
                    Mock().KickPlayer();
                    FireMessage(MessageTypes::RefreshGuildPlayerMembershipInfo);
                }),
            RequestButton("KickSomeone", [this] { return Guilds().KickMember(FindOtherMember()); }),
            RequestButton("UpdateTestGuild",
                [this] {
                    return Guilds().UpdateGuildAsync(
                        *NewTestGuild("TestGuild3", MenuContent::Flag, MenuContent::OtherGuildLeague));
                }),
        };
    }

    DebugRows GuildScreens()
    {
        using namespace MessageBoxFactory;
        return {
            Opens("OpenKickedFromGuildMessage", CreateKickedFromGuildMessage),
            Opens("OpenKickPlayerFromGuildConfirmationMessage", [](auto& context)
                { return OpenKickPlayerFromGuildConfirmationMessage(context, "[PLAYER NAME]", [] {}); }),
            Opens("OpenPayForGuildCreationConfirmationMessage",
                [](auto& context)
                {
                    return OpenPayForGuildCreationConfirmationMessage(
                        context, "500", "<sprite name=\"currency-diamond-sprite\">", [] {});
                }),
            Button("OpenGuildsSearchScreen", [this] { PresentState(NewGuildsSearchState(Context())); }),
            Opens("OpenGuildsInfoScreen",
                [this](auto& context)
                {
                    return NewGuildInfoState(context,
                        {.GuildId = RequireGuild().BaseInfo->GuildId,
                            .PreviousStateId = Need(ScreenMachine().CurrentState()).Id()});
                }),
        };
    }

    DebugRows JoinRequestRows()
    {
        using namespace MessageBoxFactory;
        return {
            Button("OpenGuildJoinRequestsPopup", [this] { OpenJoinRequests(); }),
            Opens("OpenRejectAllJoinRequestsPopup",
                [](auto& context) { return CreateRejectGuildJoinRequestsMessage(context, [] {}); }),
            Opens("OpenRejectJoinRequestPopup",
                [](auto& context) { return CreateRejectGuildJoinRequestMessage(context, "MOCK USER", [] {}); }),
            Button("UpdateJoinRequests", [this] { Guilds().UpdateJoinRequests(); }),
            Button("FireJoinRequestsUpdated", [this] { FireMessage(MessageTypes::RefreshGuildJoinRequests); }),
            Button("FireRefreshGuildInvites", [this] { FireMessage(MessageTypes::RefreshGuildInvites); }),
            RequestButton("AcceptFirstJoinRequest",
                [this] { return Guilds().AcceptJoinRequest(RequireJoinRequesterIds().front()); }),
            RequestButton(
                "RejectAllJoinRequests", [this] { return Guilds().RejectJoinRequests(RequireJoinRequesterIds()); }),
            RequestButton("CancelJoinRequest", [this] { return Guilds().CancelJoinRequest(); }),
        };
    }

    DebugRows InviteRows()
    {
        return {
            Button("SetOnePendingInvite", [this] { CreatePendingInvites(1); }),
            Button("SetMultiplePendingInvites", [this] { CreatePendingInvites(3); }),
            Button("SetPendingRequest", [this] { SetPendingRequest(TimeSpan::FromDays(12)); }),
            Button("SetPendingRequest30S", [this] { SetPendingRequest(TimeSpan::FromSeconds(30)); }),
        };
    }

    DebugRows OtherScreens()
    {
        return {
            Button("ShowLegalCompliancePopup",
                [this]
                {
                    // The popup is only for guild members.
                    RequireGuild();
                    Player().Social->Guilds->ShowGuildLegalCompliance = false; // Otherwise, the popup would open again.
                    PresentState(NewGuildLegalComplianceState(Context()));
                }),
            Opens("OpenGuildUnlockPresentationState", NewGuildUnlockPresentationState),
            Button("PushPlayersGuildDefenseSetupState", [this] { return OpenDefense(); }),
            Button("PushGuildMembersGuildDefenseSetupState", [this] { InspectMockDefense(); }),
        };
    }

    Logic::GuildsHandler& Guilds() const { return Social().Guilds; }

    Logic::LocalMockApiHandler& Mock() const
    {
        RequireMock();
        return *Social().LocalMockApi();
    }

    // Simulates a message of the server, so that the game requests the data again.
    void FireMessage(MessageTypes type) const
    {
        RequireMock();
        Social().LocalMockMessages()->Fire(type);
    }

    const Networking::GuildInfoFull& RequireGuild() const
    {
        return *Require(Guilds().GetGuild(), "The player is in no guild.");
    }

    DebugRow Opens(std::string name, std::function<State(Controllers::Context&)> make)
    {
        return Button(std::move(name), [this, make] { PushStateAbove(make(Context())); });
    }

    // Sends a request to the server. Then the menu shows the new state of the guild.
    template<class SendRequest>
    DebugRow RequestButton(std::string name, SendRequest sendRequest)
    {
        return Button(std::move(name), [this, sendRequest] { return FinishRequest(sendRequest()); });
    }

    template<class T>
    Task<> FinishRequest(Task<Logic::ApiCallResult<T>> request)
    {
        const auto result = co_await std::move(request);
        if (result.ResultType != Logic::ApiCallResultType::ServerResponded)
            throw InvalidOperationException("The server has not answered: " + NameOfResult(result.ResultType));
        RefreshDeveloperMenu();
    }

    void UseLocalMock(bool isOn) const
    {
        if (isOn)
            socialProviderHelper.SetLocalMock(Logic::LocalMockNetworkSimulationMode::GoodNoErrors);
        else
            socialProviderHelper.SetRemote();
        PresentState(NewHomeOrTournamentState(Context())); // Open screens would still use the old server.
    }

    static Ref<Networking::CreateUpdateGuildParams> NewTestGuild(std::string name, const char* flag, const char* league)
    {
        const auto guild = New<Networking::CreateUpdateGuildParams>();
        guild->Name = std::move(name);
        guild->CrestData.FrameId = MenuContent::CrestFrame;
        guild->CrestData.IconId = MenuContent::CrestIcon;
        guild->CrestData.PatternId = MenuContent::CrestPattern;
        guild->Description = "Test guild description";
        guild->CountryFlag = flag;
        guild->ApplicationType = GuildApplicationType::FreeToJoin;
        guild->LeagueRequirement = league;
        return guild;
    }

    std::string FindTestGuild() const
    {
        const Logic::LocalMockApiHandler* const mock = Social().LocalMockApi();
        if (!mock)
            return TestChatGuildId; // On the real server, all developers join this guild.

        std::vector<std::string> open;
        for (const auto& guild : mock->GuildsMocker.MockedGuilds)
        {
            if (guild->BaseInfo->ApplicationType == GuildApplicationType::FreeToJoin)
                open.push_back(guild->BaseInfo->GuildId);
        }
        Require(!open.empty(), "There is no guild that the player can join.");
        return Random::Pick(open);
    }

    std::string FindOtherMember() const
    {
        const std::string own = Social().Identity.SocialId();
        for (const auto& member : RequireGuild().Members)
        {
            if (member->SocialId != own)
                return member->SocialId;
        }
        throw InvalidOperationException("The player is the only member.");
    }

    // Returns the social ids of the players that want to join the guild.
    std::vector<std::string> RequireJoinRequesterIds() const
    {
        std::vector<std::string> ids;
        for (const auto& user : Guilds().GetCachedJoinRequests())
            ids.push_back(user->SocialId);
        Require(!ids.empty(), "There are no requests to join the guild.");
        return ids;
    }

    void OpenJoinRequests()
    {
        const auto open = [this]
        {
            joinRequestsSubscription.End(); // The popup opens only once. A handler may end its own subscription.
            PushStateAbove(NewGuildJoinRequestsPopupState(Context()));
        };
        if (!Guilds().GetCachedJoinRequests().empty())
            return open();

        // First loads the requests. The popup opens when they have arrived.
        joinRequestsSubscription = Guilds().OnJoinRequestsChanged.Subscribe(open);
        Guilds().UpdateJoinRequests();
    }

    void CreatePendingInvites(size_t count) const
    {
        Logic::GuildsDataMocker& guilds = Mock().GuildsMocker;
        auto invites = List<Ref<Networking::PendingGuildInviteData>>::New();
        for (const auto& guild : guilds.MockedGuilds)
        {
            if (invites.size() == count)
                break;
            if (guild->BaseInfo->ApplicationType != GuildApplicationType::InviteOnly)
                continue; // Players can join the other guilds without an invitation.

            const auto invite = New<Networking::PendingGuildInviteData>();
            invite->Guild = guild->BaseInfo;
            invite->InviterGuildRoleId = Need(Catalogs().GuildRolesCatalog->generalCatalogEntry).id;
            invites.Add(invite);
        }
        guilds.GuildPlayerMembershipInfo->IncomingGuildInvites = invites;
        FireMessage(MessageTypes::RefreshGuildPlayerMembershipInfo);
    }

    void SetPendingRequest(TimeSpan duration) const
    {
        Logic::GuildsDataMocker& guilds = Mock().GuildsMocker;
        guilds.GeneratePendingRequest(guilds.MockedGuilds.front()->BaseInfo, DateTime::UtcNow() + duration);
        FireMessage(MessageTypes::RefreshGuildPlayerMembershipInfo);
    }

    // The screen needs both configurations, because the number of artifact slots depends on them.
    Task<> OpenDefense()
    {
        const auto armory = co_await ExecuteApiCallRequest(Social().GuildsBlacksmith.GetBlacksmithConfig());
        const auto raids = co_await ExecuteApiCallRequest(Social().GuildsRaids.GetRaidsConfig());
        if (armory.Response && raids.Response)
            PresentState(NewGuildDefenseSetupState(Context()));
    }

    // Creates its own guild members, so it also works with the real server.
    void InspectMockDefense() const
    {
        constexpr int MaxMembers = 10;

        Logic::SocialDataMocker people(Catalogs(), Context().User, Social().Identity.SocialId());
        people.GenerateMockUsers();
        Logic::GuildsDataMocker guilds(MaxMembers, Catalogs(), people);
        guilds.GenerateMockGuilds();
        const Logic::GuildFortressDataMocker fortresses(Catalogs(), people, guilds);
        const auto& members = guilds.MockedGuilds.front()->Members;
        const auto& member = Random::Pick(members);
        GuildDefenseStateOpener::OpenGuildDefenseState(
            Context(), ScreenMachine(), fortresses.GetMockedFortressDefense(member->SocialId));
    }

    std::string DescribeStatus() const
    {
        const auto config = Application().Configurations.InitializationConfig;
        const auto& membership = Guilds().GetCachedMembershipInfo();
        if (!config)
            return "Null Init Config";
        if (!config->SocialDataConfiguration)
            return "Null Social Data Config";
        if (config->SocialDataConfiguration->SocialId.empty())
            return "Social Id null or empty";
        if (Logic::IsSocialDisabled(config.Get()))
            return "Disabled";
        if (!Logic::IsSocialInitialized(config.Get()))
            return "Not Initialized";
        if (!Social().MessageHandler.IsConnected())
            return "Not Connected";
        if (!Social().SocialUser.IsLoaded())
            return "Social user data is not available";
        if (!membership)
            return "Guilds data is not loaded.";
        if (membership->IsBanned)
            return "User is chat banned.";
        if (!Social().AreGuildsAvailable())
            return "Not Available";
        if (!Player().Onboarding->IsInitialTutorialDone())
            return "User is still in tutorial.";
        return "Connected and Available";
    }

    std::string DescribeMembership() const
    {
        const auto& membership = Guilds().GetCachedMembershipInfo();
        if (!membership)
            return "Info is not loaded yet";
        if (membership->GuildInfo)
            return DescribeGuild(*membership->GuildInfo);

        const auto request = membership->PendingJoinGuildRequest();
        return request && request->Guild ? Format("Pending join request to guild (id={0})", request->Guild->GuildId)
                                         : "Not in guild";
    }

    static std::string DescribeGuild(const Networking::GuildInfoFull& guild)
    {
        std::string text = "Guild (id=" + guild.BaseInfo->GuildId + ", name=" + guild.BaseInfo->Name + ")\nMembers:";
        const DateTime now = DateTime::UtcNow();
        std::string separator = "\n";
        for (const auto& member : guild.Members)
        {
            text += separator;
            text += Format("{0} (id={1}, status={2}, role={3})", member->UserName, member->SocialId,
                DescribeActivity(*member, now), member->RoleId);
            separator = ", \n";
        }
        return text;
    }

    static std::string DescribeActivity(const Networking::GuildMemberData& member, DateTime now)
    {
        if (member.Online())
            return "Online";
        const auto lastOnline = member.SocialActivity ? member.SocialActivity->LastOnline : std::nullopt;
        if (!lastOnline)
            return "Offline";
        return "Offline (Last seen " + Logic::TimerTextGenerator::GetLocalizedTime(now - *lastOnline) + " ago)";
    }

    SocialProviderHelper socialProviderHelper;
    Subscription joinRequestsSubscription;
};

DEVELOPER_MENU(GuildsMenu)

}
