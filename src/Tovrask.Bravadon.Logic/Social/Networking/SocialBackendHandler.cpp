#include "Tovrask.Bravadon.Logic/Social/Networking/SocialBackendHandler.h"

#include "Base/Url.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/NullElements.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

template<class T>
using One = ISocialBackendHandler::One<T>;
template<class T>
using Many = ISocialBackendHandler::Many<T>;

constexpr auto ShortTimeout = TimeSpan::FromSeconds(10);
constexpr const char* GamePath = "/rest/apps/fnw/bravadon/v1/";

template<class T>
Task<T> RefuseNullElements(Task<T> call)
{
    const T answer = co_await std::move(call);
    if (HasNullElements(answer))
        throw ApiRequestException("Failed due to json deserialization error");
    co_return answer;
}

template<class T>
One<T> RequireAnswer(One<T> call, std::string operation)
{
    const Ref<T> answer = co_await std::move(call);
    if (!answer)
        throw ApiRequestException(operation + " returned null response");
    co_return answer;
}

template<class Envelope, class T>
One<T> Unwrap(One<Envelope> call, Ref<T> Envelope::*content, std::string operation)
{
    co_return (*co_await RequireAnswer(std::move(call), std::move(operation))).*content;
}

Task<> Silent(Task<std::optional<std::string>> call, std::string operation)
{
    if (const std::optional<std::string> answer = co_await std::move(call))
        throw ApiRequestException(operation + " returned " + *answer);
}

// A reason that this version does not support becomes "unknown-error".
template<class Result>
void ReplaceUnknownReason(Result& result)
{
    result.SetResultType(result.ResultType());
}

const char* GetLeaderboardName(ISocialBackendHandler::Board board)
{
    using enum ISocialBackendHandler::Board;
    switch (board)
    {
    case Season:
        return "activeSeason";
    case WeeklySplit:
        return "activeWeeklySplit";
    case SeasonResults:
        return "season";
    case WeeklySplitResults:
        return "weeklySplit";
    }
    throw ArgumentOutOfRangeException("board");
}

// If the server refuses the claim, the data in its answer is ignored.
template<class Result>
One<Result> ReadClaimResult(One<Result> call, std::string operation)
{
    const Ref<Result> result = co_await RequireAnswer(std::move(call), std::move(operation));
    ReplaceUnknownReason(*result);
    if (!result->IsSuccess())
        result->Data = nullptr;
    co_return result;
}

// If the server refuses the request, the result contains the reason instead of the data.
template<class Result, class T>
One<Result> WithRefusal(One<T> call)
{
    const auto result = New<Result>();
    try
    {
        result->Data = co_await RefuseNullElements(std::move(call));
    }
    catch (const ApiRequestException& error)
    {
        result->Error = error.ErrorBody().empty() ? "unknown-error" : error.ErrorBody();
    }
    co_return result;
}

}

SocialBackendHandler::SocialBackendHandler(const SocialIdentity& identity, ApiClientInfo gameServer)
    : identity(identity), bravadonApiClient(std::move(gameServer), /*useGzipCompressionForRequests=*/true)
{
    SocialBackendHandler::SetURL("");
}

void SocialBackendHandler::SetURL(const std::string& apiUrl, const std::string& customSignature)
{
    isReady = !apiUrl.empty();
    constexpr bool UseGzip = false;
    // Old clients stay in the map, because destroying a client would end its requests.
    const auto client = socialApiClients.try_emplace(apiUrl, ApiClientInfo{.ServerBaseUrl = apiUrl}, UseGzip).first;
    socialApiClient = &client->second;
    signatureBuilder = {customSignature};
    if (isReady)
        OnBecomeReady.Raise();
}

ApiRequestParameters SocialBackendHandler::CreateRequestParams(
    const std::string& service, const std::string& shortUrl, const Query& query) const
{
    const std::string socialId = identity.SocialId();
    ApiRequestParameters parameters{
        .Endpoint = "/rest/" + service + "/" + EncodeUrl(socialId) + "/" + shortUrl,
        .QueryParameters = signatureBuilder.CreateQueryParams(socialId),
    };
    for (const auto& [key, value] : query)
        parameters.QueryParameters.emplace_back(key, EncodeUrl(value));
    return parameters;
}

template<class T>
Task<ApiClient::Answer<T>> SocialBackendHandler::Get(const std::string& shortUrl, const Query& query)
{
    return RefuseNullElements(socialApiClient->GetAsync<T>(CreateRequestParams("social", shortUrl, query)));
}

template<class T, class... Body>
Task<ApiClient::Answer<T>> SocialBackendHandler::Post(const std::string& shortUrl, const Body&... body)
{
    return RefuseNullElements(
        socialApiClient->PostAsync<T>(CreateRequestParams("social", "guild/v1/" + shortUrl, {}), body...));
}

