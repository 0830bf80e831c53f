#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Ranked play: the player's rank, the boards of this season and the winners of the past ones. Also the guilds' winners.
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
