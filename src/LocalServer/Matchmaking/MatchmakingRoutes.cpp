#include "LocalServer/Matchmaking/MatchmakingRoutes.h"

#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Matchmaking/OpponentSearch.h"
#include "LocalServer/Matchmaking/PostedSnapshots.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Networking/Schema/ServerStatusInfo.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Networking;

namespace
{

constexpr int MaintenanceCooldownSeconds = 30;

}

MatchmakingRoutes::MatchmakingRoutes(GameServer& server) : server(server)
{
    server.routes.Post(GamePath + "v4/snapshot/opponents", std::bind_front(&MatchmakingRoutes::Opponents, this));
    server.routes.Post(GamePath + "v4/snapshot", std::bind_front(&MatchmakingRoutes::Store, this));
}

Answer MatchmakingRoutes::Opponents(const Request& request)
{
    const ServerStatusBackendConfig& status = *server.Feature<ConfigurationRoutes>().configuration->ServerStatus;
    BravadonMatchingResponseSchema response;
    response.ServerStatus = New<ServerStatusInfo>();
    if (status.ServerStatus == BackendServerStatus::Maintenance)
    {
        response.ServerStatus->ServerStatus = ServerStatusInfoServerStatus::Maintenance;
        response.ServerStatus->Cooldown = MaintenanceCooldownSeconds;
        if (status.MaintenanceEnd > 0)
            response.ServerStatus->MaintenanceEnd = status.MaintenanceEnd;
        return Answer::Json(response);
    }

    const auto wish = request.Read<OpponentSearch::Wish>();
    response.ServerStatus->ServerStatus = ServerStatusInfoServerStatus::Ok;
    response.Snapshots = OpponentSearch(server, request.uid, *wish).Find();
    return Answer::Json(response);
}

Answer MatchmakingRoutes::Store(const Request& request)
{
    PostedSnapshots& posted = server.Feature<PostedSnapshots>();
    posted.Keep(posted.Read(request));
    return {.body = "{}"};
}

}
