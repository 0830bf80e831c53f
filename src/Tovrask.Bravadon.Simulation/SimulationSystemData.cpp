#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

SimulationSystemData::SimulationSystemData(Fix fixedDeltaTime, SimulationSignals& signals,
    const Simulation::BattleSpecification& battleSpecification, Simulation::SynergyProvider& synergyProvider,
    bool isDebug)
    : Signals(signals),
      BattleSpecification(battleSpecification),
      FixedDeltaTime(fixedDeltaTime),
      SynergyProvider(synergyProvider),
      ReceiverSolver(EcsWorld),
      Lull(EcsWorld),
      SynergyCounter(EcsWorld, Lull),
      IsDebug(isDebug)
{
}

void SimulationSystemData::SetSimulationState(Simulation::SimulationState newSimulationState)
{
    if (simulationState == newSimulationState)
        return;

    simulationState = newSimulationState;
    Signals.OnSimulationStateChanged.Raise(newSimulationState);
}

int32_t SimulationSystemData::GetVerificationHash()
{
    Lull.UpdateLifetimes(); // The hash contains the lifetimes of modifiers.
    int32_t hash = 0;
    EcsWorld.ForEachComponent(
        [&hash](const DataComponent& component) { hash = Fold(hash, component.GetVerificationHash()); });
    return hash;
}

}
