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

Ref<ServerStatusInfo> ToStatusInfo(const ServerStatusBackendConfig& status)
{
    const auto info = New<ServerStatusInfo>();
    info->ServerStatus = ServerStatusInfoServerStatus::Ok;
    if (status.ServerStatus == BackendServerStatus::Maintenance)
    {
        info->ServerStatus = ServerStatusInfoServerStatus::Maintenance;
        info->Cooldown = MaintenanceCooldownSeconds;
        if (status.MaintenanceEnd > 0) // 0 if the end is not known
            info->MaintenanceEnd = status.MaintenanceEnd;
    }
    return info;
}

}

MatchmakingRoutes::MatchmakingRoutes(GameServer& server) : server(server)
{
    server.routes.Post(GamePath + "v4/snapshot/opponents", std::bind_front(&MatchmakingRoutes::Opponents, this));
    server.routes.Post(GamePath + "v4/snapshot", std::bind_front(&MatchmakingRoutes::Store, this));
}

Answer MatchmakingRoutes::Opponents(const Request& request)
{
    BravadonMatchingResponseSchema response;
    response.ServerStatus = ToStatusInfo(*server.Feature<ConfigurationRoutes>().configuration->ServerStatus);
    if (response.ServerStatus->ServerStatus == ServerStatusInfoServerStatus::Ok)
    {
        const auto wish = request.Read<OpponentSearch::Wish>();
        response.Snapshots = OpponentSearch(server, request.uid, *wish).Find();
    }
    return Answer::Json(response);
}

Answer MatchmakingRoutes::Store(const Request& request)
{
    PostedSnapshots& posted = server.Feature<PostedSnapshots>();
    posted.Keep(posted.Read(request));
    return {.body = "{}"}; // The game reads only the status.
}

}
