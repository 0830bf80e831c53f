#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

// Returns a battle between random test armies. The same number always gives the same battle. A hundred battles with
// different numbers use every champion, hero and artifact of the test armies.
Ref<ReplayStorage::Replay> MakeTestBattle(int number);

}
