#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Answers requests about ranked mode: the results of tournaments, the player's rank, the leaderboards of this season,
// and the winners of past seasons. Also returns the winners among the guilds.
class RankingRoutes
{
public:
    explicit RankingRoutes(GameServer& server);

private:
    Answer CountTournament(const Request& request);
    Answer Boards(const Request& request);
    Answer RankedHallOfFame(const Request& request);
    Answer GuildHallOfFame(const Request& request);

    GameServer& server;
};

}
