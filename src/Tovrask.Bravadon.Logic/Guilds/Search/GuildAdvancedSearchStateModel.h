#pragma once

#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"

namespace Tovrask::Bravadon::Logic
{

// What the filters of a search offer.
struct GuildAdvancedSearchStateModel
{
    static std::vector<Data::CarouselData<int>> GetMembersOptions(int minimum);

    // The league in which guilds open, then the later ones that the player has reached. Founders choose from them too.
    static std::vector<Data::CarouselData<std::string>> GetGuildPrestigePointsOptions(
        const ApplicationContext& application, int currentPrestigePoints);
};

}
