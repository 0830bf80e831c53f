#pragma once

#include "Base/Event.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"

namespace Tovrask::Bravadon::Logic
{

struct GuildQuestClaim
{
    std::string QuestId;
    int RunesAmount = 0;
    int SoftCurrencyAmount = 0;
    int PremiumCurrencyAmount = 0;
};

// The requests to the social server. Only the guild leaderboards and the weekly split are requested from the game's own
// server. A failed request throws an ApiTimeoutException or an ApiRequestException and is not repeated. Answers can be
// null.
class ISocialBackendHandler
{
public:
    template<class T>
    using One = Task<Ref<T>>;
    template<class T>
    using Many = Task<List<Ref<T>>>;

    enum class Board
    {
        Season, // the running season
        WeeklySplit,
        SeasonResults, // the season that has ended
        WeeklySplitResults,
    };

    virtual ~ISocialBackendHandler() = default;

    Event<> OnBecomeReady; // raised each time SetURL gets an address

    virtual bool IsReady() const = 0;
    virtual void SetURL(const std::string& apiUrl, const std::string& customSignature = {}) = 0;

    virtual One<Networking::SocialUserData> GetSocialData() = 0;
    virtual One<Networking::SocialUserData> GetProfile(const std::string& socialId) = 0;
    virtual Many<Networking::SocialUserData> GetProfiles(const std::vector<std::string>& socialIds) = 0;
    virtual One<Networking::FriendsListData> GetFriendsList() = 0;
    virtual Many<Networking::SocialUserData> SearchUser(const std::string& nameOrId) = 0;

    virtual Many<Networking::GuildInfoBase> SearchGuilds(
        const std::optional<Networking::SearchGuildParams>& filter) = 0;
    virtual One<Networking::GuildCreateUpdateRequestResult> CreateGuild(
        const Networking::CreateUpdateGuildParams& guild) = 0;
    virtual One<Networking::GuildCreateUpdateRequestResult> UpdateGuild(
        const Networking::CreateUpdateGuildParams& guild) = 0;
    virtual One<Networking::GuildInfoFull> GetGuildInfo(const std::string& guildId) = 0; // never null
    virtual One<Networking::GuildPlayerMembershipInfo> GetMembershipInfo() = 0;
    virtual One<Networking::GuildJoinRequestResult> JoinGuild(const std::string& guildId) = 0;
    virtual One<Networking::GuildLeaveRequestResult> LeaveGuild() = 0;
    virtual Task<> CancelJoinRequest(const std::string& guildId) = 0;
    virtual One<Networking::GuildAcceptJoinRequestRequestResult> AcceptJoinRequest(const std::string& socialId) = 0;
    virtual One<Networking::GuildRejectJoinRequestRequestsResult> RejectJoinRequests(
        const std::vector<std::string>& socialIds) = 0; // A null result means success.
    virtual One<Networking::GuildGetJoinRequestsRequestResult> GetJoinRequests() = 0;
    virtual Task<> KickMember(const std::string& socialId) = 0;
    virtual One<Networking::GuildInviteRequestResult> InvitePlayer(const std::string& socialId) = 0;
    virtual Task<> CancelInviteRequest(const std::string& socialId) = 0;
    virtual Many<Networking::SocialUserData> GetOutgoingInvites() = 0;
    virtual Task<> RejectIncomingInviteRequest(const std::string& guildId) = 0;
    virtual Many<Networking::ChatMessage> GetChatMessagesData(const std::string& guildId) = 0;

    // If the server refuses one of these requests, the result contains the server's message as its error.
    virtual One<Networking::GuildsLeaderboardResult> FetchGuildLeaderboard(Board board, int season, int week) = 0;
    virtual One<Networking::GuildWeeklySplitConfigResult> GetWeeklySplitConfig() = 0;

    virtual One<BackendConfigs::GuildsFortressBackendConfig> GetFortressConfig() = 0;
    virtual One<Networking::GuildFortressStashInfo> GetFortressStash(const std::string& guildId) = 0;
    virtual One<Networking::GuildFortressInfo> GetFortressInfo(const std::string& guildId) = 0;
    virtual One<Networking::GuildFortressDefense> GetFortressDefense(
        const std::string& guildId, const std::string& socialId) = 0;
    virtual Task<> SetFortressDefense(Ref<Networking::ArmySchema> defenseArmy) = 0;
    virtual One<Networking::GuildFortressDonationResponse> SendFortressDonation(int runesAmount) = 0;

    virtual One<BackendConfigs::GuildBlacksmithBackendConfig> GetBlacksmithConfig() = 0;
    virtual One<Networking::GuildArmoryInfo> GetArmoryInfo() = 0;
    virtual One<Networking::GuildArtifactContributionResponse> SendArtifactContribution(
        const std::string& artifactId, int contributionAmount) = 0;

    virtual One<BackendConfigs::GuildsRaidsBackendConfig> GetRaidsConfig() = 0;
    virtual One<Networking::GuildRaidScoutResponse> GetScoutRaids() = 0;
    virtual One<Networking::GuildRaidDaysEndedResponse> GetRaidEndInfo() = 0;
    virtual One<Networking::GuildRaidClaimStashResponse> ClaimStash() = 0;
    virtual One<Networking::GuildQuestClaimRequestResult> ClaimGuildQuest(const GuildQuestClaim& claim) = 0;
};

}
