#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialClientSignatureBuilder.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

struct SocialIdentity;

// Sends the requests to the real servers.
class SocialBackendHandler : public ISocialBackendHandler
{
public:
    SocialBackendHandler(const SocialIdentity& identity, Networking::ApiClientInfo gameServer);

    bool IsReady() const override { return isReady; }
    void SetURL(const std::string& apiUrl, const std::string& customSignature = {}) override;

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
    using Query = std::vector<std::pair<std::string, std::string>>;

    Networking::ApiRequestParameters CreateRequestParams(
        const std::string& service, const std::string& shortUrl, const Query& query) const;
    template<class T>
    Task<Networking::ApiClient::Answer<T>> Get(const std::string& shortUrl, const Query& query = {});
    // shortUrl is relative to "guild/v1/".
    template<class T, class... Body>
    Task<Networking::ApiClient::Answer<T>> Post(const std::string& shortUrl, const Body&... body);

    const SocialIdentity& identity;
    std::map<std::string, Networking::ApiClient> socialApiClients; // The key is the server's address.
    Networking::ApiClient* socialApiClient = nullptr;
    Networking::ApiClient bravadonApiClient;
    SocialClientSignatureBuilder signatureBuilder;
    bool isReady = false;
};

}