One<SocialUserData> SocialBackendHandler::GetSocialData()
{
    ApiRequestParameters parameters = CreateRequestParams("social", "data", {});
    parameters.Timeout = ShortTimeout;
    return RefuseNullElements(socialApiClient->GetAsync<SocialUserData>(std::move(parameters)));
}

One<SocialUserData> SocialBackendHandler::GetProfile(const std::string& socialId)
{
    return Get<SocialUserData>("profile/" + EncodeUrl(socialId));
}

Many<SocialUserData> SocialBackendHandler::GetProfiles(const std::vector<std::string>& socialIds)
{
    Query query;
    for (const std::string& socialId : socialIds)
        query.emplace_back("sI", socialId);
    return Get<List<Ref<SocialUserData>>>("profile/", query);
}

One<FriendsListData> SocialBackendHandler::GetFriendsList() { return Get<FriendsListData>("friends"); }

Many<SocialUserData> SocialBackendHandler::SearchUser(const std::string& nameOrId)
{
    return Get<List<Ref<SocialUserData>>>("search/" + EncodeUrl(nameOrId));
}

Many<GuildInfoBase> SocialBackendHandler::SearchGuilds(const std::optional<SearchGuildParams>& filter)
{
    return Get<List<Ref<GuildInfoBase>>>("guild/v1/search", filter ? filter->ToList() : Query());
}

One<GuildCreateUpdateRequestResult> SocialBackendHandler::CreateGuild(const CreateUpdateGuildParams& guild)
{
    return Post<GuildCreateUpdateRequestResult>("create", guild);
}

One<GuildCreateUpdateRequestResult> SocialBackendHandler::UpdateGuild(const CreateUpdateGuildParams& guild)
{
    return Post<GuildCreateUpdateRequestResult>("update", guild);
}

One<GuildInfoFull> SocialBackendHandler::GetGuildInfo(const std::string& guildId)
{
    return RequireAnswer(Get<GuildInfoFull>("guild/v1/get/" + EncodeUrl(guildId)), "GetGuildInfo");
}

One<GuildPlayerMembershipInfo> SocialBackendHandler::GetMembershipInfo()
{
    return Get<GuildPlayerMembershipInfo>("guild/v1/membership");
}

One<GuildJoinRequestResult> SocialBackendHandler::JoinGuild(const std::string& guildId)
{
    return Post<GuildJoinRequestResult>("join/" + EncodeUrl(guildId));
}

One<GuildLeaveRequestResult> SocialBackendHandler::LeaveGuild() { return Post<GuildLeaveRequestResult>("leave"); }

Task<> SocialBackendHandler::CancelJoinRequest(const std::string& guildId)
{
    return Silent(Post<std::optional<std::string>>("application/cancel/" + EncodeUrl(guildId)), "CancelJoinRequest");
}

One<GuildAcceptJoinRequestRequestResult> SocialBackendHandler::AcceptJoinRequest(const std::string& socialId)
{
    return Post<GuildAcceptJoinRequestRequestResult>("application/accept", socialId); // sent as plain text, not as JSON
}

One<GuildRejectJoinRequestRequestsResult> SocialBackendHandler::RejectJoinRequests(
    const std::vector<std::string>& socialIds)
{
    return Post<GuildRejectJoinRequestRequestsResult>("application/reject", WriteJson(socialIds));
}

One<GuildGetJoinRequestsRequestResult> SocialBackendHandler::GetJoinRequests()
{
    return Get<GuildGetJoinRequestsRequestResult>("guild/v1/application/get");
}

Task<> SocialBackendHandler::KickMember(const std::string& socialId)
{
    return Silent(Post<std::optional<std::string>>("kick/" + EncodeUrl(socialId)), "KickMember");
}

One<GuildInviteRequestResult> SocialBackendHandler::InvitePlayer(const std::string& socialId)
{
    return Post<GuildInviteRequestResult>("invite/create/" + EncodeUrl(socialId));
}

Task<> SocialBackendHandler::CancelInviteRequest(const std::string& socialId)
{
    return Silent(Post<std::optional<std::string>>("invite/cancel/" + EncodeUrl(socialId)), "CancelInviteRequest");
}

Many<SocialUserData> SocialBackendHandler::GetOutgoingInvites()
{
    return Get<List<Ref<SocialUserData>>>("guild/v1/invite");
}

Task<> SocialBackendHandler::RejectIncomingInviteRequest(const std::string& guildId)
{
    return Silent(
        Post<std::optional<std::string>>("invite/reject/" + EncodeUrl(guildId)), "RejectIncomingInviteRequest");
}

Many<ChatMessage> SocialBackendHandler::GetChatMessagesData(const std::string& guildId)
{
    return RefuseNullElements(socialApiClient->GetAsync<List<Ref<ChatMessage>>>(
        CreateRequestParams("chat", "messages/" + EncodeUrl(guildId), {})));
}

