#pragma once

#include <cstddef>

namespace Tovrask::Bravadon::Config
{
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic::ArmySizeAndPositionAdjuster
{

// Moves an army to the lower half of another board. Champions stay as close to their old tiles as possible. A champion
// whose old row is above `board.Height / 2` gets its usual tile instead. If the army is larger than the new size, the
// last champions are removed. Throws if the board is full.
void AdjustArmy(const Simulation::BoardSpecification& board, Data::ArmyData& army, size_t newSize,
    const Config::ChampionsCatalog& champions);

}
