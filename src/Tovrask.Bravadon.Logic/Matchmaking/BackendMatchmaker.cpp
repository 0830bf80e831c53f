#include "Tovrask.Bravadon.Logic/Matchmaking/BackendMatchmaker.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/ArmyLimits.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingRequest.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/ServerStatusInfo.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

namespace
{

// If an army's hero does not exist in this version of the game, the army gets the player's starting hero.
void LeaveOutUnknownFighters(
    Ref<BravadonMatchingResponseSchema> response, PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    Gate::Pass(response);
    for (const Ref<BravadonSnapshotSchema>& snapshot : response->Snapshots)
    {
        for (const Ref<BattleSchema>& battle : snapshot ? snapshot->Battles : nullptr)
        {
            const Ref<HeroSchema> hero = battle && battle->Army ? battle->Army->Hero : nullptr;
            if (hero && hero->Id.empty())
                hero->Id = Need(GetStartingHero(player, heroes)).id;
        }
    }
}

Ref<TournamentOpponentData> ToOpponent(const BravadonSnapshotSchema& snapshot, const ArmyLimits& limits)
{
    const auto opponent = FromSchema<TournamentOpponentData>(&snapshot);
    // The server may send the battles in any order. PostProcessOpponents uses the first battle as the first round.
    std::ranges::stable_sort(opponent->Battles, {}, [](const auto& battle) { return battle->NumberOfCurrentRound; });
    for (const Ref<BattleData>& battle : opponent->Battles)
        limits.MakePossible(*battle, snapshot.BoardHeight);
    return opponent;
}

}

Task<BaseMatchmaker::Opponents> BackendMatchmaker::MatchmakeInternal(MatchmakingParameters parameters)
{
    // This call throws if the backend has no opponents for the tournament, so it comes before the request.
    const OpponentSnapshotsValidator validator = tournamentConfig.GetOpponentSnapshotValidator();
    const auto request = CreateMatchmakingRequest(currentPlayer, application, tournamentConfig, parameters);
    ApiClient client(clientInfo, /*useGzipCompressionForRequests=*/true);
    const auto response = co_await client.PostAsync<BravadonMatchingResponseSchema>(
        {.Endpoint = "/rest/apps/fnw/bravadon/v4/snapshot/opponents"}, *request, tokenSource.Token());
    if (!response)
        throw MatchmakingException("Matchmaking response is empty.");
    if (response->ServerStatus)
        HandleServerStatus(*response->ServerStatus);

    LeaveOutUnknownFighters(response, currentPlayer, *application.Catalogs.HeroesCatalog);
    ValidateOpponentSnapshots(response->Snapshots, validator, parameters, clientInfo.Uid, application.Catalogs);
    const ArmyLimits limits(application, parameters.CustomArmySizeLimit);
    Opponents opponents;
    for (const Ref<BravadonSnapshotSchema>& snapshot : response->Snapshots)
        opponents.Add(ToOpponent(*snapshot, limits));
    co_return opponents;
}

// Stores whether the server is under maintenance. During maintenance, throws an exception that ends the search.
void BackendMatchmaker::HandleServerStatus(const ServerStatusInfo& status)
{
    MaintenanceData& maintenance = *currentPlayer.Maintenance;
    if (status.ServerStatus == ServerStatusInfoServerStatus::Maintenance)
    {
        StartMaintenance(maintenance, status.MaintenanceEnd, status.Cooldown);
        throw MatchmakingMaintenanceException("Matchmaking server is under maintenance.");
    }
    if (maintenance.Enabled)
        EndMaintenance(maintenance);
}

}
