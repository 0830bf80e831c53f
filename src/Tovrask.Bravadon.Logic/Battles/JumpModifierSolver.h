#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionPositionData;
}

namespace Tovrask::Bravadon::Logic
{

// Predicts where the champion on this tile lands with its first jump, while the player still arranges the board. The
// battle is calculated on a worker thread. Returns null if the champion does not jump from this tile.
Task<Ref<Data::ChampionPositionData>> GetJumpDestination(
    SimulationModelCreationParameters parameters, int fromX, int fromY, CancellationToken cancellation);

}
