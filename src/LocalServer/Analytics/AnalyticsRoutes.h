#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Keeps the newest uploads of events, one event a line, for whoever wants to look. Takes each upload once.
class AnalyticsRoutes
{
public:
    explicit AnalyticsRoutes(GameServer& server);

private:
    Answer Store(const Request& request);

    Host::IFiles& files;
};

}
