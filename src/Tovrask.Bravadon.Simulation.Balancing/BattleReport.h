#pragma once

#include <string>

namespace Tovrask::Bravadon::Simulation
{

class BattleSimulation;

// Describes the state of a battle as text: the winner, the duration, and for each army who is alive and who did what.
std::string DescribeBattle(BattleSimulation& battle);

}
