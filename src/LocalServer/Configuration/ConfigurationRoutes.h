#pragma once

#include "Base/Event.h"
#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct CdnItemConfigs;
}

namespace LocalServer
{

// Offers the configuration and tables of content/server. The seasons follow the calendar, so a season is always
// running.
class ConfigurationRoutes
{
public:
    explicit ConfigurationRoutes(GameServer& server);

    // Offers a table of the configuration, for example "BRAVADON_QUESTS". It replaces an older table of the same type.
    void PublishItem(const std::string& type, std::string json);

    // The configuration that the game requests when it starts. The time, the seasons and the list of tables are filled
    // in at each request.
    const Base::Ref<Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig> configuration;

    // Raised with the player's id before the configuration is sent, so that other features can update their part of it.
    Base::Event<std::string> OnAsked;

    // The remote configuration, which the device fetches for the game.
    std::string remoteConfiguration;

private:
    void PublishTables(const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables);
    Answer Configuration(const Request& request);
    Answer Item(const Request& request) const;

    const GameServer& server;
    std::map<std::string, std::string> items; // by type
};

}
