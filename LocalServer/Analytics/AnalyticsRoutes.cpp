#include "LocalServer/Analytics/AnalyticsRoutes.h"

#include "Host/Files.h"

namespace LocalServer
{

namespace
{

constexpr int KeptUploads = 100;

}

AnalyticsRoutes::AnalyticsRoutes(GameServer& server) : files(server.files)
{
    server.routes.Post("/analytics", std::bind_front(&AnalyticsRoutes::Store, this));
}

Answer AnalyticsRoutes::Store(const Request& request)
{
    files.WriteInBackground("server/analytics/" + std::to_string(uploadCount++ % KeptUploads) + ".jsonl", request.body);
    return {};
}

}
