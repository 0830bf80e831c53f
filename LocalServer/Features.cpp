#include "LocalServer/Analytics/AnalyticsRoutes.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/News/NewsRoutes.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "LocalServer/TokenShop/TokenShopRotation.h"

namespace LocalServer
{

// In any order: a feature that needs another one asks the server for it.
void AddFeatures(GameServer& server)
{
    server.Feature<AnalyticsRoutes>();
    server.Feature<ConfigurationRoutes>();
    server.Feature<NewsRoutes>();
    server.Feature<PlayerRoutes>();
    server.Feature<TokenShopRotation>();
}

}
