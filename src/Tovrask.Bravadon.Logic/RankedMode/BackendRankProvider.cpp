#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

ApiRequestParameters Rankings(const std::string& path)
{
    return {.Endpoint = "/rest/apps/fnw/bravadon/v1/rankings/" + path, .Timeout = TimeSpan::FromSeconds(10)};
}

// Returns Failed if the request has failed.
Task<BackendRankResult> ToResult(Task<Ref<BravadonRankedResponseSchema>> request, bool validate)
{
    try
    {
        const Ref<BravadonRankedResponseSchema> response = co_await std::move(request);
        if (validate)
            BackendRankProvider::ValidateResponse(response.Get());
        co_return BackendRankResult{
            .Status = RequestTaskStatus::Completed,
            .RankUpdates = response ? response->RankUpdates : nullptr,
        };
    }
    catch (const ApiRequestException&)
    {
        // Errors of the server or the connection are expected, so they are not reported.
    }
    catch (const ApiTimeoutException&)
    {
    }
    catch (const CanceledException&)
    {
        throw; // The task was cancelled, so its result is not needed.
    }
    catch (...)
    {
        Report(std::current_exception());
    }
    co_return BackendRankResult{.Status = RequestTaskStatus::Failed};
}

// Returns true if the game was closed after a ranked tournament, before the result was sent to the backend.
bool HasRankedResultToSend(const Data::PlayerUserData& player, const Config::TournamentsCatalog& types)
{
    const auto hasResultToSend = [&](const Ref<Data::TournamentData>& tournament)
    {
        const auto* type = types.GetEntry(tournament->Parameters->TournamentTypeId);
        // After the last battle, there is no next opponent.
        const bool isLastBattleOver =
            tournament->Step == Data::TournamentStep::PostBattle && !tournament->CurrentOpponent;
        return type && type->IsRanked() && isLastBattleOver;
    };
    return std::ranges::any_of(player.Tournaments, hasResultToSend);
}

}

Task<BackendRankResult> BackendRankProvider::Fetch(ApiClientInfo clientInfo)
{
    ApiClient client(std::move(clientInfo), /*useGzipCompressionForRequests=*/true);
    co_return co_await ToResult(client.GetAsync<BravadonRankedResponseSchema>(Rankings("user")), /*validate=*/true);
}

void BackendRankProvider::ValidateResponse(const BravadonRankedResponseSchema* response)
{
    if (!response)
        throw ApiRequestException("Response cannot be null");
    if (response->RankUpdates.empty())
        throw ApiRequestException("Rank updates cannot be empty");

    for (const Ref<BravadonRankUpdate>& update : response->RankUpdates)
    {
        if (!update || update->RankUpdateType.empty())
            throw ApiRequestException("Rank update type cannot be null");
        if (!update->RankingsUser)
            throw ApiRequestException("Rankings user cannot be null");
        if (!update->RankingsUser->RankId)
            throw ApiRequestException("Rank id cannot be null");
    }
}

Task<BackendRankResult> DebugBackendRankSetter::SetRank(ApiClientInfo clientInfo, std::string rankId)
{
    ApiClient client(std::move(clientInfo), /*useGzipCompressionForRequests=*/true);
    RankingsUser user;
    user.RankId = std::move(rankId);
    // The answer is not validated, because it may be empty.
    co_return co_await ToResult(
        client.PostAsync<BravadonRankedResponseSchema>(Rankings("rank"), user), /*validate=*/false);
}

bool HasRankToLoad(const Data::PlayerUserData& player)
{
    const Ref<Data::RankData> rank = player.ClassicRank();
    return rank && !rank->RankId.empty();
}

Task<RequestTaskStatus> LoadRank(
    Ref<Data::PlayerUserData> player, const ApplicationContext* application, ApiClientInfo clientInfo)
{
    if (!HasRankToLoad(*player))
        co_return RequestTaskStatus::Completed;

    // If the season has ended, a request for the rank moves the player out of the season, and the tournament's result
    // would no longer count. The backend's answer to the result also contains the rank.
    if (HasRankedResultToSend(*player, *application->Catalogs.TournamentsCatalog))
        co_return RequestTaskStatus::Completed;

    const BackendRankResult result = co_await BackendRankProvider::Fetch(std::move(clientInfo));
    ProcessBackendRankUpdates(*player, result.RankUpdates, application->Catalogs);
    co_return result.Status;
}

}
