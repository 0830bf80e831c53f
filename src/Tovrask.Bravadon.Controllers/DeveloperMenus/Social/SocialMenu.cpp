#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LogsDebugger.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::LocalMockNetworkSimulationMode;
using Networking::SocialMessage;

// Tools for friends: the connection, the choice between the real server and a mock, and simulated players. Only the
// mock can simulate players.
class SocialMenu : public DeveloperMenu
{
public:
    explicit SocialMenu(const DeveloperMenuArgs& args) : DeveloperMenu(args), provider(args.Context) {}

    DebugRows Rows() override { return Join(FriendRows(), ServerRows(), CooldownAndActivityRows(), ConnectionRows()); }

private:
    DebugRows FriendRows()
    {
        const auto& referrals =
            Need(Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::SocialConfig)).FriendReferralsConfig;
        return {
            Text("SocialStatus", SocialStatus()),
            // In spite of its name, this toggle is for the referrals of friends.
            Toggle("ToggleVaultFeature", referrals && referrals->Enabled,
                [referrals](bool isOn) { Need(referrals).Enabled = isOn; }),
            Button("EnableLogs",
                [] {
                    Views::LogsDebugger::Create({"[Ss]ocket", "[Ss]ocial"});
                }),
            Button("GenerateIncomingRequest",
                [this]
                {
                    Messages().GenerateMockIncomingRequest();
                    FetchFriendsList();
                }),
            Button("GenerateOutgoingRequest",
                [this]
                {
                    People().GenerateMockOutgoingRequest();
                    FetchFriendsList();
                }),
            Button("GenerateChallengeRequest", [this] { GenerateChallengeRequest(); }),
            Button("ClearFriendsList", [this] { ClearFriendsList(); }),
            Button("FillFriendsList", [this] { FillFriendsList(); }),
            Button("FillBlockedUsersList", [this] { FillBlockedUsersList(); }),
            Toggle("EnableFriendRequests", Social().SocialUser.AreFriendsRequestsEnabled(),
                [this](bool isOn) { Social().SocialUser.SetAllowFriendRequests(isOn); }),
        };
    }

    DebugRows ServerRows()
    {
        return {
            Toggle("IsRemoteServer", provider.IsRemoteServer(), [this](bool isOn) { OnRemoteServerToggled(isOn); }),
            UsesMock("IsGoodLocalMock", LocalMockNetworkSimulationMode::GoodNoErrors),
            UsesMock("IsBadLocalMock", LocalMockNetworkSimulationMode::Bad),
            UsesMock("IsHorribleLocalMock", LocalMockNetworkSimulationMode::Horrible),
        };
    }

    DebugRows CooldownAndActivityRows()
    {
        return {
            Button("Add120BattleCooldownToAllFriends", [this] { AddCooldownToAllFriends(120); }),
            Button("Add10BattleCooldownToAllFriends", [this] { AddCooldownToAllFriends(10); }),
            Button("FetchFriendsList", [this] { FetchFriendsList(); }),
            // A player with any tournament type counts as busy.
            Button("SetBusyCurrentActivity", [this] { SendActivity(/*tournamentType=*/"BALANCED"); }),
            Button("ClearCurrentActivity", [this] { SendActivity(/*tournamentType=*/""); }),
            Button("FetchSocialUser", [this] { Social().SocialUser.FetchAsync(); }),
            Button("GenerateRecentOpponents", [this] { return GenerateRecentOpponents(); }),
        };
    }

    DebugRows ConnectionRows()
    {
        constexpr double SecondsOfMock = 10; // The mock has no ping interval, so the slider shows this value.

        auto* const messages = dynamic_cast<Logic::SocialMessageHandler*>(&Social().MessageHandler);
        const double pingSeconds = messages ? messages->LivenessCheckInterval.TotalSeconds() : SecondsOfMock;
        return {
            Button("SetupConnection", [this] { provider.SetupConnection(); }),
            Button("StartConnection", [this] { Social().MessageHandler.StartConnection(); }),
            Button("CloseConnection", [this] { Social().MessageHandler.CloseConnection(); }),
            Text("IsConnected", Social().MessageHandler.IsConnected() ? "True" : "False"),
            Toggle("DisableSocial", Social().IsDisabledFromBackend(), [this](bool isOn) { DisableSocial(isOn); }),
            Button("Reload", [this] { Social().Reload(); }),
            Slider("PingInterval", static_cast<int>(RoundEven(pingSeconds)), 1, 60,
                [messages](int seconds)
                {
                    if (messages)
                        messages->LivenessCheckInterval = TimeSpan::FromSeconds(seconds);
                }),
        };
    }

    Logic::SocialContext& Social() const { return provider.Social(); }

    template<class Part>
    static Part& OfMock(Part* part)
    {
        return *Require(part, "Only the local mock can do this. Choose one first.");
    }
    Logic::SocialDataMocker& People() const { return OfMock(Social().LocalMockApi()).SocialMocker; }
    Logic::LocalMockMessageHandler& Messages() const { return OfMock(Social().LocalMockMessages()); }

    std::string SocialStatus() const
    {
        const auto& config = Application().Configurations.InitializationConfig;
        if (!config)
            return "Null Init Config";
        if (!config->SocialDataConfiguration)
            return "Null Social Data Config";
        if (Social().Identity.SocialId().empty())
            return "Social Id null or empty";
        if (Social().IsDisabledFromBackend())
            return "Disabled";
        if (!Social().MessageHandler.IsConnected())
            return "Not Connected";
        return Social().IsSocialAvailable() ? "Connected and Available" : "Not Available";
    }

    void OnRemoteServerToggled(bool isOn) const
    {
        if (!isOn || provider.IsRemoteServer())
            return; // To leave the real server, the developer switches a mock on.

        provider.SetRemote();
        PresentState(NewHomeOrTournamentState(Context())); // Open screens would still use the mock.
    }

    DebugRow UsesMock(std::string name, LocalMockNetworkSimulationMode mode)
    {
        return Toggle(std::move(name), provider.IsLocalMock(mode),
            [this, mode](bool isOn)
            {
                if (!isOn)
                    return; // To leave the mock, the developer switches the real server on.

                const bool wasRealServer = !provider.IsLocalMock();
                provider.SetLocalMock(mode);
                if (wasRealServer) // Open screens would still use the real server.
                    PresentState(NewHomeOrTournamentState(Context()));
            });
    }

    void FetchFriendsList() const { Social().Friends.RefreshFriendsListAsync(); }

    void GenerateChallengeRequest() const
    {
        constexpr int DelayInSeconds = 5;
        Messages().GenerateMockChallengeRequest(Social().Identity.SocialId(), DelayInSeconds);
        FetchFriendsList();
    }

    void ClearFriendsList() const
    {
        while (!People().MockFriends.empty())
            Messages().ForceRemovedFriendNotification(People().MockFriends.back()->SocialId);
    }

    static std::string NewName() { return "Boat " + std::to_string(Random::Range(1, 9999)); }

    void FillFriendsList() const
    {
        const int slots = Social().Friends.GetNumberOfSlots();
        for (auto count = static_cast<int>(People().MockFriends.size()); count < slots; ++count)
            People().ForceAddMockFriend(People().GenerateMockUser(NewName()));
        FetchFriendsList();
    }

    void FillBlockedUsersList() const
    {
        constexpr int Count = 4;
        for (int i = 0; i < Count; ++i)
            People().ForceAddMockBlockedUser(People().GenerateMockUser(NewName()));
        FetchFriendsList();
    }

    void AddCooldownToAllFriends(int seconds) const
    {
        for (const auto& entry : Social().Friends.GetFriendsList())
            Logic::AddFriendlyChallengeDataCooldown(*Player().Social, entry->User->SocialId, seconds);
    }

    // An empty tournament type ends the player's current activity.
    void SendActivity(const std::string& tournamentType) const
    {
        SocialMessage message(Networking::MessageTypes::ActivityUpdate, Social().Identity.SocialId());
        if (!tournamentType.empty())
        {
            message.SocialActivityData = New<Networking::SocialActivityData>();
            message.SocialActivityData->TournamentType = tournamentType;
        }
        Social().MessageHandler.SendMessage(message);
    }

    Task<> GenerateRecentOpponents()
    {
        constexpr size_t Count = 7;

        const auto found = co_await Social().Friends.SearchUsers("d"); // finds players with this letter in their names
        if (!found.DidServerRespond())
            throw InvalidOperationException(
                "Something went wrong during users request: " + NameOfResult(found.ResultType));

        std::vector<std::string> ids;
        for (const auto& user : found.Response)
            ids.push_back(user->SocialId);
        auto random = Logic::NewRandom();
        Logic::Shuffle(ids, random);
        ids.resize(std::min(ids.size(), Count));

        auto& opponents = Player().Social->RecentOpponentsSocialIds;
        opponents.Clear();
        for (const std::string& id : ids)
            opponents.Add(id);
    }

    void DisableSocial(bool isDisabled) const
    {
        if (const auto& config = Application().Configurations.InitializationConfig)
            Need(config->ApplicationConfiguration).DisableSocial = isDisabled;
    }

    const SocialProviderHelper provider;
};

DEVELOPER_MENU(SocialMenu)

}
