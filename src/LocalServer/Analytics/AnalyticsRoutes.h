#pragma once

#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Stores the newest uploads of analytics events, one event per line, so that developers can read them. An upload that
// is sent twice is stored only once.
class AnalyticsRoutes
{
public:
    explicit AnalyticsRoutes(GameServer& server);

private:
    Answer Store(const Request& request);

    Host::IFiles& files;
};

}
