#pragma once

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Controllers
{

struct PrestigeRange
{
    int First = 0;
    int Last = 0;
};

// Returns the lowest and the highest number of prestige points that belong to the league.
inline PrestigeRange GetPrestigeRange(const Config::LeaguesCatalog& leagues,
    const Logic::LeagueIntermediateMilestonesList& milestones, const Config::LeagueCatalogEntry& league)
{
    const auto next = static_cast<size_t>(leagues.GetIndexOf(league)) + 1;
    const int last = next < leagues.entries.size()
                         ? milestones.GetPrestigePointsToUnlockLeague(leagues.entries[next]->id) - 1
                         : milestones.GetMaxPrestigePointsAmount();
    return {.First = milestones.GetPrestigePointsToUnlockLeague(league.id), .Last = last};
}

}
