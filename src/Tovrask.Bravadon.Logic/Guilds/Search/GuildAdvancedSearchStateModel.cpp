#include "Tovrask.Bravadon.Logic/Guilds/Search/GuildAdvancedSearchStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Logic
{

std::vector<Data::CarouselData<int>> GuildAdvancedSearchStateModel::GetMembersOptions(int minimum)
{
    std::vector<Data::CarouselData<int>> options;
    for (int count = minimum; count <= Networking::GuildInfoBase::MaximumMembersCount; ++count)
        options.push_back({.ItemData = count, .ItemName = std::to_string(count)});
    return options;
}

std::vector<Data::CarouselData<std::string>> GuildAdvancedSearchStateModel::GetGuildPrestigePointsOptions(
    const ApplicationContext& application, int currentPrestigePoints)
{
    const LeagueRequirements leagues(application);
    const int pointsOfGuilds = leagues.GetPointsToUnlockGuilds();
    std::vector<Data::CarouselData<std::string>> options(1);
    for (const Config::LeagueCatalogEntry* league : application.Catalogs.LeaguesCatalog->GetAllEntries())
    {
        const int points = leagues.GetPrestigePoints(league->id);
        if (points <= pointsOfGuilds)
            options.front() = {.ItemData = league->id, .ItemName = leagues.GetText(*league)};
        if (points >= pointsOfGuilds && points <= currentPrestigePoints)
            options.push_back({.ItemData = league->id, .ItemName = leagues.GetText(*league)});
    }
    return options;
}

}
