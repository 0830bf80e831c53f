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

// One battle. A host makes it, creates the two teams, starts it, fills it through the EntityFactory, dispatches the
// signal before the start, sets the state to Battle, and then calls Tick and EndFrame for every fixed step. In between,
// the frame's events can be read.
// The same specifications, armies, seed and tick rate always give the same battle. It belongs to one thread at a time.
class BattleSimulation
{
public:
    // Throws an ArgumentException for parameters that make no battle.
    explicit BattleSimulation(const BattleParams& battleParams);
    ~BattleSimulation();

    const Simulation::BattleParams BattleParams;
    SimulationSignals Signals;
    Simulation::SynergyProvider SynergyProvider;
    Simulation::SimulationSystemData SimulationSystemData;
    std::unique_ptr<SimulationStateVerifier> StateVerifier; // Only when the parameters ask for it.
    Simulation::EntityFactory EntityFactory;

    // Creates the board and initialises the systems. Heroes and champions come after it.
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
