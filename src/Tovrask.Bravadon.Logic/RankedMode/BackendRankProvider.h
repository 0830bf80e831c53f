#pragma once

#include "Base/Record.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

struct BackendRankResult
{
    RequestTaskStatus Status = RequestTaskStatus::Failed;
    List<Ref<Networking::BravadonRankUpdate>> RankUpdates; // The caller applies them.
};

// Requests the player's rank, which is stored on the backend.
namespace BackendRankProvider
{

Task<BackendRankResult> Fetch(Networking::ApiClientInfo clientInfo);
void ValidateResponse(const Networking::BravadonRankedResponseSchema* response); // Throws an ApiRequestException.

}

namespace DebugBackendRankSetter
{

Task<BackendRankResult> SetRank(Networking::ApiClientInfo clientInfo, std::string rankId);

}

// When the game starts, LoadRank fetches the changes of the player's rank and applies them. It sends no request if the
// player has no rank, or if a tournament's result must be sent first.
bool HasRankToLoad(const Data::PlayerUserData& player);
Task<RequestTaskStatus> LoadRank(
    Ref<Data::PlayerUserData> player, const ApplicationContext* application, Networking::ApiClientInfo clientInfo);

}
