#pragma once

#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The league that players must have reached to join a guild.
class LeagueRequirements
{
public:
    explicit LeagueRequirements(const ApplicationContext& application);

    int GetPrestigePoints(std::string_view leagueId) const; // 0 for an unknown league
    int GetPointsToUnlockGuilds() const;
    // Returns the required points and the league's name. The points are at least those that unlock guilds.
    std::string GetText(const Config::LeagueCatalogEntry& league) const;
    std::string GetRequiredPointsText(
        std::string_view leagueId) const; // An empty id means the first league. Unknown ids return "".

private:
    const Config::LeagueCatalogEntry* TryGetLeague(std::string_view id) const;

    const Config::Catalogs& catalogs;
    const LeagueIntermediateMilestonesList milestones;
};

}
