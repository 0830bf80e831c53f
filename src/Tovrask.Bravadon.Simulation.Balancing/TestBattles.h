#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

// Returns a battle between test armies. Each number gives different armies, but always the same ones. A hundred of
// these battles use everything that the test armies have.
Ref<ReplayStorage::Replay> MakeTestBattle(int number);

}
