#pragma once

#include "LocalDevice/LocalCompanion.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace LocalServer
{

class GameServer;

}

namespace Tovrask::Bravadon::Game
{

// What the game talks to: the device's services and, unless the settings name another one, a server of its own.
class Surroundings
{
public:
    Surroundings(Host::Platform& platform, std::string deepLink);
    ~Surroundings();

private:
    std::unique_ptr<LocalServer::GameServer> server;
    LocalDevice::LocalCompanion companion;
    Native::AndroidInterface::AndroidPluginManager pluginManager{companion};
    Nimbrel::NimbrelContext plugins;
};

}
