#pragma once

#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::ScreenStack
{

class ScreenMachine;

}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Puts a stored battle on the board, where it is fought again. A guest leads the lower army.
class ReplayPlayer : public AutoOpenStates::IAutoOpenState
{
public:
    ReplayPlayer(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        Ref<Simulation::ReplayStorage::Replay> replay)
        : context(context), screenMachine(screenMachine), replay(std::move(replay))
    {
    }

    std::string StateId() const override { return "Replay"; }
    bool ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase&) override { return replay != nullptr; }
    void Show() override;

private:
    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const Ref<Simulation::ReplayStorage::Replay> replay; // null for none
};

}
