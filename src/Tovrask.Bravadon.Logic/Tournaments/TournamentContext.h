#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentSocial.h"

namespace Tovrask::Bravadon::Logic
{

// The rules of the player's tournaments, and the handler that applies them.
struct TournamentContext
{
    TournamentContext(const TournamentConfig::Surroundings& surroundings, PlayerRepository& players)
        : ConfigurationProvider(surroundings),
          Handler(surroundings.Catalogs, surroundings.User, ConfigurationProvider, players)
    {
    }

    TournamentConfigurationProvider ConfigurationProvider;
    TournamentHandler Handler;
    std::shared_ptr<TournamentSocial> Social = std::make_shared<TournamentSocial>(); // Never null.

    // Returns the player's country, or an empty string if it is unknown. Some flags are hidden in some countries.
    std::function<std::string()> GetCountryCodeOverride = [] { return std::string(); };
};

}
