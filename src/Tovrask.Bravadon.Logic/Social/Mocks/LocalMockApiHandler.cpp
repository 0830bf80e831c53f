#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"

#include "Base/Random.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockChatHistory.h"
#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

ENUM(LocalMockNetworkSimulationMode,
    VALUE(InstantNoErrors),
    VALUE(AlmostInstantNoErrors),
    VALUE(GoodNoErrors),
    VALUE(Bad),
    VALUE(Horrible))

namespace
{

template<class T>
using One = ISocialBackendHandler::One<T>;
template<class T>
using Many = ISocialBackendHandler::Many<T>;

constexpr int AssumedPrestige = 800; // the prestige of a player who has just unlocked guilds
constexpr int DaysToAnswerRequest = 14;
constexpr int DaysToAnswerRequestOfMember = 12;

struct SimulatedNetwork
{
    int latencyMilliseconds = 0;
    float shareOfServerErrors = 0;
    float shareOfTimeouts = 0;
};

SimulatedNetwork GetSimulatedNetwork(LocalMockNetworkSimulationMode mode)
{
    switch (mode)
    {
    case LocalMockNetworkSimulationMode::InstantNoErrors:
        break;
    case LocalMockNetworkSimulationMode::AlmostInstantNoErrors:
        return {.latencyMilliseconds = 1};
    case LocalMockNetworkSimulationMode::GoodNoErrors:
        return {.latencyMilliseconds = 50};
    case LocalMockNetworkSimulationMode::Bad:
        return {.latencyMilliseconds = 1000, .shareOfServerErrors = 0.25f, .shareOfTimeouts = 0.25f};
    case LocalMockNetworkSimulationMode::Horrible:
        return {.latencyMilliseconds = 2000, .shareOfServerErrors = 0.5f, .shareOfTimeouts = 0.5f};
    }
    return {};
}

// The result has data only if it is a success.
template<class Result, class Type, class Data>
Ref<Result> ToResult(Type type, Data data)
{
    const auto result = New<Result>();
    result->SetResultType(type);
    if (type == Type::Success)
        result->Data = std::move(data);
    return result;
}

template<class T>
List<Ref<T>> DeepCopy(const List<Ref<T>>& records)
{
    auto copies = List<Ref<T>>::New();
    for (const Ref<T>& record : records)
        copies.Add(Clone(record));
    return copies;
}

}

bool DoesGuildMatchSearchParams(const GuildInfoFull& guild, const SearchGuildParams& search,
    const std::function<int(std::string_view leagueId)>& prestigeOf, int prestigeOfPlayer)
{
    const GuildInfoBase& info = *guild.BaseInfo;
    const int requiredPrestige = prestigeOf(info.LeagueRequirement);
    const bool canJoin =
        guild.Members.size() != GuildInfoBase::MaximumMembersCount && requiredPrestige <= prestigeOfPlayer &&
        info.ApplicationType != GuildApplicationType::InviteOnly;
    const bool matchesQuery = IsBlank(search.Query) || ContainsInAnyCase(info.Name, search.Query) ||
                              ContainsInAnyCase(info.GuildId, search.Query);
    const bool matchesCountry = search.CountryFlag.empty() || search.CountryFlag == info.CountryFlag;
    const bool hasEnoughMembers = std::ssize(guild.Members) >= search.MinimalMembers;
    const bool isLeagueHighEnough = requiredPrestige >= prestigeOf(search.LeagueRequirement);
    return matchesQuery && matchesCountry && hasEnoughMembers && isLeagueHighEnough && (canJoin || !search.OnlyCanJoin);
}

LocalMockApiHandler::LocalMockApiHandler(const ApplicationContext& application, const UserContext& user,
    SocialIdentity identity, Ref<BackendConfigs::GuildBlacksmithBackendConfig> armorySchedule)
    : SocialMocker(application.Catalogs, user, identity.SocialId()),
      GuildsMocker(GuildInfoBase::MaximumMembersCount, application.Catalogs, SocialMocker),
      GuildsFortressMocker(application.Catalogs, SocialMocker, GuildsMocker),
      GuildBlacksmithDataMocker(SocialMocker, GuildsMocker, GuildsSeasonSimulator, std::move(armorySchedule)),
      application(application),
      identity(std::move(identity))
{
    GuildsSeasonSimulator.SetMockedSeason(/*seasonIndex=*/1, /*weekIndex=*/1, ComputeStartOfWeek(DateTime::UtcNow()));
    SocialMocker.GenerateMockUsers();
    SocialMocker.PatchFirstMockUserToHavePlayerData();
    SocialMocker.GenerateMockFriendStatus();
    GuildsMocker.GenerateMockGuilds();
    GuildsMocker.GenerateFewInvitesForPlayer();
    GuildsFortressMocker.GenerateFortressData();
    GuildBlacksmithDataMocker.GenerateGuildsArmoryData();
}

