#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// A screen with a battle in its world.
class IRequireSimulation
{
public:
    virtual ~IRequireSimulation() = default;

    virtual const std::shared_ptr<SimulationController>& GetSimulationController() const = 0;
};

// Keeps the battle that some screen on the stack shows, and ends it when none does any more. There is at most one.
class SimulationDisposal : public ScreenStack::IStateStackDelegate
{
public:
    ~SimulationDisposal() override;

    void DisposeAll(); // Call it before another battle is made.

    void OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override {}
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;

private:
    std::shared_ptr<SimulationController> simulationController; // Null: no battle.
};

}
