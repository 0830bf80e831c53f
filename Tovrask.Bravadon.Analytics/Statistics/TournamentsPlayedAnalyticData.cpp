#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"

namespace Tovrask::Bravadon::Analytics
{

RECORD(TournamentsPlayedAnalyticData, Record,
    FIELD(TournamentNumberClassic, "tournamentNumberClassic"),
    FIELD(TournamentNumberRanked, "tournamentNumberRanked"),
    FIELD(TournamentNumberGuilds, "tournamentNumberGuilds"),
    FIELD(TournamentNumberTotal, "tournamentNumberTotal"))

TournamentsPlayedAnalyticData TournamentsPlayedAnalyticData::GetData(const Controllers::Context& context)
{
    const Data::StatisticsData& statistics = *context.User.CurrentPlayer()->Statistics;
    const auto played = [&](const Config::TournamentCatalogEntry* mode)
    {
        const auto* found = mode ? statistics.GameModeStatistics.TryGet(mode->id) : nullptr;
        return found && (*found)->GeneralStatistics ? (*found)->GeneralStatistics->TournamentsPlayed : 0;
    };
    const Config::TournamentsCatalog& modes = *context.Application.Catalogs.TournamentsCatalog;
    TournamentsPlayedAnalyticData data;
    data.TournamentNumberClassic = played(modes.casualTournament);
    data.TournamentNumberRanked = played(modes.rankedTournaments);
    data.TournamentNumberGuilds = played(modes.guildsTournaments);
    data.TournamentNumberTotal = statistics.GlobalStatistics ? statistics.GlobalStatistics->TournamentsPlayed : 0;
    return data;
}

}