DateTime LocalMockApiHandler::ComputeStartOfWeek(DateTime moment)
{
    return moment.Date().AddDays(-static_cast<int>(moment.DayOfWeek()));
}

Task<> LocalMockApiHandler::SimulateNetworkLatencyAndStability()
{
    const SimulatedNetwork network = GetSimulatedNetwork(NetworkSimulationMode);
    if (network.latencyMilliseconds > 0)
        co_await Delay(TimeSpan::FromMilliseconds(network.latencyMilliseconds));

    const float drawn = static_cast<float>(Random::Range(0, 1000)) / 1000;
    if (drawn < network.shareOfServerErrors)
        throw ApiRequestException("Simulated server error");
    if (drawn < network.shareOfServerErrors + network.shareOfTimeouts)
        throw ApiTimeoutException("Simulated network error");
}

Ref<SocialTournamentParams> LocalMockApiHandler::GenerateMockChallenge() const
{
    const auto offered = GetOfferedChallenges(application);
    if (offered.empty())
        return nullptr;

    const auto challenge = New<SocialTournamentParams>(); // Any of the offered values would be valid.
    challenge->FriendlyChallengeId = offered.front().Entry->id;
    challenge->NumberOfRounds = offered.front().Rounds.back();
    challenge->NumberOfChampions = offered.front().Champions.back();
    return challenge;
}

template<class Step>
Task<std::invoke_result_t<Step>> LocalMockApiHandler::Answer(Step step)
{
    co_await SimulateNetworkLatencyAndStability();
    co_return step();
}

// ---- People ----

One<SocialUserData> LocalMockApiHandler::GetSocialData()
{
    return Answer(
        [this]
        {
            const auto data = New<SocialUserData>();
            data->Settings = Settings;
            data->SocialData->FriendlyTournamentStatistics = SocialMocker.BattleStatistics;
            return data;
        });
}

One<SocialUserData> LocalMockApiHandler::GetProfile(const std::string& socialId)
{
    return Answer([=, this] { return SocialMocker.GetProfile(socialId); });
}

Many<SocialUserData> LocalMockApiHandler::GetProfiles(const std::vector<std::string>& socialIds)
{
    return CollectProfiles(socialIds);
}

Many<SocialUserData> LocalMockApiHandler::CollectProfiles(std::vector<std::string> socialIds)
{
    co_await SimulateNetworkLatencyAndStability();
    auto profiles = SocialDataMocker::Users::New();
    for (const std::string& socialId : socialIds)
        profiles.Add(co_await GetProfile(socialId)); // Each profile takes the time of a further request.
    co_return profiles;
}

One<FriendsListData> LocalMockApiHandler::GetFriendsList()
{
    return Answer([this] { return SocialMocker.GetFriendsList(); });
}

Many<SocialUserData> LocalMockApiHandler::SearchUser(const std::string& nameOrId)
{
    return Answer([=, this] { return SocialMocker.SearchUser(nameOrId); });
}

SocialDataMocker::User LocalMockApiHandler::FindUser(const std::string& socialId) const
{
    if (const auto user = SocialDataMocker::Find(SocialMocker.MockUsers, socialId))
        return user;
    throw ApiRequestException("User wasn't found");
}

// ---- Finding, creating, joining and leaving guilds ----

Many<GuildInfoBase> LocalMockApiHandler::SearchGuilds(const std::optional<SearchGuildParams>& filter)
{
    return Answer(
        [search = filter.value_or(SearchGuildParams()), this]
        {
            const LeagueRequirements leagues(application);
            const auto prestigeOf = [&](std::string_view leagueId) { return leagues.GetPrestigePoints(leagueId); };
            auto found = List<Ref<GuildInfoBase>>::New();
            for (const GuildsDataMocker::Guild& guild : GuildsMocker.MockedGuilds)
            {
                if (DoesGuildMatchSearchParams(*guild, search, prestigeOf, AssumedPrestige))
                    found.Add(Clone(guild->BaseInfo));
            }
            return found;
        });
}

