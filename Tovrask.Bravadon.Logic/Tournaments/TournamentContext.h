#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfigs.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"

namespace Tovrask::Bravadon::Logic
{
// The rules of the player's tournaments, and the one who carries them out.
struct TournamentContext
{
    TournamentContext(const Config::TournamentsCatalog& tournaments, const UserContext& user)
        : ConfigurationProvider(tournaments, user), Handler(user, ConfigurationProvider)
    {
    }

    TournamentConfigurationProvider ConfigurationProvider;
    TournamentHandler Handler;
};
}
