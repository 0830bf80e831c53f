#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

TournamentAndLeagueHeaderModel::TournamentAndLeagueHeaderModel(
    const TournamentConfig& tournament, const Config::ArenaCatalogEntry& arena)
    : TournamentText(Localizer::Instance().GetText(tournament.TournamentTitleKey())),
      LeagueText(Localizer::Instance().GetText(arena.nameKey))
{
}

}