One<GuildCreateUpdateRequestResult> LocalMockApiHandler::CreateGuild(const CreateUpdateGuildParams& guild)
{
    return Answer(
        [parameters = Clone(&guild), this]
        {
            const GuildsDataMocker::Result result = GuildsMocker.CreateGuild(*parameters);
            if (result->IsSuccess())
            {
                GuildsFortressMocker.CreateFortressDataForGuild(*GuildsMocker.PlayerGuild());
                GuildBlacksmithDataMocker.CreateArmoryDataForGuild(*GuildsMocker.PlayerGuild());
            }
            return result;
        });
}

One<GuildCreateUpdateRequestResult> LocalMockApiHandler::UpdateGuild(const CreateUpdateGuildParams& guild)
{
    return Answer(
        [parameters = Clone(&guild), this]
        {
            using enum GuildCreateUpdateRequestResultType;
            if (!GuildsMocker.IsUserInGuild())
                return ToResult<GuildCreateUpdateRequestResult>(UnknownError, nullptr);
            if (GuildsDataMocker::Result refusal = GuildsMocker.CheckGuildParams(*parameters))
                return refusal;

            SetGuildInfoFromCreateUpdateParams(*parameters, *GuildsMocker.PlayerGuild());
            return ToResult<GuildCreateUpdateRequestResult>(Success, Clone(GuildsMocker.PlayerGuild()));
        });
}

One<GuildInfoFull> LocalMockApiHandler::GetGuildInfo(const std::string& guildId)
{
    return Answer(
        [=, this]
        {
            if (GuildsDataMocker::Guild guild = GuildsMocker.FindGuild(guildId))
                return guild;
            throw ApiRequestException("GetGuildInfo returned null response");
        });
}

One<GuildPlayerMembershipInfo> LocalMockApiHandler::GetMembershipInfo()
{
    return Answer([this] { return Clone(GuildsMocker.GuildPlayerMembershipInfo); });
}

One<GuildJoinRequestResult> LocalMockApiHandler::JoinGuild(const std::string& guildId)
{
    return Answer(
        [=, this]
        {
            const GuildJoinRequestResultType type = Join(guildId);
            return ToResult<GuildJoinRequestResult>(type, Clone(GuildsMocker.GuildPlayerMembershipInfo));
        });
}

GuildJoinRequestResultType LocalMockApiHandler::Join(const std::string& guildId)
{
    using enum GuildJoinRequestResultType;
    const GuildPlayerMembershipInfo& membership = *GuildsMocker.GuildPlayerMembershipInfo;
    const GuildsDataMocker::Guild guild = GuildsMocker.FindGuild(guildId);
    if (GuildsMocker.IsUserInGuild())
        return AlreadyMemberOfGuild;
    if (!guild)
        return GuildDoesNotExist;

    switch (guild->BaseInfo->ApplicationType)
    {
    case GuildApplicationType::FreeToJoin:
        GuildsMocker.AddUserToGuild(guild);
        break;
    case GuildApplicationType::RequiresApproval:
        // The new request replaces an older request for the same guild.
        GuildsMocker.GuildRequestsByGuildId.At(guildId).Remove(SocialMocker.GetSocialUserDataForCurrentUser());
        GuildsMocker.GeneratePendingRequest(guild->BaseInfo, DateTime::UtcNow().AddDays(DaysToAnswerRequest));
        break;
    case GuildApplicationType::InviteOnly:
        if (!membership.HasInvitationFrom(guildId))
            return GuildIsInviteOnly;
        if (membership.PendingJoinGuildRequest())
            return AlreadyAppliedToGuild;
        GuildsMocker.AddUserToGuild(guild);
        // In this mock, a member of a guild can also have an open request.
        GuildsMocker.GeneratePendingRequest(guild->BaseInfo, DateTime::UtcNow().AddDays(DaysToAnswerRequestOfMember));
    }
    return Success;
}

One<GuildLeaveRequestResult> LocalMockApiHandler::LeaveGuild()
{
    return Answer(
        [this]
        {
            const GuildLeaveRequestRequestResultType type = Leave();
            return ToResult<GuildLeaveRequestResult>(type, Clone(GuildsMocker.GuildPlayerMembershipInfo));
        });
}

