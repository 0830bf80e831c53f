#pragma once

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/SystemGroup.h"
#include "Tovrask.Bravadon.Simulation/Verification/SimulationStateVerifier.h"

namespace Tovrask::Bravadon::Simulation
{

class TutorialSystem;

// One battle. A host creates it and then does the following:
//   1. Create the two teams and call StartSimulation.
//   2. Add heroes and champions with the EntityFactory, and set the seed of SimulationSystemData.Random.
//   3. Call DispatchPreBattleStartTriggeredSignal and set the state to Battle.
//   4. Call Tick and EndFrame for every fixed step. Between the two, the events of the frame can be read.
// The same specifications, armies, seed and tick rate always give the same battle, if everything is added in the same
// order. Several threads must not use the same battle at the same time.
class BattleSimulation
{
public:
    // Throws an ArgumentException if the parameters are invalid.
    explicit BattleSimulation(const Simulation::BattleParams& battleParams);
    ~BattleSimulation();

    const Simulation::BattleParams BattleParams;
    SimulationSignals Signals;
    Simulation::SynergyProvider SynergyProvider;
    Simulation::SimulationSystemData SimulationSystemData;
    std::unique_ptr<SimulationStateVerifier> StateVerifier; // null unless BattleParams.VerifyFrames is set
    Simulation::EntityFactory EntityFactory;

    // Creates the board and initializes the systems. Heroes and champions must be created after this call.
    void StartSimulation();
    void Tick();
    void EndFrame();

    Simulation::TutorialSystem& TutorialSystem();
    void DestroyEntity(const Entity& entity);
    void ClearBoard();
    void ClearPlayerChampions();

    template<class T>
    void DisableBattleSystem()
    {
        battleSystems.GetSystemByType<T>().Disabled = true;
    }
    template<class T>
    T& GetGameModeSystem() const
    {
        return battleSystems.GetSystemByType<T>();
    }

private:
    void CreateBattleSystems();
    template<class T>
    T& AddSystem(SystemGroup& group);

    SystemGroup mainSystems;
    SystemGroup preBattleSystems;
    SystemGroup battleSystems;
};

}
