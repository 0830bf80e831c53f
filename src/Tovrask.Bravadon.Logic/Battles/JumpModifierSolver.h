#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionPositionData;
}

namespace Tovrask::Bravadon::Logic
{

// Foretells where the champion on this tile lands with its first jump, while the player still moves it about. It plays
// the battle beside the main thread. Null when the champion never jumps.
Task<Ref<Data::ChampionPositionData>> GetJumpDestination(
    SimulationModelCreationParameters parameters, int fromX, int fromY, CancellationToken cancellation);

}
