#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"

#include "Tovrask.Bravadon.Simulation/SimulationLogger.h"

namespace Tovrask::Bravadon::Simulation
{

void SimulationSignals::DispatchPreBattleStartTriggeredSignal()
{
    SimulationLogger::Log("PreBattleStart signal triggered");
    OnPreStartBattleTriggered.Raise();
}

}
