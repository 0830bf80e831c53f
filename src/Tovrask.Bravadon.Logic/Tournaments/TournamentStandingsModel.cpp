#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStandingsModel.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

std::string GetTournamentStandings(const Data::TournamentData& tournament)
{
    const Data::BattleResults results = GetBattleResults(tournament);
    return Format("{0}:{1}", results.NumberOfWins, results.NumberOfLosses);
}

}
