#pragma once

#include <string>

namespace Tovrask::Bravadon::Simulation
{

class BattleSimulation;

// Describes the state of a battle as text: the leader or winner, the duration, and the health, damage and healing of
// each champion.
std::string DescribeBattle(BattleSimulation& battle);

}
