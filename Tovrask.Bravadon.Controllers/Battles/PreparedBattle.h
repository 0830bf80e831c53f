#pragma once

#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{
struct AllSpecifications;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;
struct Context;

// A battle between two armies that stand ready. Each time others meet. The player's own game is left alone.
class PreparedBattle : public AutoOpenStates::IAutoOpenState
{
public:
    PreparedBattle(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine)
        : context(context), screenMachine(screenMachine)
    {
    }

    std::string StateId() const override { return "BattleState"; }
    bool ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase&) override { return true; }
    void Show() override;

    // The armies of each one, counted from 0.
    static Ref<Simulation::ReplayStorage::Replay> MakeArmies(
        const Simulation::AllSpecifications& specifications, int number);

private:
    void PreparePlayer() const;
    std::shared_ptr<SimulationController> CreateSimulation(const Data::ArmyData& enemy, int seed) const;

    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
};

}
