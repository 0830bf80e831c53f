#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Sends opponents to players, and stores the finished tournaments. RankingRoutes stores ranked tournaments, and
// GuildSeasons stores guild tournaments.
class MatchmakingRoutes
{
public:
    explicit MatchmakingRoutes(GameServer& server);

private:
    Answer Opponents(const Request& request);
    Answer Store(const Request& request);

    GameServer& server;
};

}
