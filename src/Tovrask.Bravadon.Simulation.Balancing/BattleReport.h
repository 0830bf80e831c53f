#pragma once

#include <string>

namespace Tovrask::Bravadon::Simulation
{

class BattleSimulation;

// How a battle stands, for people: winner, length, and for each army who lives and who did what.
std::string DescribeBattle(BattleSimulation& battle);

}
