#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// A screen that shows a battle.
class IRequireSimulation
{
public:
    virtual ~IRequireSimulation() = default;

    virtual const std::shared_ptr<Controllers::SimulationController>& SimulationController() const = 0;
};

// Holds the battle that the screens show, and ends it when no screen shows it any more. There is at most one battle.
class SimulationDisposal : public ScreenStack::IStateStackDelegate
{
public:
    void DisposeAll();                                         // Must be called before another battle is made.
    void Follow(std::shared_ptr<SimulationController> battle); // takes over a battle whose screen opens later
    bool HasBattle() const { return simulationController != nullptr; }

    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;

private:
    void KeepOnly(const std::shared_ptr<SimulationController>& battle, bool isCovered);

    std::shared_ptr<SimulationController> simulationController; // Null: no battle.
};

}
