/*
 * Fills a new server with its features by asking GameServer::Feature for one class after another.
 * The server owns each feature it creates, so the returned references are dropped here. A class
 * that is left out of this list adds no routes, unless the constructor of another feature asks for
 * it.
 */
#include "LocalServer/Analytics/AnalyticsRoutes.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Coupons/CouponRoutes.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/GuildFortress/GuildFortresses.h"
#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/Guilds/GuildChat.h"
#include "LocalServer/Guilds/GuildRoutes.h"
#include "LocalServer/Matchmaking/MatchmakingRoutes.h"
#include "LocalServer/News/NewsRoutes.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "LocalServer/RankedMode/RankingRoutes.h"
#include "LocalServer/Social/Challenges.h"
#include "LocalServer/TokenShop/TokenShopRotation.h"

namespace LocalServer
{

// The order of these calls does not matter. If a feature needs another feature, the server creates the needed feature
// first.
void AddFeatures(GameServer& server)
{
    // If an earlier constructor has already asked for a class, Feature finds it in the server's
    // list, so its own line here creates nothing.
    server.Feature<AnalyticsRoutes>();
    server.Feature<ConfigurationRoutes>();
    server.Feature<CouponRoutes>();
    server.Feature<MatchmakingRoutes>();
    server.Feature<NewsRoutes>();
    server.Feature<PlayerRoutes>();
    server.Feature<TokenShopRotation>();
    server.Feature<RankingRoutes>();
    server.Feature<Challenges>();
    server.Feature<Friendships>();
    server.Feature<GuildChat>();
    server.Feature<GuildFortresses>();
    server.Feature<GuildRoutes>();
    server.Feature<GuildSeasons>();
}

}
