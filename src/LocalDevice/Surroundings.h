#pragma once

#include "LocalDevice/LocalCompanion.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace LocalServer
{
class GameServer;
}

namespace LocalDevice
{

// The device's services and the server that the game talks to. Without a server address, the game gets a server of its
// own.
class Surroundings
{
public:
    Surroundings(Host::Platform& platform, std::string serverAddress, std::string deepLink);
    ~Surroundings();

    LocalServer::GameServer* Server() const; // Null if the game was given the address of another server.
    LocalCompanion& Device() { return companion; }

private:
    struct OwnServer;

    std::unique_ptr<OwnServer> own;
    LocalCompanion companion;
    Tovrask::Native::AndroidInterface::AndroidPluginManager pluginManager{companion};
    Tovrask::Nimbrel::NimbrelContext plugins;
};

}
