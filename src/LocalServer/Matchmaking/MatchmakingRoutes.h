#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Hands out opponents, and takes the casual tournaments played against them.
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
