#pragma once

#include "LocalDevice/LocalCompanion.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace LocalServer
{
class GameServer;
}

namespace LocalDevice
{

// What the game talks to: the device's services and, unless it is given the address of one, a server of its own.
class Surroundings
{
public:
    Surroundings(Host::Platform& platform, std::string serverAddress, std::string deepLink);
    ~Surroundings();

    LocalServer::GameServer* Server() const; // Null when the game was given the address of another one.
    LocalCompanion& Device() { return companion; }

private:
    struct OwnServer;

    std::unique_ptr<OwnServer> own;
    LocalCompanion companion;
    Tovrask::Native::AndroidInterface::AndroidPluginManager pluginManager{companion};
    Tovrask::Nimbrel::NimbrelContext plugins;
};

}
