#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic::OpponentsArmyAdjuster
{

// Applies the tournament's limits for classes and origins to the opponents, too. Champions beyond a limit are replaced
// by others that the opponent's league has unlocked. If no such champion is left, the army gets smaller.
void ReplaceChampionsBlockedByArmyModifiers(const List<Ref<Data::TournamentOpponentData>>& opponents,
    const Data::TournamentParametersData& parameters, const Config::Catalogs& catalogs,
    const Simulation::BoardSpecification& board, const std::string& playerLeagueId);

}
