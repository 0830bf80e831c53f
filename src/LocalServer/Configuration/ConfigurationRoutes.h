#pragma once

#include "Base/Event.h"
#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace LocalServer
{

// Offers the configuration and tables of content/server. The seasons follow the calendar, so there is always one.
class ConfigurationRoutes
{
public:
    explicit ConfigurationRoutes(GameServer& server);

    // Offers a table of the configuration: "BRAVADON_QUESTS". A newer one takes the place of an older.
    void PublishItem(const std::string& type, std::string json);

    // What the game hears first. The time, the seasons and the list of items are filled in when it asks.
    const Base::Ref<Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig> configuration;

    // Before the configuration is sent to the player of this id: other features bring their share up to date.
    Base::Event<std::string> OnAsked;

    // The remote configuration, which the device fetches for the game.
    std::string remoteConfiguration;

private:
    Answer Configuration(const Request& request);
    Answer Item(const Request& request) const;

    const GameServer& server;
    std::map<std::string, std::string> items; // by type
};

}
