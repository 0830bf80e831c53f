#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"

#include "Base/Random.h"
#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

constexpr int AttemptsInBackground = 60;
constexpr TimeSpan PauseInBackground = TimeSpan::FromSeconds(10);

ApiRequestParameters Endpoint(const std::string& path, TimeSpan timeout = TimeSpan::FromSeconds(10))
{
    return {.Endpoint = "/rest/apps/fnw/bravadon/" + path, .Timeout = timeout};
}

// Returns false if the connection or the backend has failed. Another try may then succeed. Throws if the backend
// refuses the request.
template<class T>
Task<bool> TrySend(Task<T> request)
{
    try
    {
        co_await request;
        co_return true;
    }
    catch (const ApiRequestException& error)
    {
        constexpr int RequestTimeout = 408;
        constexpr int TooManyRequests = 429;
        const int status = error.ErrorCode();
        const bool isClientError = status >= 400 && status < 500;
        if (isClientError && status != RequestTimeout && status != TooManyRequests)
            throw;
        co_return false;
    }
    catch (const ApiTimeoutException&)
    {
        co_return false;
    }
}

Task<> Upload(ApiClientInfo clientInfo, Ref<BravadonSnapshotSchema> snapshot)
{
    ApiClient client(std::move(clientInfo), /*useGzipCompressionForRequests=*/true);
    co_await TrySend(client.PostAsync(Endpoint("v4/snapshot", TimeSpan::FromSeconds(30)), *snapshot));
}

void ValidateGuildResponse(const BravadonGuildResponseSchema* response)
{
    if (!response)
        throw ApiRequestException("Response cannot be null");
    if (response->PlacementPoints < 0)
        throw ApiRequestException("Placement guild crowns cannot be a negative number");
    if (response->VictoryBonusPoints < 0)
        throw ApiRequestException("Dominance bonus guild crowns cannot be a negative number");
}

Task<Ref<BravadonGuildResponseSchema>> PostToGuild(ApiClientInfo clientInfo, Ref<BravadonSnapshotSchema> snapshot)
{
    ApiClient client(std::move(clientInfo), /*useGzipCompressionForRequests=*/true);
    try
    {
        co_return co_await client.PostAsync<BravadonGuildResponseSchema>(Endpoint("v1/snapshot/guild"), *snapshot);
    }
    catch (const ApiRequestException& error)
    {
        constexpr int BadRequest = 400;
        const bool hasNoGuild = error.ErrorCode() == BadRequest &&
                                error.ErrorBody().find("User does not have a guild") != std::string::npos;
        if (!hasNoGuild)
            throw;

        // It is no error if the player has no guild. The returned answer then contains only the reason.
        const auto rejection = New<BravadonGuildResponseSchema>();
        rejection->PointsRejectReason = error.ErrorBody();
        co_return rejection;
    }
}

// Runs in the background and tries again if the connection fails.
Task<> KeepPostingToGuild(ApiClientInfo clientInfo, Ref<BravadonSnapshotSchema> snapshot)
{
    for (int attempt = 0; attempt < AttemptsInBackground; ++attempt)
    {
        if (co_await TrySend(PostToGuild(clientInfo, snapshot)))
            co_return;
        co_await Delay(PauseInBackground);
    }
}

Task<Ref<BravadonGuildResponseSchema>> MockPostToGuild(Ref<BravadonSnapshotSchema> snapshot)
{
    co_await Delay(TimeSpan::FromMilliseconds(Random::Range(1000, 3000)));
    co_return GetMockGuildResponse(*snapshot);
}

}

PlayerSnapshotHandler::PlayerSnapshotHandler(Ref<Data::PlayerUserData> currentPlayer,
    const ApplicationContext& application, ApiClientInfo clientInfo, const TournamentConfig& tournamentConfig)
    : currentPlayer(std::move(currentPlayer)),
      application(application),
      clientInfo(std::move(clientInfo)),
      tournamentConfig(tournamentConfig)
{
}

PlayerSnapshotHandler::~PlayerSnapshotHandler() { EndTasks(); }

Task<RequestTaskStatus> PlayerSnapshotHandler::CreateAndSendSnapshot()
{
    // If the backend refuses the snapshot, it would also refuse every other try. So after an error, the snapshot counts
    // as sent.
    bool isSent = true;
    if (tournamentConfig.CatalogEntry.IsOfGuilds())
        isSent = co_await ReportErrors(SendGuildSnapshot(), /*otherwise=*/true);
    else if (tournamentConfig.CatalogEntry.IsRanked())
        isSent = co_await ReportErrors(SendRankedSnapshot(), /*otherwise=*/true);
    else
        Guard([this] { SendNormalSnapshot(); }); // The snapshot is sent in the background, and no answer is needed.
    co_return isSent ? RequestTaskStatus::Completed : RequestTaskStatus::Failed;
}

