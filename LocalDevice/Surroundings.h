#pragma once

#include "LocalDevice/LocalCompanion.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace LocalServer
{

class GameServer;

}

namespace LocalDevice
{

// What the game talks to: the device's services and, unless the settings name another one, a server of its own.
class Surroundings
{
public:
    Surroundings(Host::Platform& platform, std::string deepLink);
    ~Surroundings();

    LocalServer::GameServer* Server() const { return server.get(); } // Null when it is another one.

private:
    std::unique_ptr<LocalServer::GameServer> server;
    LocalCompanion companion;
    Tovrask::Native::AndroidInterface::AndroidPluginManager pluginManager{companion};
    Tovrask::Nimbrel::NimbrelContext plugins;
};

}
