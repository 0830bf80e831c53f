#pragma once

#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"

namespace Tovrask::Bravadon::Logic
{

// The options of the filters in the guild search.
struct GuildAdvancedSearchStateModel
{
    static std::vector<Data::CarouselData<int>> GetMembersOptions(int minimum);

    // Returns an option for the league where guilds are unlocked, and for each later league that the player has
    // reached. The form for a new guild has the same options.
    static std::vector<Data::CarouselData<std::string>> GetGuildPrestigePointsOptions(
        const ApplicationContext& application, int currentPrestigePoints);
};

}
