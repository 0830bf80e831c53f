#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Sends opponents to players, and stores the casual tournaments that were played against them.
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
