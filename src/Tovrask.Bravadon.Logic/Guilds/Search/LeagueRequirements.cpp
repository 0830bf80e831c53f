#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

LeagueRequirements::LeagueRequirements(const ApplicationContext& application)
    : catalogs(application.Catalogs), milestones(application.Configurations)
{
}

int LeagueRequirements::GetPrestigePoints(std::string_view leagueId) const
{
    const Config::LeagueCatalogEntry* league = TryGetLeague(leagueId);
    return league ? milestones.GetPrestigePointsToUnlockLeague(league->id) : 0;
}

int LeagueRequirements::GetPointsToUnlockGuilds() const
{
    return milestones.FindPointsRequiredById(catalogs.UnlockablesCatalog->guilds->id);
}

std::string LeagueRequirements::GetText(const Config::LeagueCatalogEntry& league) const
{
    // Players cannot join any guild before guilds are unlocked.
    const int points = std::max(GetPointsToUnlockGuilds(), milestones.GetPrestigePointsToUnlockLeague(league.id));
    constexpr std::string_view PrestigeIcon = "<sprite name=general-currency-progression_UI_TEX>";
    return Format("{0} {1} - {2}", points, PrestigeIcon, Localizer::Instance().GetText(league.nameKey));
}

std::string LeagueRequirements::GetRequiredPointsText(std::string_view leagueId) const
{
    // A guild without a required league accepts players from the first league on.
    const Config::LeagueCatalogEntry* league =
        leagueId.empty() ? catalogs.LeaguesCatalog->GetEntryAt(0) : TryGetLeague(leagueId);
    return league ? GetText(*league) : "";
}

// Guilds use either the backend id or the catalog id of a league.
const Config::LeagueCatalogEntry* LeagueRequirements::TryGetLeague(std::string_view id) const
{
    for (const Config::LeagueCatalogEntry* league : catalogs.LeaguesCatalog->GetAllEntries())
    {
        if (league->backendId == id)
            return league;
    }
    return catalogs.LeaguesCatalog->GetEntry(id);
}

}
