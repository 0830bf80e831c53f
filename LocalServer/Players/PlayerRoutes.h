#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Keeps the copy of the player that each device sends.
class PlayerRoutes
{
public:
    explicit PlayerRoutes(GameServer& server);

private:
    Answer Store(const Request& request);

    Host::IFiles& files;
};

}
