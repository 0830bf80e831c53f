#pragma once

#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPermissionsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildBlacksmithDataMocker.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsRaidsDataMocker.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

enum class LocalMockNetworkSimulationMode
{
    InstantNoErrors,
    AlmostInstantNoErrors,
    GoodNoErrors,
    Bad,      // Answers take one second, and half of them fail.
    Horrible, // Answers take two seconds, and all of them fail.
};
ENUM_TYPE(LocalMockNetworkSimulationMode)

// Returns true if a search shows this guild. `prestigeOf` returns the prestige points that a league requires.
bool DoesGuildMatchSearchParams(const Networking::GuildInfoFull& guild, const Networking::SearchGuildParams& search,
    const std::function<int(std::string_view leagueId)>& prestigeOf, int prestigeOfPlayer);

// A social backend in memory, for developers. It has generated players and guilds and a simulated network. It checks
// only a few rules, so that every state is easy to reach. Nothing is saved.
class LocalMockApiHandler : public ISocialBackendHandler, public TaskOwner
{
public:
    LocalMockApiHandler(const ApplicationContext& application, const UserContext& user, SocialIdentity identity,
        Ref<BackendConfigs::GuildBlacksmithBackendConfig> armorySchedule);

    LocalMockNetworkSimulationMode NetworkSimulationMode = LocalMockNetworkSimulationMode::GoodNoErrors;
    const Ref<Networking::SocialSettings> Settings = New<Networking::SocialSettings>();
    GuildSeasonSimulator GuildsSeasonSimulator;
    SocialDataMocker SocialMocker;
    GuildsDataMocker GuildsMocker;
    GuildFortressDataMocker GuildsFortressMocker;
    Logic::GuildBlacksmithDataMocker GuildBlacksmithDataMocker;
    Logic::GuildsRaidsDataMocker GuildsRaidsDataMocker{GuildsMocker, GuildsFortressMocker};
    GuildQuestsDataMocker GuildsQuestsDataMocker{GuildsMocker, GuildsFortressMocker};

    static DateTime ComputeStartOfWeek(DateTime moment); // Sunday, 0:00
    Task<> SimulateNetworkLatencyAndStability();

    // Both functions do nothing if the player has no guild.
    void KickPlayer();
    void MockGiveCrownsToPlayer(int crowns);

    // Returns a challenge of a kind that the backend offers, or null if it offers none. The game would decline any
    // other challenge at once.
    Ref<Networking::SocialTournamentParams> GenerateMockChallenge() const;

    bool IsReady() const override { return true; }
    void SetURL(const std::string&, const std::string& = {}) override {}

    One<Networking::SocialUserData> GetSocialData() override;
    One<Networking::SocialUserData> GetProfile(const std::string& socialId) override;
    Many<Networking::SocialUserData> GetProfiles(const std::vector<std::string>& socialIds) override;
    One<Networking::FriendsListData> GetFriendsList() override;
    Many<Networking::SocialUserData> SearchUser(const std::string& nameOrId) override;
    Many<Networking::GuildInfoBase> SearchGuilds(const std::optional<Networking::SearchGuildParams>& filter) override;
    One<Networking::GuildCreateUpdateRequestResult> CreateGuild(
        const Networking::CreateUpdateGuildParams& guild) override;
    One<Networking::GuildCreateUpdateRequestResult> UpdateGuild(
        const Networking::CreateUpdateGuildParams& guild) override;
    One<Networking::GuildInfoFull> GetGuildInfo(const std::string& guildId) override;
    One<Networking::GuildPlayerMembershipInfo> GetMembershipInfo() override;
    One<Networking::GuildJoinRequestResult> JoinGuild(const std::string& guildId) override;
    One<Networking::GuildLeaveRequestResult> LeaveGuild() override;
    Task<> CancelJoinRequest(const std::string& guildId) override;
    One<Networking::GuildAcceptJoinRequestRequestResult> AcceptJoinRequest(const std::string& socialId) override;
    One<Networking::GuildRejectJoinRequestRequestsResult> RejectJoinRequests(
        const std::vector<std::string>& socialIds) override;
    One<Networking::GuildGetJoinRequestsRequestResult> GetJoinRequests() override;
    Task<> KickMember(const std::string& socialId) override;
    One<Networking::GuildInviteRequestResult> InvitePlayer(const std::string& socialId) override;
    Task<> CancelInviteRequest(const std::string& socialId) override;
    Many<Networking::SocialUserData> GetOutgoingInvites() override;
    Task<> RejectIncomingInviteRequest(const std::string& guildId) override;
    Many<Networking::ChatMessage> GetChatMessagesData(const std::string& guildId) override;
    One<Networking::GuildsLeaderboardResult> FetchGuildLeaderboard(Board board, int season, int week) override;
    One<Networking::GuildWeeklySplitConfigResult> GetWeeklySplitConfig() override;
    One<BackendConfigs::GuildsFortressBackendConfig> GetFortressConfig() override;
    One<Networking::GuildFortressStashInfo> GetFortressStash(const std::string& guildId) override;
    One<Networking::GuildFortressInfo> GetFortressInfo(const std::string& guildId) override;
    One<Networking::GuildFortressDefense> GetFortressDefense(
        const std::string& guildId, const std::string& socialId) override;
    Task<> SetFortressDefense(Ref<Networking::ArmySchema> defenseArmy) override;
    One<Networking::GuildFortressDonationResponse> SendFortressDonation(int runesAmount) override;
    One<BackendConfigs::GuildBlacksmithBackendConfig> GetBlacksmithConfig() override;
    One<Networking::GuildArmoryInfo> GetArmoryInfo() override;
    One<Networking::GuildArtifactContributionResponse> SendArtifactContribution(
        const std::string& artifactId, int contributionAmount) override;
    One<BackendConfigs::GuildsRaidsBackendConfig> GetRaidsConfig() override;
    One<Networking::GuildRaidScoutResponse> GetScoutRaids() override;
    One<Networking::GuildRaidDaysEndedResponse> GetRaidEndInfo() override;
    One<Networking::GuildRaidClaimStashResponse> ClaimStash() override;
    One<Networking::GuildQuestClaimRequestResult> ClaimGuildQuest(const GuildQuestClaim& claim) override;

private:
    template<class Step>
    Task<std::invoke_result_t<Step>> Answer(Step step); // simulates the network first
    Many<Networking::SocialUserData> CollectProfiles(std::vector<std::string> socialIds);
    Many<Networking::ChatMessage> InventChatHistory();

    Networking::GuildJoinRequestResultType Join(const std::string& guildId);
    Networking::GuildLeaveRequestRequestResultType Leave();
    Networking::GuildAcceptJoinRequestRequestResultType Accept(const std::string& socialId);
    void CheckPlayerCanKick(const std::string& socialId) const; // throws an ApiRequestException
    SocialDataMocker::User FindUser(const std::string& socialId) const;
    SocialDataMocker::Users& Applicants(); // the applicants of the player's guild
    const std::string& PlayerId() const { return SocialMocker.GetSocialUserDataForCurrentUser()->SocialId; }

    const ApplicationContext& application;
    const SocialIdentity identity;
    const GuildPermissionsHandler guildPermissionsHandler{identity};
};

}
