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

// Fits an army onto the lower half of another board. Everybody stays as near as possible; those beyond the new size
// leave. Throws when the board is full.
void AdjustArmy(const Simulation::BoardSpecification& board, Data::ArmyData& army, size_t newSize,
    const Config::ChampionsCatalog& champions);

}
