#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

// Returns a battle between random test armies. The same number always gives the same battle. A hundred of these battles
// use everything that the test armies have.
Ref<ReplayStorage::Replay> MakeTestBattle(int number);

}