GuildLeaveRequestRequestResultType LocalMockApiHandler::Leave()
{
    const GuildsDataMocker::Guild guild = GuildsMocker.PlayerGuild();
    if (!guild)
        return GuildLeaveRequestRequestResultType::UnknownError;

    SocialMocker.GetSocialUserDataForCurrentUser()->SocialData->GuildInfo = nullptr;
    KickPlayer(); // removes the player from the members of the guild
    if (guild->Members.empty())
    {
        GuildsMocker.GuildRequestsByGuildId.Remove(guild->BaseInfo->GuildId);
        GuildsMocker.MockedGuilds.Remove(guild);
        GuildsMocker.SeasonSplitLeaderboard.Remove(guild->BaseInfo);
    }
    return GuildLeaveRequestRequestResultType::Success;
}

void LocalMockApiHandler::KickPlayer()
{
    if (const auto guild = std::exchange(GuildsMocker.GuildPlayerMembershipInfo->GuildInfo, nullptr))
        GuildsDataMocker::RemoveMember(*guild, PlayerId());
}

Task<> LocalMockApiHandler::KickMember(const std::string& socialId)
{
    return Answer(
        [=, this]
        {
            CheckPlayerCanKick(socialId);
            const bool wasMember = GuildsDataMocker::RemoveMember(*GuildsMocker.PlayerGuild(), socialId);
            if (!wasMember)
                throw ApiRequestException("Didn't find member to kick");
        });
}

void LocalMockApiHandler::CheckPlayerCanKick(const std::string& socialId) const
{
    if (!GuildsMocker.IsUserInGuild())
        throw ApiRequestException("User is not in guild");
    if (socialId == PlayerId())
        throw ApiRequestException("Can't kick yourself");

    const Ref<GuildMemberData> player = GuildsMocker.GetGuildMemberDataForCurrentUser();
    if (!player)
        throw ApiRequestException("Can't find user in guild");
    if (!guildPermissionsHandler.HasKickPermission(player->RoleId))
        throw ApiRequestException("Don't have permissions");
}

// ---- Applications and invitations ----

SocialDataMocker::Users& LocalMockApiHandler::Applicants()
{
    return GuildsMocker.GuildRequestsByGuildId.At(GuildsMocker.GetCurrentUserGuildId());
}

One<GuildGetJoinRequestsRequestResult> LocalMockApiHandler::GetJoinRequests()
{
    return Answer(
        [this]
        {
            using enum GuildGetJoinRequestsResultType;
            return GuildsMocker.IsUserInGuild()
                       ? ToResult<GuildGetJoinRequestsRequestResult>(Success, DeepCopy(Applicants()))
                       : ToResult<GuildGetJoinRequestsRequestResult>(UnknownError, nullptr);
        });
}

Task<> LocalMockApiHandler::CancelJoinRequest(const std::string& guildId)
{
    return Answer(
        [=, this]
        {
            auto& pending = GuildsMocker.GuildPlayerMembershipInfo->PendingJoinGuildRequests;
            if (pending.empty())
                throw ApiRequestException("Called cancel join request without having request");
            if (pending.size() > 1)
                throw ApiRequestException("Multiple join requests are not supported yet, it's just future proofing in "
                                          "API, PendingGuildRequests should only have 0 or 1 request");

            SocialDataMocker::Users* applicants = GuildsMocker.GuildRequestsByGuildId.TryGet(guildId);
            const auto player = applicants ? SocialDataMocker::Find(*applicants, PlayerId()) : nullptr;
            if (!player)
                throw ApiRequestException("Couldn't find user join request");
            applicants->Remove(player);
            pending = nullptr;
        });
}

One<GuildAcceptJoinRequestRequestResult> LocalMockApiHandler::AcceptJoinRequest(const std::string& socialId)
{
    return Answer(
        [=, this]
        {
            const GuildAcceptJoinRequestRequestResultType type = Accept(socialId);
            return ToResult<GuildAcceptJoinRequestRequestResult>(type, Clone(GuildsMocker.GuildPlayerMembershipInfo));
        });
}

GuildAcceptJoinRequestRequestResultType LocalMockApiHandler::Accept(const std::string& socialId)
{
    using enum GuildAcceptJoinRequestRequestResultType;
    if (!GuildsMocker.IsUserInGuild())
        return NotMemberOfGuild;

    const SocialDataMocker::User applicant = SocialDataMocker::Find(Applicants(), socialId);
    if (!applicant)
        return UnknownError;

    Applicants().Remove(applicant);
    GuildInfoFull& guild = *GuildsMocker.PlayerGuild();
    if (!guild.TryGetMember(socialId)) // The applicant may already have joined by an invitation.
        GuildsMocker.AddSoldier(guild, *applicant);
    return Success;
}

