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

int GetTournamentsPlayed(const Data::PlayerUserData& player, const std::string& tournamentTypeId)
{
    const auto* mode = player.Statistics->GameModeStatistics.TryGet(tournamentTypeId);
    return mode && (*mode)->GeneralStatistics ? (*mode)->GeneralStatistics->TournamentsPlayed : 0;
}

TournamentsPlayedAnalyticData TournamentsPlayedAnalyticData::GetData(const Controllers::Context& context)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Config::TournamentsCatalog& modes = *context.Application.Catalogs.TournamentsCatalog;
    TournamentsPlayedAnalyticData data;
    data.TournamentNumberClassic = GetTournamentsPlayed(player, Need(modes.casualTournament).id);
    data.TournamentNumberRanked = GetTournamentsPlayed(player, Need(modes.rankedTournaments).id);
    data.TournamentNumberGuilds = GetTournamentsPlayed(player, Need(modes.guildsTournaments).id);
    data.TournamentNumberTotal = player.NumberOfTournamentsPlayed();
    return data;
}

}
