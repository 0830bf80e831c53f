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

// The league that a guild asks of its members.
class LeagueRequirements
{
public:
    explicit LeagueRequirements(const ApplicationContext& application);

    int GetPrestigePoints(std::string_view leagueId) const; // An unknown league asks for nothing.
    int GetPointsToUnlockGuilds() const;
    std::string GetText(
        const Config::LeagueCatalogEntry& league) const; // The points, at least those that guilds need, and the name.
    std::string GetRequiredPointsText(
        std::string_view leagueId) const; // Empty: the first league. An unknown one has no text.

private:
    const Config::LeagueCatalogEntry* TryGetLeague(std::string_view id) const;

    const Config::Catalogs& catalogs;
    const LeagueIntermediateMilestonesList milestones;
};

}
