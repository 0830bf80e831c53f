#pragma once

#include "Base/Record.h"
#include "LocalServer/HttpServer.h"

namespace Host
{
class IFiles;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace LocalServer
{

// Stands in for the game's server, in the game's own process: one can play without any other. What it is sent it keeps
// in the folder "server".
class GameServer : public HttpServer
{
public:
    explicit GameServer(Host::IFiles& files);

    // What the game hears first. The time and the list of items are filled in when it asks.
    const Base::Ref<Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig> configuration;

    std::function<void()> beforeConfiguration; // Brings up to date what changes with time.

    // Offers a table of the configuration: "BRAVADON_QUESTS". A newer one takes the place of an older.
    void PublishItem(const std::string& type, std::string json);

    // The document that the device asks for before the game does. Both read from it what they know.
    std::string remoteConfiguration = "{}";

private:
    void ServeConfiguration();
    void ServePlayers();
    void ServeAnalytics();

    Host::IFiles& files;
    std::map<std::string, std::string> items; // by type
    int analyticsCount = 0;
};

}