void PlayerSnapshotHandler::SendNormalSnapshot() const
{
    const PlayerSnapshotValidator isValid = tournamentConfig.GetPlayerSnapshotValidator();
    if (!isValid) // The backend needs no snapshots of this kind of tournament.
        return;

    if (const Ref<BravadonSnapshotSchema> snapshot = CreateSnapshot(); isValid(*snapshot))
        Spawn(Upload(clientInfo, snapshot));
}

Task<bool> PlayerSnapshotHandler::SendRankedSnapshot()
{
    ApiClient client(clientInfo, /*useGzipCompressionForRequests=*/true);
    const Ref<BravadonSnapshotSchema> snapshot = CreateSnapshot();
    const auto request = client.PostAsync<BravadonRankedResponseSchema>(Endpoint("v1/snapshot/ranked"), *snapshot);
    if (!co_await TrySend(request))
        co_return false;

    const Ref<BravadonRankedResponseSchema> response = request.Result();
    BackendRankProvider::ValidateResponse(response.Get());
    ProcessBackendRankUpdates(*currentPlayer, response->RankUpdates, application.Catalogs);
    co_return true;
}

Task<bool> PlayerSnapshotHandler::SendGuildSnapshot()
{
    const std::shared_ptr<TournamentSocial> social = application.Tournament.Social;
    // The backend may send the new number of crowns before it answers this request. HandleTournamentCrowns compares the
    // old number with the current number, so that the crowns are not added twice.
    const std::optional<int> previousWeeklySplitCrowns = social->GetWeeklySplitCrowns();
    const auto request =
        social->IsLocalMock() ? MockPostToGuild(CreateSnapshot()) : PostToGuild(clientInfo, CreateSnapshot());
    if (!co_await TrySend(request))
        co_return false;

    const Ref<BravadonGuildResponseSchema> response = request.Result();
    ValidateGuildResponse(response.Get());
    if (response->PointsRejectReason.empty())
    {
        Data::GuildTournamentCrownsData crowns;
        crowns.PlacementCrowns = response->PlacementPoints;
        crowns.VictoryBonusCrowns = response->VictoryBonusPoints;
        social->HandleTournamentCrowns(crowns, previousWeeklySplitCrowns);
    }
    co_return true;
}

Ref<BravadonSnapshotSchema> PlayerSnapshotHandler::CreateSnapshot() const
{
    return CreatePlayerSnapshot(*currentPlayer, application, tournamentConfig);
}

void ReportForfeit(
    const Data::PlayerUserData& player, const ApplicationContext& application, const ApiClientInfo& clientInfo)
{
    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    if (!config->CatalogEntry.IsOfGuilds() || player.CurrentTournament()->Battles.empty() ||
        !application.Tournament.Social->IsRemoteServer())
        return;

    // The player takes the last place, and the players behind move up by one.
    const Ref<BravadonSnapshotSchema> snapshot = CreatePlayerSnapshot(player, application, *config);
    Map<std::string, int> others;
    for (const auto& [id, place] : snapshot->TournamentPlacements)
        others[id] = place > snapshot->TournamentPlacement ? place - 1 : place;
    snapshot->TournamentPlacements = others;
    snapshot->TournamentPlacement = static_cast<int>(others.size()) + 1;
    snapshot->TournamentRemainingHealthRatio = 0;
    application.Tournament.Social->CountForfeit(KeepPostingToGuild(clientInfo, snapshot));
}

Ref<BravadonGuildResponseSchema> GetMockGuildResponse(const BravadonSnapshotSchema& snapshot)
{
    constexpr int CrownsByPlace[] = {15, 8, 5, 3, 2};
    constexpr int VictoryBonusAtFullHealth = 10;
    const int place = snapshot.TournamentPlacement.value_or(0);
    const auto response = New<BravadonGuildResponseSchema>();
    if (place >= 1 && place <= std::ssize(CrownsByPlace))
        response->PlacementPoints = CrownsByPlace[place - 1];
    if (place == 1)
    {
        const float healthRatio = snapshot.TournamentRemainingHealthRatio.value_or(0);
        response->VictoryBonusPoints = std::max(1, ToInt32(healthRatio * VictoryBonusAtFullHealth));
    }
    return response;
}

}