One<GuildRejectJoinRequestRequestsResult> LocalMockApiHandler::RejectJoinRequests(
    const std::vector<std::string>& socialIds)
{
    return Answer(
        [=, this]
        {
            Ref<GuildRejectJoinRequestRequestsResult> refusal;
            if (GuildsMocker.IsUserInGuild())
                Applicants().RemoveIf([&](const auto& user) { return std::ranges::count(socialIds, user->SocialId); });
            else
            {
                refusal = New<GuildRejectJoinRequestRequestsResult>();
                refusal->SetResultType(GuildRejectJoinRequestsRequestResultType::NotMemberOfGuild);
            }
            return refusal;
        });
}

One<GuildInviteRequestResult> LocalMockApiHandler::InvitePlayer(const std::string& socialId)
{
    return Answer(
        [=, this]
        {
            const SocialDataMocker::User invited = FindUser(socialId);
            if (!GuildsMocker.IsUserInGuild())
                return ToResult<GuildInviteRequestResult>(GuildInviteRequestResultType::NotMemberOfGuild, nullptr);

            GuildsMocker.OutgoingGuildInvitations.Add(invited);
            const auto invitation = New<PendingGuildInviteData>();
            invitation->Guild = GuildsMocker.PlayerGuild()->BaseInfo;
            invitation->InviterGuildRoleId = GuildsMocker.GetGuildMemberDataForCurrentUser()->RoleId;
            return ToResult<GuildInviteRequestResult>(GuildInviteRequestResultType::Success, invitation);
        });
}

Task<> LocalMockApiHandler::CancelInviteRequest(const std::string& socialId)
{
    return Answer([=, this] { GuildsMocker.OutgoingGuildInvitations.Remove(FindUser(socialId)); });
}

Many<SocialUserData> LocalMockApiHandler::GetOutgoingInvites()
{
    return Answer([this] { return GuildsMocker.OutgoingGuildInvitations; });
}

Task<> LocalMockApiHandler::RejectIncomingInviteRequest(const std::string& guildId)
{
    return Answer(
        [=, this]
        {
            GuildsMocker.GuildPlayerMembershipInfo->IncomingGuildInvites.RemoveIf(
                [&](const auto& invitation) { return invitation->Guild->GuildId == guildId; });
        });
}

// ---- The chat and the season ----

Many<ChatMessage> LocalMockApiHandler::GetChatMessagesData(const std::string&) { return InventChatHistory(); }

Many<ChatMessage> LocalMockApiHandler::InventChatHistory()
{
    co_await Delay(TimeSpan::FromMilliseconds(500));
    co_return GenerateChatHistoryMessages(GuildsMocker.IsUserInGuild() ? GuildsMocker.PlayerGuild()->Members : nullptr);
}

// Old standings are not stored. Each week shows the current standings.
One<GuildsLeaderboardResult> LocalMockApiHandler::FetchGuildLeaderboard(Board board, int /*season*/, int /*week*/)
{
    return Answer(
        [isSeason = board == Board::Season || board == Board::SeasonResults, this]
        {
            if (!GuildsMocker.IsUserInGuild())
                throw ApiRequestException("User is not in guild");

            const auto leaderboard = New<GuildsLeaderboard>();
            leaderboard->TopGuilds =
                DeepCopy(isSeason ? GuildsMocker.SeasonSplitLeaderboard : GuildsMocker.WeeklySplitLeaderboard);
            return ToResult<GuildsLeaderboardResult>(GuildsLeaderboardResultResultType::Success, leaderboard);
        });
}

One<GuildWeeklySplitConfigResult> LocalMockApiHandler::GetWeeklySplitConfig()
{
    return Answer(
        [this]
        {
            return ToResult<GuildWeeklySplitConfigResult>(
                GuildWeeklySplitConfigResultType::Success, GuildsSeasonSimulator.GuildsSeasonBackendConfig());
        });
}

