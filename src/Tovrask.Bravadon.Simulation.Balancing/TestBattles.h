#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

// A battle between test armies. Each number gives other armies, always the same ones; a hundred of them use everything.
Ref<ReplayStorage::Replay> MakeTestBattle(int number);

}
