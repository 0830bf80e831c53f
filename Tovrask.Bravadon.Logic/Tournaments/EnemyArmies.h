#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct PrologueConfig;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{
// The current opponent's army in this round, on the upper half of the board. Null without an opponent.
Ref<Data::ArmyData> GetEnemyArmy(const Data::TournamentData& tournament, const Simulation::BoardSpecification& board);

// The first tournament is easier: authored champions and heroes stand in for the opponent's own.
Ref<Data::ArmyData> GetRiggedEnemyArmy(const Data::TournamentData& tournament,
    const Simulation::BoardSpecification& board, const Config::PrologueConfig& prologue);
}