One<GuildsLeaderboardResult> SocialBackendHandler::FetchGuildLeaderboard(Board board, int season, int week)
{
    return WithRefusal<GuildsLeaderboardResult>(bravadonApiClient.GetAsync<GuildsLeaderboard>({
        .Endpoint = Format("{0}rankings/guild/{1}", GamePath, GetLeaderboardName(board)),
        .Timeout = ShortTimeout,
        .QueryParameters = {{"seasonIndex", std::to_string(season)}, {"weekIndex", std::to_string(week)}},
    }));
}

One<GuildWeeklySplitConfigResult> SocialBackendHandler::GetWeeklySplitConfig()
{
    return WithRefusal<GuildWeeklySplitConfigResult>(
        bravadonApiClient.GetAsync<BackendConfigs::GuildsSeasonBackendConfig>(
            {.Endpoint = Format("{0}guild/weeklySplitConfiguration", GamePath), .Timeout = ShortTimeout}));
}

One<BackendConfigs::GuildsFortressBackendConfig> SocialBackendHandler::GetFortressConfig()
{
    return Get<BackendConfigs::GuildsFortressBackendConfig>("guild/v1/config/fortress");
}

One<GuildFortressStashInfo> SocialBackendHandler::GetFortressStash(const std::string& guildId)
{
    return Unwrap(Get<GuildFortressStashResponse>("guild/v1/fortress/stash", {{"gId", guildId}}),
        &GuildFortressStashResponse::StashInfo, "GetFortressStash");
}

One<GuildFortressInfo> SocialBackendHandler::GetFortressInfo(const std::string& guildId)
{
    return Unwrap(Get<GuildFortressInfoResponse>("guild/v1/fortress/info", {{"gId", guildId}}),
        &GuildFortressInfoResponse::FortressInfo, "GetFortressInfo");
}

One<GuildFortressDefense> SocialBackendHandler::GetFortressDefense(
    const std::string& guildId, const std::string& socialId)
{
    return Unwrap(Get<GuildFortressDefenseResponse>("guild/v1/fortress/defense", {{"gId", guildId}, {"sId", socialId}}),
        &GuildFortressDefenseResponse::FortressDefense, "GetFortressDefense");
}

Task<> SocialBackendHandler::SetFortressDefense(Ref<ArmySchema> defenseArmy)
{
    GuildFortressSetDefenseRequest request;
    request.DefenseArmy = std::move(defenseArmy);
    return socialApiClient->PostAsync(CreateRequestParams("social", "guild/v1/fortress/defense", {}), request);
}

One<GuildFortressDonationResponse> SocialBackendHandler::SendFortressDonation(int runesAmount)
{
    GuildFortressDonationRequest request;
    request.RunesContributionAmount = runesAmount;
    return Post<GuildFortressDonationResponse>("fortress/donation", request);
}

One<BackendConfigs::GuildBlacksmithBackendConfig> SocialBackendHandler::GetBlacksmithConfig()
{
    return Get<BackendConfigs::GuildBlacksmithBackendConfig>("guild/v1/config/blacksmith");
}

One<GuildArmoryInfo> SocialBackendHandler::GetArmoryInfo() { return Get<GuildArmoryInfo>("guild/v1/armory/info"); }

One<GuildArtifactContributionResponse> SocialBackendHandler::SendArtifactContribution(
    const std::string& artifactId, int contributionAmount)
{
    GuildArtifactContributionRequest request;
    request.ArtifactId = artifactId;
    request.ContributionAmount = contributionAmount;
    return Post<GuildArtifactContributionResponse>("armory/contribution", request);
}

One<BackendConfigs::GuildsRaidsBackendConfig> SocialBackendHandler::GetRaidsConfig()
{
    return Get<BackendConfigs::GuildsRaidsBackendConfig>("guild/v1/config/raids");
}

One<GuildRaidScoutResponse> SocialBackendHandler::GetScoutRaids()
{
    return Get<GuildRaidScoutResponse>("guild/v1/raids/scout");
}

One<GuildRaidDaysEndedResponse> SocialBackendHandler::GetRaidEndInfo()
{
    return Get<GuildRaidDaysEndedResponse>("guild/v1/raids/endInfo");
}

One<GuildRaidClaimStashResponse> SocialBackendHandler::ClaimStash()
{
    return ReadClaimResult(Get<GuildRaidClaimStashResponse>("guild/v1/raids/claimStash"), "ClaimStash");
}

One<GuildQuestClaimRequestResult> SocialBackendHandler::ClaimGuildQuest(const GuildQuestClaim&)
{
    return ReadClaimResult(Get<GuildQuestClaimRequestResult>("guild/v1/quests/claim"),
        "ClaimGuildQuest"); // Only one quest can be claimed per day, so its id is not sent.
}

}