void LocalMockApiHandler::MockGiveCrownsToPlayer(int crowns)
{
    const Ref<GuildMemberData> player = GuildsMocker.GetGuildMemberDataForCurrentUser();
    if (!player)
        return;

    player->WeeklySplitCrowns += crowns;
    player->SeasonCrowns += crowns;
    GuildsDataMocker::UpdateGuildCrowns(*GuildsMocker.PlayerGuild());
    GuildsMocker.UpdateLeaderboards();
}

// ---- Fortress, blacksmith, raids and quests ----

One<BackendConfigs::GuildsFortressBackendConfig> LocalMockApiHandler::GetFortressConfig()
{
    return Answer(GuildFortressDataMocker::GetMockedFortressConfig);
}

One<GuildFortressStashInfo> LocalMockApiHandler::GetFortressStash(const std::string& guildId)
{
    return Answer([=, this] { return GuildsFortressMocker.GetMockedFortressStashInfo(guildId); });
}

One<GuildFortressInfo> LocalMockApiHandler::GetFortressInfo(const std::string& guildId)
{
    return Answer([=, this] { return GuildsFortressMocker.GetMockedFortressInfo(guildId); });
}

One<GuildFortressDefense> LocalMockApiHandler::GetFortressDefense(const std::string&, const std::string& socialId)
{
    return Answer([=, this] { return GuildsFortressMocker.GetMockedFortressDefense(socialId); });
}

Task<> LocalMockApiHandler::SetFortressDefense(Ref<ArmySchema>) { return SimulateNetworkLatencyAndStability(); }

One<GuildFortressDonationResponse> LocalMockApiHandler::SendFortressDonation(int runesAmount)
{
    return Answer([=, this] { return GuildsFortressMocker.GetMockedFortressDonation(runesAmount); });
}

One<BackendConfigs::GuildBlacksmithBackendConfig> LocalMockApiHandler::GetBlacksmithConfig()
{
    return Answer([this] { return GuildBlacksmithDataMocker.GetBlacksmithConfig(); });
}

One<GuildArmoryInfo> LocalMockApiHandler::GetArmoryInfo()
{
    return Answer([this] { return GuildBlacksmithDataMocker.GetUserGuildArmoryInfo(); });
}

One<GuildArtifactContributionResponse> LocalMockApiHandler::SendArtifactContribution(
    const std::string& artifactId, int contributionAmount)
{
    return Answer([=, this] { return GuildBlacksmithDataMocker.UpgradeArtifact(artifactId, contributionAmount); });
}

One<BackendConfigs::GuildsRaidsBackendConfig> LocalMockApiHandler::GetRaidsConfig()
{
    return Answer([this] { return GuildsRaidsDataMocker.GetMockedRaidsConfig(); });
}

One<GuildRaidScoutResponse> LocalMockApiHandler::GetScoutRaids()
{
    return Answer([this] { return GuildsRaidsDataMocker.GetMockedScoutData(); });
}

One<GuildRaidDaysEndedResponse> LocalMockApiHandler::GetRaidEndInfo()
{
    return Answer([this] { return GuildsRaidsDataMocker.GetRaidEndInfo(); });
}

One<GuildRaidClaimStashResponse> LocalMockApiHandler::ClaimStash()
{
    return Answer(
        [this]
        {
            using enum GuildRaidClaimStashRequestResultType;
            if (!GuildsMocker.IsUserInGuild())
                return ToResult<GuildRaidClaimStashResponse>(NotMemberOfGuild, nullptr);

            const Ref<GuildRaidsClaimStashData> claim = GuildsRaidsDataMocker.TryClaimStash();
            return ToResult<GuildRaidClaimStashResponse>(claim ? Success : NothingToClaim, claim);
        });
}

One<GuildQuestClaimRequestResult> LocalMockApiHandler::ClaimGuildQuest(const GuildQuestClaim& claim)
{
    return Answer(
        [=, this]
        {
            using enum GuildQuestsClaimRequestResultType;
            if (!GuildsMocker.IsUserInGuild())
                return ToResult<GuildQuestClaimRequestResult>(NotMemberOfGuild, nullptr);
            if (!GuildsQuestsDataMocker.TryClaimQuest(claim))
                return ToResult<GuildQuestClaimRequestResult>(AlreadyClaimed, nullptr);

            const auto data = New<GuildQuestsClaimResponseData>();
            data->FortressInfo = GuildsFortressMocker.GetMockedFortressInfo(GuildsMocker.GetCurrentUserGuildId());
            return ToResult<GuildQuestClaimRequestResult>(Success, data);
        });
}

}
