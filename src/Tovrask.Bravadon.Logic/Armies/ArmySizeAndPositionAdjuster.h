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

// Moves an army to the lower half of another board. Champions stay as close to their old tiles as possible. If the old
// tile lies beyond the first row of the new board's upper half, the champion goes to its usual place instead. If the
// army is larger than the new size, the last champions are removed. Throws if the board is full.
void AdjustArmy(const Simulation::BoardSpecification& board, Data::ArmyData& army, size_t newSize,
    const Config::ChampionsCatalog& champions);

}
